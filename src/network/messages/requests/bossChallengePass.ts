import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, orEmpty } from '../fields';
import type { Area } from './Area';

export interface BossBookStep {
  id: number;
  level: number;
  /** Stars that lead there, counted from the first one. */
  energy: number;
  /** Free, and of the bought book. */
  rewards1: ServerReward;
  rewards2: ServerReward;
  /** Looks of the two rewards. */
  awardBgType1: number;
  awardBgType2: number;
}

/** The pass book of the boss challenge. */
export const bossChallengePass = {
  'bossChallengePass/getConfigV1': { reply: { bossPassConfig: list<BossBookStep>() } },
  'bossChallengePass/homePageV1': {
    reply: {
      bossChallengeStarNum: orEmpty(number),
      /** 1 once bought. */
      bossChallengePayState: number,
      /** 1 by step. */
      bossPassFreeLevelMap: map<number>(),
      bossPassPayLevelMap: map<number>(),
      /** The chosen plant by step. */
      bossPassFreeChooseMap: map<string>(),
      bossPassPayChooseMap: map<string>(),
    },
  },
  /** Claims everything at once with method 1 and id 0. */
  'bossChallengePass/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { rewards: list<ServerReward>() },
  },
  /** Chooses the plant of an optional reward: type 1 for the free track, 2 for the bought one. */
  'bossChallengePass/chooseCardV1': { once: true, body: { type: number, rewardId: number, cardId: number } },
} satisfies Area<'bossChallengePass'>;
