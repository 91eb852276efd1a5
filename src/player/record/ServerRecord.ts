import type { DrawFloors } from '#src/network/messages/requests/card';

/** Counts by id; the server writes some of them as texts. */
export type Counts = Record<string, number | string>;

/** A battle that the server still has the player in. */
export enum serverBattleState {
  none = 0,
  pvp = 1,
  peakGame = 2,
  battle1v1 = 3,
}

/** A plant that the player owns. The server may send more fields than these; they are kept. */
export interface PlantRecord {
  id: number;
  /** 1 to 16; players see one star fewer. */
  level: number;
  /** Spare copies toward the next star. */
  excessCardsNum: number;
}

export const newPlant = (id: number, level = 1): PlantRecord => ({ id, level, excessCardsNum: 0 });

/** The ways to buy stamina, with their numbers in `physicalStrengthBuyDailyNum`. */
export const staminaWays = { video: 1, diamonds: 2 } as const;
export type StaminaWay = keyof typeof staminaWays;

export interface PhysicalStrength {
  userPhysicalStrength: number;
  /** Recovery stops here; rewards and purchases may go beyond. */
  maxPhysicalStrength: number;
  /** When the current point began to recover; -1 or 0 while nothing recovers. */
  physicalStrengthLastRecoveryTime: number;
  /** Milliseconds for one point. */
  physicalStrengthRecoveryNeedTime: number;
  /** Purchases of today by the number of their way. */
  physicalStrengthBuyDailyNum: Counts;
  physicalStrengthAdBuyDailyMaxNum: number;
  physicalStrengthDiamondsBuyDailyMaxNum: number;
  physicalStrengthAdRecoveryNum: number;
  physicalStrengthDiamondsRecoveryNum: number;
  physicalStrengthDiamondsBuySpendNum: number;
}

export interface UserExpInfo {
  /** The player's level. */
  userRating: number;
  /** Experience gained within this level. */
  userExp: number;
  /** Experience that the next level takes. */
  needExp: number;
}

/** Cards, passes and packs that were bought, and which of their rewards were taken today. */
export interface MonthlyCardState {
  normalMCState?: number;
  goldenMCState?: number;
  monthlyCardRecDailyRewardState?: number;
  goldenMonthlyCardRecDailyRewardState?: number;
  lifeTimeCardState?: number;
  lifeTimeCardDailyRewardState?: number;
  meleeBookPayState?: number;
  firstPurchaseGiftPackState?: number;
  firstPurchaseGiftPackStateMap?: Counts;
  firstChargeGiftPackOpenTime?: number;
  firstChargeGiftPackOpenTimeMap?: Counts;
  firstChargeGiftPackDailyRewardTimeMap?: Counts;
  firstChargeGiftPackRewardNumMap?: Counts;
  chapterGiftPackStateMap?: Counts;
  genreGiftPackStateMap?: Counts;
  // Goods ids of the passes, one a season.
  goldPassShopId?: readonly number[];
  luxuryGoldPassShopId?: readonly number[];
  upgradeLuxuryGoldPassShopId?: readonly number[];
  soloGoldPassShopId?: readonly number[];
  soloLuxuryGoldPassShopId?: readonly number[];
  soloUpgradeLuxuryGoldPassShopId?: readonly number[];
}

/**
 * What the game server keeps of a player, as the login brought it. The game changes its copy only to mirror what a
 * request has done. What the server didn't send reads as nothing held, reached or claimed.
 */
export interface I_UserServerData {
  registerTime: number;
  /** The login before this one; the register time on the first day. */
  lastLoginTime: number;
  /** -1 while the server doesn't know the age. */
  userAge: number;
  seasonId: number;
  battleState: serverBattleState;

  goldCoin: number;
  diamonds: number;
  skinCoin: number;
  userGoldSeed: number;
  /** Diamonds that lost reservations of the market have brought back, ever. */
  marketRefunds: number;
  arenaCoin: number;
  diamondsOneDrawTicket: number;
  diamondsTenDrawTicket: number;
  luckyScroll: number;
  runeLuckyScroll: number;
  physicalStrengthData: PhysicalStrength | null;
  userExpInfo: UserExpInfo;
  userCupNum: number;
  userMaxCupNum: number;
  cupDailyBoxDailyBuyNum: number;

  /** Owned plants by id, each as the JSON text of a `PlantRecord`. */
  userCardMap: Record<string, string>;
  skinIds: string[];
  userMapSkin: (number | string)[];
  userRuneExp: number;
  userRuneShardBlue: number;
  userRuneShardPurple: number;
  userRuneShardOrange: number;
  /** Rune ids by plant id. */
  userCardsRuneInfo: Record<string, (string | number)[]>;
  periods: number;
  cardProficientMap: Counts;
  cardProficientRewardStateMap: Record<string, unknown>;
  emojiSet: string[];
  pvpTalentIds: string[];

  userSunshineCard: number;
  userSunlightStorageTank: number;
  userFirstAidKit: number;
  userMedicalBox: number;
  userAdFreeCard: number;
  userPerfectStartCard: number;
  userPveScoutCard: number;

  monthlyCardState: MonthlyCardState;
  userWearHeadBoxId: number;
  meleeBookLevel: number;
  meleeBookMagicCrystal: number;
  meleeBookRewardsNotReceived: boolean;
  pvpGamePassRewardsNotReceived: boolean;
  soloGamePassRewardsNotReceived: boolean;
  towerPassRewardsNotReceived: boolean;
  towerPassTaskRewardsNotReceived: boolean;
  demonTowerPassCoupon: number;
  pvePassCoupon: number;

