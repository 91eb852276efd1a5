import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, list, number, optional, orEmpty, stateMap } from '../fields';
import type { Area } from './Area';

export interface RankRewardRow {
  /** A place from 1, or the first and the last one: "4|10". */
  rank: string;
  reward: readonly ServerReward[];
}

/** A pack of the week; number 0 is the free one of each day. */
export interface WeekPackRow {
  giftId: number;
  seasonRank: readonly ServerReward[];
  /** How often a player can get it in a week. */
  buyNum: number;
  /** Number of the closed box that hides its contents, from 1. */
  chest: number;
}

/** How a phase of the newcomers' contest has ended. */
export interface PhaseResult {
  loopPhase: number;
  /** From 1. */
  ranking: number;
  score: number;
  reward: readonly ServerReward[];
}

const claimed = { once: true as const, reply: { rewards: list<ServerReward>() } };

/** The newcomers' contest in phases 1 to 3, the ranked weeks from phase 4 on. */
export const areaRank = {
  'areaRank/homePageV1': {
    reply: {
      score: orEmpty(number),
      /** End of the phase, or of the week. */
      resetTime: number,
      getTaskIds: optional(list<number>()),
      taskProgressMap: optional(stateMap),
      buyGiftCountMap: orEmpty(stateMap),
      getDayReward: orEmpty(boolean),
      loopPhase: number,
    },
  },
  'areaRank/getConfigV1': {
    reply: { ldRankConfig: optional(list<RankRewardRow>()), ldBuyConfig: optional(list<WeekPackRow>()) },
  },
  'areaRank/getStatusV1': {
    reply: {
      isOpen: optional(boolean),
      loopPhase: optional(number),
      resetTime: optional(number),
      /** Results that wait to be claimed. */
      rewardList: optional(list<PhaseResult>()),
    },
  },
  'areaRank/getRewardV1': { body: { loopPhase: number }, ...claimed },
  'areaRank/getDayRewardV1': claimed,
} satisfies Area<'areaRank'>;
