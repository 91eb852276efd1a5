import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, optional, orEmpty, stateMap } from '../fields';
import type { Area } from './Area';

export interface PassBookStep {
  id: number;
  level: number;
  needMagicCrystal: number;
  freeRewardInfo: ServerReward;
  payRewardInfo: ServerReward;
  /** Backgrounds of the two rewards. */
  freeBgType: number;
  payBgType: number;
}

/** The pass book of the adventure mode. */
export const meleeBook = {
  'meleeBook/getConfigV1': { reply: { rewardsConfig: list<PassBookStep>(), buyLevelConfig: list<unknown>() } },
  'meleeBook/homepageV1': {
    reply: {
      /** 0 before the first step. */
      level: number,
      /** 1 once bought. */
      payState: number,
      /** The end of the season: server time in milliseconds. */
      resetTime: orEmpty(number),
      dailyMagicCrystalNum: number,
      dailyMagicCrystalMaxNum: number,
      magicCrystalNum: optional(number),
      loopPhase: optional(number),
      /** 1 for each step whose reward was claimed. */
      receivedFreeLevelMap: optional(stateMap),
      receivedPayLevelMap: optional(stateMap),
      /** The chosen plant by step. */
      meleeBookFreeChooseCardMap: optional(map<string>()),
      meleeBookPayChooseCardMap: optional(map<string>()),
    },
  },
  /** With `collectionMethod` 1 and `rewardId` 0, claims all rewards at once. */
  'meleeBook/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { rewards: list<ServerReward>() },
  },
  /** Chooses the plant of a reward that leaves it to the player. */
  'meleeBook/chooseCardV1': { once: true, body: { payState: number, id: number, cardId: number } },
  'meleeBook/buyLevelV1': { once: true, body: { buyNum: number } },
} satisfies Area<'meleeBook'>;
