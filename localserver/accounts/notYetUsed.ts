type Counts = Record<string, number | string>;

/** What the client reads of features that this server doesn't carry out yet: nothing reached, bought or claimed. */
export const notYetUsed = {
  score: 0,
  /** Of the boss challenge. */
  level: 0,
  endlessModeWinNum: 0,
  seasonId: 1,
  battleState: 0,
  periods: 0,

  monthlyCardState: {
    normalMCState: 0,
    goldenMCState: 0,
    monthlyCardRecDailyRewardState: 0,
    goldenMonthlyCardRecDailyRewardState: 0,
    lifeTimeCardState: 0,
    lifeTimeCardDailyRewardState: 0,
    meleeBookPayState: 0,
    firstPurchaseGiftPackState: 0,
    firstPurchaseGiftPackStateMap: {} as Counts,
    firstChargeGiftPackOpenTimeMap: {} as Counts,
    firstChargeGiftPackDailyRewardTimeMap: {} as Counts,
    firstChargeGiftPackRewardNumMap: {} as Counts,
    chapterGiftPackStateMap: {} as Counts,
    genreGiftPackStateMap: {} as Counts,
  },

  videoNumMap: {} as Counts,
  pveDailyVideoRewardNumMap: {} as Counts,
  adBuyDiamondsRemainderNum: 0,
  watchVideoSevenDayRewardMap: {} as Counts,
  watchVideoTotalActivityRewardMap: {} as Counts,

  userDrawCardMap: {} as Counts,
  drawCardDiscount: [1, 1],
  drawCardUpCardIdMap: {} as Counts,
  drawCardUpDailySyncNumMap: {} as Counts,
  chooseGiftProgressMap: {} as Counts,
  dChooseGiftRewardStateMap: {} as Counts,
  gChooseGiftRewardStateMap: {} as Counts,

  friendsRewardMap: {} as Counts,
  noviceLevelRewardStateMap: {} as Counts,
  bossChallengeLevelRecordMap: {} as Counts,
  bossChallengeRewardRecordMap: {} as Counts,
  userFunctionLockStateMap: {} as Counts,
  newPlayerTaskRewardMap: {} as Counts,
  newPlayerTaskBaseRewardMap: {} as Counts,
  newPlayerTaskFinallyRewardMap: {} as Counts,
  newPlayerTaskVideoRewardMap: {} as Counts,
  pvpScoreGetList: [] as number[],
  pvpSoloScoreGetList: [] as number[],
};
