import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, orEmpty } from '../fields';
import type { Area } from './Area';

export interface BossBookStep {
  id: number;
  level: number;
  /** Stars needed for this step, counted from the first one. */
  energy: number;
  /** The free reward, and the one of the bought book. */
  rewards1: ServerReward | null;
  rewards2: ServerReward | null;
  /** Backgrounds of the two rewards. */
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
      bossChallengePayState: orEmpty(number),
      /** 1 for each step whose reward was claimed. */
      bossPassFreeLevelMap: orEmpty(map<number>()),
      bossPassPayLevelMap: orEmpty(map<number>()),
      /** The chosen plant by step. */
      bossPassFreeChooseMap: orEmpty(map<string>()),
      bossPassPayChooseMap: orEmpty(map<string>()),
    },
  },
  /** With `collectionMethod` 1 and `rewardId` 0, claims all rewards at once. */
  'bossChallengePass/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { rewards: orEmpty(list<ServerReward>()) },
  },
  /** Chooses the plant of a reward that leaves it to the player: `type` 1 for the free track, 2 for the bought one. */
  'bossChallengePass/chooseCardV1': { once: true, body: { type: number, rewardId: number, cardId: number } },
} satisfies Area<'bossChallengePass'>;
