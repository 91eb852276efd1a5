import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, optional } from '../fields';
import type { Area } from './Area';

/** The arena's road of scores. */
export const soloArenaScore = {
  'soloArenaScore/homePageV1': {
    reply: {
      score: number,
      /** The best one of the season. */
      maxScore: number,
      /** Levels that were claimed. */
      getRewards: list<string>(),
      /** The plant that was chosen, by level. */
      selectCard: map<number>(),
      arenaCoin: number,
    },
  },
  'soloArenaScore/getRewardV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: {
      /** Levels that still wait. */
      soloScoreGetList: list<number>(),
      arenaCoin: number,
      rewards: list<ServerReward>(),
      mapId: optional(number),
    },
  },
} satisfies Area<'soloArenaScore'>;
