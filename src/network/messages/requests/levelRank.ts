import { list, number } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

const levels = { levelRankInfo: ranks, userRankInfo: ownRank };

/** The ranks of the boss challenge. */
export const levelRank = {
  'levelRank/getLevelRankV1': { body: { bossDifficulty: number }, reply: levels },
  'levelRank/getBossRankV1': { reply: levels },
  'levelRank/getRoundRankV1': { body: { id: number } },
  'levelRank/updateRoundNumV1': { body: { id: number, userRoundNum: number, plantIds: list<number>() } },
  'levelRank/updateLevelV1': { body: { bossLevel: number, bossDifficulty: number, plantIds: list<number>() } },
} satisfies Area<'levelRank'>;
