import type { ServerReward } from '#src/framework/data/rewards';
import type { Exchange, TextById } from './Exchange';

export interface PassBookStep {
  id: number;
  level: number;
  needMagicCrystal: number;
  freeRewardInfo: ServerReward;
  payRewardInfo: ServerReward;
  /** Looks of the two rewards. */
  freeBgType: number;
  payBgType: number;
}

export interface PassBookConfig {
  rewardsConfig: readonly PassBookStep[];
  buyLevelConfig: readonly unknown[];
}

export interface PassBookHome {
  /** 0 before the first step. */
  level: number;
  /** 1 once bought. */
  payState: number;
  /** The end of the season: server time in milliseconds. */
  resetTime: number;
  dailyMagicCrystalNum: number;
  dailyMagicCrystalMaxNum: number;
  magicCrystalNum?: number;
  loopPhase?: number;
  /** "1" by step. */
  receivedFreeLevelMap?: TextById;
  receivedPayLevelMap?: TextById;
  /** The chosen plant by step. */
  meleeBookFreeChooseCardMap?: TextById;
  meleeBookPayChooseCardMap?: TextById;
}

/** Claims everything at once with method 1 and id 0. */
export interface PassClaim {
  collectionMethod: number;
  rewardId: number;
}

export interface PassBookRequests {
  'meleeBook/getConfigV1': Exchange<object, PassBookConfig>;
  'meleeBook/homepageV1': Exchange<object, PassBookHome>;
  'meleeBook/getRewardsV1': Exchange<PassClaim, { rewards: readonly ServerReward[] }>;
  /** Chooses the plant of an optional reward. */
  'meleeBook/chooseCardV1': Exchange<{ payState: number; id: number; cardId: number }>;
  'meleeBook/buyLevelV1': Exchange<{ buyNum: number }>;
}
