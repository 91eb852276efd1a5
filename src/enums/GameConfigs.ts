export * from './spareConfigs';

/** Where a rewarded video is offered; the number is part of the request and of the video reports. */
export enum eVideoPoint {
  GetTL = 1,
  perfect = 2,
  getSunshine = 3,
  getSunshineTank = 4,
  getTreatmentPotion = 5,
  getAidKit = 6,
  unlockTeam = 7,
  dispatchRefreshVide = 8,
  mallRefresh = 9,
  taskDailyRewardDoubleVide = 10,
  taskWeekRewardDoubleVide = 11,
  guideTaoZi = 12,
  watchToPreRight = 13,
  getDiamod = 15,
  overRewardVideo = 16,
  mallDay = 17,
  NoTaoZiWatchGet = 18,
  guidePopWindowTaoZi = 19,
  xinshou_Wandou_FirstOpen = 20,
  xinshou_Wandou = 21,
  xinshou_Lajiao_FirstOpen = 22,
  xinshou_Lajiao = 23,
  worldBoss = 24,
  getSunshine1 = 25,
  videoGetPiyata = 26,
  videoGetGtg = 27,
  vdietGetPiyataOnRound11 = 28,
  videoGetWanDou_qiriguanying = 29,
  videoGetPepper_qiriguanying = 30,
  videoGetGrape_qiriguanying = 31,
  xinshou_PuTao = 32,
  gameNomalGetLife = 33,
  gameNomalRelife = 34,
  getSunshineTankLd = 35,
  getSunshineLd = 38,
  getSunshineBoss = 39,
  getSunshineTankBoss = 40,
  getLifeBoss = 41,
  relifeBoss = 42,
  getSunshineWorldBoss = 43,
  getSunshineTankWorldBoss = 44,
  relifeWorldBoss = 45,
  settlementBoxReward = 46,
  dispatchUlock = 47,
  pvp_normal_fail = 48,
  change_talent = 49,
  pvp_riseInRank_fail = 50,
  pvp_relegation_fail = 51,
  pvp_normal_win = 52,
  pveReward = 53,
  onePricePack = 54,
  newPlayerTask = 55,
  levelAward = 56,
  discountDaily = 57,
  towerWatchToPreRight = 58,
  meleeWeekGifts_dayReward = 59,
  towerResultWinVideoReward = 60,
  pvpMallSoloReward = 61,
}

/** The purchase for which sunshine ran short. */
export enum EnoughType {
  ToPlant = 0,
  ToFood = 1,
  ToRefresh = 2,
}

/** How the player has paid for an offer in a run. */
export enum PaidBy {
  video = 1,
  item = 2,
  /** An ad-free card in place of the video. */
  adFreeCard = 3,
}

export enum eSharePoint {
  getPlantShare = 1,
  gameOverShare = 2,
  invitePlayerShare = 3,
}

export enum eSceneType {
  lobby = 1,
  shop2 = 2,
  shop3 = 3,
  road = 99,
  runGame = 100,
  LvOver = 101,
  theme = 102,
  none = 999,
}

/** Where an interstitial ad is asked for. */
export enum ePopInterAdSc {
  GameFighting = 1,
  GamePlay = 2,
  CardView = 3,
  MainUI = 4,
  SevenDay = 5,
  resetGame = 6,
}

export enum eConstNum {
  /** The most lightning stacks of a unit whose side sets no limit of its own. */
  SDBUFF_MAXNUM = 30,
}

/** Invite reward tiers: friends needed for this tier alone, reward type (1 item, 2 plant), its id, count. */
export const inviteRwdPlantIds: readonly (readonly [friends: number, type: number, id: number, count: number])[] = [
  [1, 1, 5, 1],
  [3, 1, 5, 1],
  [5, 2, 42, 1],
  [5, 1, 4, 1],
  [5, 1, 4, 1],
  [5, 2, 42, 1],
  [5, 1, 4, 1],
  [5, 1, 4, 1],
  [5, 2, 42, 1],
];