  pvpDailyCompletionNum: number;
  pvpWeeklyCompletionNum: number;
  pvpTotalCompletionNum: number;
  pvpTotalTopThreeNum: number;
  pvpHighestSectionId: number;
  soloDailyCompletionNum: number;
  soloWeeklyCompletionNum: number;
  soloMaxSectionId: number;
  soloWinNum: number;
  pvpScoreGetList: unknown[];
  pvpSoloScoreGetList: unknown[];

  friendsRewardMap: Counts;
  videoNumMap: Counts;
  userDailyVideoNum: number;
  pveDailyVideoRewardNumMap: Counts;
  adBuyDiamondsRemainderNum: number;
  watchVideoSevenDayRewardMap: Counts;
  watchVideoTotalActivityRewardMap: Counts;

  userDrawCardMap: Counts;
  drawCardFloorsDataMap: Record<string, DrawFloors>;
  /** Price factors of ten draws: for diamonds, for seeds. */
  drawCardDiscount: number[];
  drawCardUpCardIdMap: Counts;
  drawCardUpDailySyncNumMap: Counts;
  chooseGiftProgressMap: Counts;
  dChooseGiftRewardStateMap: Counts;
  gChooseGiftRewardStateMap: Counts;

  noviceLevelRewardStateMap: Record<string, unknown>;
  bossChallengeLevelRecordMap: Counts;
  bossChallengeRewardRecordMap: Counts;
  /** A feature is open when its value is the text "true". */
  userFunctionLockStateMap: Record<string, unknown>;
  rewardDiamondsByActivityNum: number;
  activityOpen: boolean;

  /** Unopened boxes at the login, by item. Older servers don't tell. */
  unopenedBoxes?: Counts;

  // Absent means that the activity doesn't concern this player.
  sevenDayActivityNewPlayerState?: number;
  xsHeroesRoadPlayerState?: number;
  pveChooseCardType?: number;

  // The personal service: set when the player has it, and when it may be offered.
  vipUserState?: unknown;
  highRechargeState?: unknown;
}

export function makePhysicalStrength(): PhysicalStrength {
  return {
    userPhysicalStrength: 0,
    maxPhysicalStrength: 0,
    physicalStrengthLastRecoveryTime: -1,
    physicalStrengthRecoveryNeedTime: 0,
    physicalStrengthBuyDailyNum: {},
    physicalStrengthAdBuyDailyMaxNum: 0,
    physicalStrengthDiamondsBuyDailyMaxNum: 0,
    physicalStrengthAdRecoveryNum: 0,
    physicalStrengthDiamondsRecoveryNum: 0,
    physicalStrengthDiamondsBuySpendNum: 0,
  };
}

export function makeServerRecord(): I_UserServerData {
  return {
    registerTime: 0,
    lastLoginTime: 0,
    userAge: -1,
    seasonId: 0,
    battleState: serverBattleState.none,
    goldCoin: 0,
    diamonds: 0,
    skinCoin: 0,
    userGoldSeed: 0,
    marketRefunds: 0,
    arenaCoin: 0,
    diamondsOneDrawTicket: 0,
    diamondsTenDrawTicket: 0,
    luckyScroll: 0,
    runeLuckyScroll: 0,
    physicalStrengthData: null,
    userExpInfo: { userRating: 1, userExp: 0, needExp: 0 },
    userCupNum: 0,
    userMaxCupNum: 0,
    cupDailyBoxDailyBuyNum: 0,
    userCardMap: {},
    skinIds: [],
    userMapSkin: [1],
    userRuneExp: 0,
    userRuneShardBlue: 0,
    userRuneShardPurple: 0,
    userRuneShardOrange: 0,
    userCardsRuneInfo: {},
    periods: 0,
    cardProficientMap: {},
    cardProficientRewardStateMap: {},
    emojiSet: [],
    pvpTalentIds: [],
    userSunshineCard: 0,
    userSunlightStorageTank: 0,
    userFirstAidKit: 0,
    userMedicalBox: 0,
    userAdFreeCard: 0,
    userPerfectStartCard: 0,
    userPveScoutCard: 0,
    monthlyCardState: {},
    userWearHeadBoxId: 0,
    meleeBookLevel: 0,
    meleeBookMagicCrystal: 0,
    meleeBookRewardsNotReceived: false,
    pvpGamePassRewardsNotReceived: false,
    soloGamePassRewardsNotReceived: false,
    towerPassRewardsNotReceived: false,
    towerPassTaskRewardsNotReceived: false,
    demonTowerPassCoupon: 0,
    pvePassCoupon: 0,
    pvpDailyCompletionNum: 0,
    pvpWeeklyCompletionNum: 0,
    pvpTotalCompletionNum: 0,
    pvpTotalTopThreeNum: 0,
    pvpHighestSectionId: 0,
    soloDailyCompletionNum: 0,
    soloWeeklyCompletionNum: 0,
    soloMaxSectionId: 0,
    soloWinNum: 0,
    pvpScoreGetList: [],
    pvpSoloScoreGetList: [],
    friendsRewardMap: {},
    videoNumMap: {},
    userDailyVideoNum: 0,
    pveDailyVideoRewardNumMap: {},
    adBuyDiamondsRemainderNum: 0,
    watchVideoSevenDayRewardMap: {},
    watchVideoTotalActivityRewardMap: {},
    userDrawCardMap: {},
    drawCardFloorsDataMap: {},
    drawCardDiscount: [1, 1],
    drawCardUpCardIdMap: {},
    drawCardUpDailySyncNumMap: {},
    chooseGiftProgressMap: {},
    dChooseGiftRewardStateMap: {},
    gChooseGiftRewardStateMap: {},
    noviceLevelRewardStateMap: {},
    bossChallengeLevelRecordMap: {},
    bossChallengeRewardRecordMap: {},
    userFunctionLockStateMap: {},
    rewardDiamondsByActivityNum: 0,
    activityOpen: false,
  };
}
