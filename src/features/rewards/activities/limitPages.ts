import { ActivityLimitId } from '#src/enums/limitActivities';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import type { HubPage } from '#src/ui/base/PageHub';
import { PlantAscendHelpMgr } from './heroes/PlantAscendHelpMgr';
import { TimeLimitActivityMgr } from './TimeLimitActivityMgr';

const { ContinuousRecharge, RoadGrowth, ShipmasterTreasure, TigerSlots } = ActivityLimitId;
const limits = (): TimeLimitActivityMgr => TimeLimitActivityMgr.Inst;
const hero = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;

/** A plain string, which the tests put into the paths below to check that the pictures exist. */
const ICONS = 'bundle16/textures/timeLimitActivity/load';

const page = (id: ActivityLimitId, panel: PanelRecord, caption: string, icon: string): HubPage<ActivityLimitId> => ({
  id,
  panel,
  caption,
  icon,
  when: () => vq_common.config.getUms_PayOpen() && limits().isOpenActivity(id),
  red: () => limits().getActivityRedData(id),
});

/** The pages of the limited activities, wherever they are shown. */
export const limitPages: readonly HubPage<ActivityLimitId>[] = [
  page(ContinuousRecharge, PanelConfigs.continuousRecharge, '连续充值', `${ICONS}/leiji`),
  page(TigerSlots, PanelConfigs.tigerSlots, '喵喵点金', `${ICONS}/dianjin`),
  {
    ...page(RoadGrowth, PanelConfigs.plantAscendHelp, '成长之路', `${ICONS}/chengzhang`),
    red: () => hero().getMainRechargeActivityRedPoint() ?? limits().getActivityRedData(RoadGrowth),
  },
  page(ShipmasterTreasure, PanelConfigs.shipmasterTreasure, '船长宝藏', `${ICONS}/baozang`),
];

/** Ids of the activities that can be visited now. */
export const openLimits = (): ActivityLimitId[] => limitPages.filter(({ when }) => when?.()).map(({ id }) => id);

export const isLimitOpen = (id: number): boolean => openLimits().some((open) => open === id);

/**
 * Loads the activities' records. Called by the lobby, so that the deeds of the chosen plant count before the player has
 * opened its page.
 */
export async function lookForLimits(): Promise<void> {
  await limits().load();
  const isRunning = (hero().home?.heroesRoadRechargeEndTime ?? 0) > vq_common.servertime.now;
  const isKnown = isRunning && !!serverTables.dwActivityConfig;
  if (isLimitOpen(RoadGrowth) && !isKnown) await hero().loadAll();
}

/** Whether something waits in one of the limited activities. */
export const hasLimitRed = (): boolean => limitPages.some(({ red, when }) => when?.() && red?.());
