import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, optional } from '../fields';
import type { Area } from './Area';

export const pvpScore = {
  'pvpScore/homepageV1': {
    reply: {
      score: number,
      /** The best one of the season. */
      maxScore: number,
      /** Levels of the bands that were claimed. */
      getRewards: list<string>(),
      /** The plant that was chosen, by level. */
      selectCard: map<number>(),
      arenaCoin: number,
    },
  },
  'pvpScore/getRewardV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: {
      /** Levels of the bands that still wait. */
      pvpScoreGetList: list<number>(),
      arenaCoin: number,
      rewards: list<ServerReward>(),
      mapId: optional(number),
    },
  },
} satisfies Area<'pvpScore'>;
