import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import { PVPRequest } from '#src/network/requests/pvp';
import { serverTables } from '#src/tables/server/index';
import { EPermitType } from '#src/ui/popups/commonGotTips/request';
import { plantOf } from '../../seasons/pass/giftOf';
import type { PassHome, PassMode } from '../../seasons/pass/PassMode';
import { PVPMgr } from '../PVPMgr';
import { TalentMgr } from '../TalentMgr';

/** The pass of the ranked rooms. */
export const roomsPass: PassMode = {
  payPanel: PanelConfigs.pvpGatePassPay,
  permit: EPermitType.pvp,
  source: 'pvp通行证',
  sellsLevels: true,

  get season() {
    return gg.userMgr.getServerData().seasonId;
  },
  get table() {
    return serverTables.allConfigData.pvpGamePassConfig;
  },
  get goods() {
    const { monthlyCardState: ids = {}, seasonId } = gg.userMgr.getServerData();
    const now = seasonId - 1;
    return {
      gold: ids.goldPassShopId?.[now],
      luxury: ids.luxuryGoldPassShopId?.[now],
      upgrade: ids.upgradeLuxuryGoldPassShopId?.[now],
    };
  },
  get plant() {
    return plantOf(this.goods.gold);
  },

  ask: () =>
    new Promise<PassHome | null>((resolve) =>
      PVPRequest.getInstance().reqGagePassHomepage(
        (home) =>
          resolve({
            level: home.pvpGamePassLevel,
            today: home.pvpGamePassLevelDailyReward,
            state: home.pvpGamePassPayState,
            free: { claimed: home.pvpGamePassFreeLevelMap, chosen: home.pvpGamePassFreeChooseMap },
            paid: { claimed: home.pvpGamePassPayLevelMap, chosen: home.pvpGamePassPayChooseMap },
            bought: home.levelDailyBuyNumMap,
          }),
        () => resolve(null),
      ),
    ),
  async choose(isPaid, rewardId, cardId) {
    const reply = await claim('pvpGamePass/chooseCardV1', { type: isPaid ? 2 : 1, rewardId, cardId });
    return reply && [{ chosen: reply.pvpGamePassFreeChooseMap }, { chosen: reply.pvpGamePassPayChooseMap }];
  },
  async claim() {
    const reply = await claim('pvpGamePass/getRewardsV1', { collectionMethod: 1, rewardId: 0 });
    const claimed = [
      { claimed: reply?.pvpGamePassFreeLevelMap ?? {} },
      { claimed: reply?.pvpGamePassPayLevelMap ?? {} },
    ];
    return reply && { claimed, rewards: reply.rewards };
  },

  setWaiting: (isWaiting) => gg.userMgr.setPvpGamePassRewardsNotReceived(isWaiting),
  opened(state) {
    TalentMgr.Inst.pvpGamePassPayState = state;
    const season = PVPMgr.Inst.pvpPlayerData;
    if (season) season.pvpGamePassPayState = state;
  },
  report: (id, ...texts) => PVPMgr.Inst.report(id, texts.join('_')),
};
