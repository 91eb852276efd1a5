import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, list, orEmpty } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

/** How the last tournament has ended. */
export const championships = {
  /** Places from 0. `isCan`: there is a reward for the player; `isGet`: it was taken. */
  'championships/getRankV1': {
    reply: { rankInfo: ranks, userRankInfo: ownRank, isCan: orEmpty(boolean), isGet: orEmpty(boolean) },
  },
  'championships/getRankRewardV1': { once: true, reply: { rewards: list<ServerReward>() } },
} satisfies Area<'championships'>;
