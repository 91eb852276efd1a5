import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, optional } from '../fields';
import type { Area } from './Area';

export const pvpScore = {
  'pvpScore/homepageV1': { reply: { arenaCoin: number } },
  'pvpScore/getRewardV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: {
      pvpScoreGetList: list<unknown>(),
      arenaCoin: number,
      rewards: list<ServerReward>(),
      mapId: optional(number),
    },
  },
} satisfies Area<'pvpScore'>;
