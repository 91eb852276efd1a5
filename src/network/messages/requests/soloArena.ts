import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

export const soloArena = {
  'soloArena/getRankV1': { reply: { rankList: ranks, userRankInfo: ownRank } },
} satisfies Area<'soloArena'>;
