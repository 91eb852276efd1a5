import type { Customer, Practice } from '#src/battle/core/ShopWorld';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { TEAMTYPE } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';

/** What the shop of a run needs to know about the player. */
export const customer: Customer = {
  getAllRoundNum: () => gg.userMgr.getAllRoundNum(),
  getCup: () => gg.userMgr.getCup(),
  getGuideStep: () => (gg.userMgr.hasGuide(GUIDETYPE.NEWUSER) ? null : gg.userMgr.getGuideStepNew()),
  get editTeams() {
    return vq_common.config.editTeams;
  },
  get newCardShare() {
    return Number(serverTables.getGlobalConfg(GlobalSetting.newCardShare)?.globalLock) || 0;
  },
  fightItemIsUnlock: (foodId) => upper.cultivate.fightItemIsUnlock(foodId),
  getBuyPlantRefreshOff: (unitId) => gg.userMgr.getBuyPlantRefreshOff(unitId),
  isHaveGuoOff: () => gg.userMgr.isHaveGuoOff(),
  getBuyGuoRefreshOffRound: (unitId) =>
    gg.userMgr.getBuyGuoRefreshOff(unitId) ? gg.userMgr.getBuyGuoRefreshOffRound(unitId) : -1,
  get refreshShop_count() {
    return gg.userMgr.refreshShop_count;
  },
  set refreshShop_count(count) {
    gg.userMgr.refreshShop_count = count;
  },
  get refreshShopCountForBigRound_shangshagnqian() {
    return gg.userMgr.refreshShopCountForBigRound_shangshagnqian;
  },
  set refreshShopCountForBigRound_shangshagnqian(count) {
    gg.userMgr.refreshShopCountForBigRound_shangshagnqian = count;
  },
  get continuousWinCount_damanguan() {
    return gg.userMgr.continuousWinCount_damanguan;
  },
  set continuousWinCount_damanguan(count) {
    gg.userMgr.continuousWinCount_damanguan = count;
  },
};

export const practice: Practice = {
  /** The cards of the chosen set. The sets of a style are numbered from the lowest tier. */
  getTestCards() {
    const { battle, teamType } = upper.testGame.getTestSetMode();
    if (teamType === TEAMTYPE.ALL) return null;
    const sets = (serverTables.allConfigData?.cardCollectionRewardConfig ?? []).filter(
      (set) => set.teamType === teamType,
    );
    return sets.sort((a, b) => a.itemRank - b.itemRank)[battle]?.cardId ?? null;
  },
  getTestStar: () => upper.testGame.getTestSetMode().star,
  getTeachLv: () => gg.gameMgr.getTeachLv(),
  getTeachCards: () =>
    (gg.gameMgr.getTeachConfig()?.Sell ?? '')
      .split(';')
      .map((entry) => Number(entry.split('|')[0]))
      .filter((id) => id > 0),
};
