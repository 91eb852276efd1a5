import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askRoom } from '#src/network/requests/askRoom';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { EPermitType } from '#src/ui/popups/commonGotTips/request';
import { plantOf } from '../../seasons/pass/giftOf';
import type { PassHome, PassMode } from '../../seasons/pass/PassMode';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';

/** The season of the first entry in the lists of goods, as the reply for the pass's home page says. */
let firstSeason = 1;

/** The pass of the arena. */
export const arenaPass: PassMode = {
  payPanel: PanelConfigs.soloGatePassPay,
  permit: EPermitType.pvp,
  source: 'pvp通行证',
  endsAtLastStep: true,

  get season() {
    return gg.userMgr.getServerData().seasonId;
  },
  get table() {
    return serverTables.allConfigData.soloGamePassConfig;
  },
  get goods() {
    const { monthlyCardState: ids = {}, seasonId } = gg.userMgr.getServerData();
    const now = seasonId - firstSeason;
    return {
      gold: ids.soloGoldPassShopId?.[now],
      luxury: ids.soloLuxuryGoldPassShopId?.[now],
      upgrade: ids.soloUpgradeLuxuryGoldPassShopId?.[now],
    };
  },
  get plant() {
    return plantOf(this.goods.gold);
  },

  async ask(): Promise<PassHome | null> {
    const { reply } = await askRoom('soloArenaGamePass/homepageV1', {});
    if (!reply) return null;
    firstSeason = reply.soloInitSeasonId;
    return {
      level: reply.soloGamePassLevel,
      today: reply.soloGamePassLevelDailyReward,
      state: reply.soloGamePassPayState,
      free: { claimed: reply.soloGamePassFreeLevelMap, chosen: reply.soloGamePassFreeChooseMap },
      paid: { claimed: reply.soloGamePassPayLevelMap, chosen: reply.soloGamePassPayChooseMap },
      bought: {},
    };
  },
  async choose(isPaid, rewardId, cardId) {
    const reply = await claim('soloArenaGamePass/chooseCardV1', { type: isPaid ? 2 : 1, rewardId, cardId });
    return reply && [{ chosen: reply.soloGamePassFreeChooseMap }, { chosen: reply.soloGamePassPayChooseMap }];
  },
  async claim() {
    const reply = await claim('soloArenaGamePass/getRewardsV1', { collectionMethod: 1, rewardId: 0 });
    const claimed = [
      { claimed: reply?.soloGamePassFreeLevelMap ?? {} },
      { claimed: reply?.soloGamePassPayLevelMap ?? {} },
    ];
    return reply && { claimed, rewards: reply.rewards };
  },

  setWaiting(isWaiting) {
    gg.userMgr.set1v1GamePassRewardsNotReceived(isWaiting);
    gg.eventManager.emit('OnUpdateRedPot', { soloGatePassRed: true });
  },
  opened() {
    // The gold pass also opens talents.
    void prepare1v1Mgr.INST.getSoloHomePage();
  },
  report: (id, ...texts) =>
    vq_common.mpsdk.reportEvent(id, ReportDef.reportData1(), [ReportDef.reportPvpData1(), ...texts].join('_')),
};
