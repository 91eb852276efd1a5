import { list, object, optional } from '../fields';
import { type LastRankRecord, ownRank, ranks } from '../ranks';
import type { Area } from './Area';

export const soloArena = {
  'soloArena/getRankV1': { reply: { rankList: ranks, userRankInfo: ownRank } },
  /** How the last season has ended; nothing before the first end of one. */
  'soloArena/getLastSeasonRankV1': {
    reply: { rankList: optional(list<LastRankRecord>()), userRankInfo: optional(object<LastRankRecord>()) },
  },
  /** Its first three. */
  'soloArena/getBeforeRankV1': { reply: { rankList: ranks } },
} satisfies Area<'soloArena'>;
