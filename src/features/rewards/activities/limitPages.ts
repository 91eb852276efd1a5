import { ActivityLimitId } from '#src/enums/limitActivities';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { HubPage } from '#src/ui/base/PageHub';
import { TimeLimitActivityMgr } from './TimeLimitActivityMgr';

const page = (id: ActivityLimitId, panel: PanelRecord, caption: string, icon: string): HubPage<ActivityLimitId> => {
  const limits = TimeLimitActivityMgr;
  return {
    ...{ id, panel, caption, icon: `bundle16/textures/timeLimitActivity/load/${icon}` },
    when: () => limits.Inst.isOpenLimitTimeAcitvity() && limits.Inst.isOpenActivity(id),
    red: () => limits.Inst.getActivityRedData(id),
  };
};

/** The pages of the limited activities, wherever they are shown. */
export const limitPages: readonly HubPage<ActivityLimitId>[] = [
  page(ActivityLimitId.ContinuousRecharge, PanelConfigs.continuousRecharge, '连续充值', 'leiji'),
  page(ActivityLimitId.TigerSlots, PanelConfigs.tigerSlots, '喵喵点金', 'dianjin'),
  page(ActivityLimitId.RoadGrowth, PanelConfigs.plantAscendHelp, '成长之路', 'chengzhang'),
  page(ActivityLimitId.ShipmasterTreasure, PanelConfigs.shipmasterTreasure, '船长宝藏', 'baozang'),
];

/** Those that can be visited now. */
export const openLimits = (): ActivityLimitId[] => limitPages.filter(({ when }) => when?.()).map(({ id }) => id);

export const isLimitOpen = (id: number): boolean => openLimits().some((open) => open === id);

/** Something waits in one of them. */
export const hasLimitRed = (): boolean => limitPages.some(({ red, when }) => when?.() && red?.());
