import type { notYetUsed } from './notYetUsed';

/** Recovers by itself up to `maxPhysicalStrength`. */
export interface Stamina {
  userPhysicalStrength: number;
  maxPhysicalStrength: number;
  /** When the current point began to recover, in milliseconds; -1 while nothing recovers. */
  physicalStrengthLastRecoveryTime: number;
  /** Milliseconds for one point. */
  physicalStrengthRecoveryNeedTime: number;
  /** Purchases of today: 1 by video, 2 for diamonds. */
  physicalStrengthBuyDailyNum: Record<string, number>;
  physicalStrengthAdBuyDailyMaxNum: number;
  physicalStrengthDiamondsBuyDailyMaxNum: number;
  physicalStrengthAdRecoveryNum: number;
  physicalStrengthDiamondsRecoveryNum: number;
  physicalStrengthDiamondsBuySpendNum: number;
}

type NotYetUsed = typeof notYetUsed;

/** The game server's record of a player. The login hands it to the client. */
export interface Account extends NotYetUsed {
  sessionKey: string;
  /** By number. */
  orders: Record<string, 'open' | 'delivered'>;
  nick: string;
  avatar: string;
  registerTime: number;
  lastLoginTime: number;
  /** When the daily values were last set back. */
  dailyTime: number;

  goldCoin: number;
  diamonds: number;
  skinCoin: number;
  userGoldSeed: number;
  arenaCoin: number;
  diamondsOneDrawTicket: number;
  diamondsTenDrawTicket: number;
  luckyScroll: number;
  runeLuckyScroll: number;
  physicalStrengthData: Stamina;
  userExpInfo: { userRating: number; userExp: number; needExp: number };
  userCupNum: number;
  userMaxCupNum: number;

  userSunshineCard: number;
  userSunlightStorageTank: number;
  userFirstAidKit: number;
  userMedicalBox: number;
  userAdFreeCard: number;
  userPerfectStartCard: number;
  userPveScoutCard: number;

  /** Owned plants by id, each as the JSON text of a `PlantRecord`. */
  userCardMap: Record<string, string>;
  skinIds: string[];
  userRuneExp: number;
  userCardsRuneInfo: Record<string, string[]>;
  fightItemIds: number[];
  userDailyVideoNum: number;
}

export interface PlantRecord {
  id: number;
  /** Stars. */
  level: number;
  excessCardsNum: number;
}
