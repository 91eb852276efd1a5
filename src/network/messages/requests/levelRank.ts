import { list, number } from '../fields';
import type { Area } from './Area';

/** The ranks of the boss challenge. */
export const levelRank = {
  'levelRank/getLevelRankV1': { body: { bossDifficulty: number } },
  'levelRank/getBossRankV1': {},
  'levelRank/getRoundRankV1': { body: { id: number } },
  'levelRank/updateRoundNumV1': { body: { id: number, userRoundNum: number, plantIds: list<number>() } },
  'levelRank/updateLevelV1': { body: { bossLevel: number, bossDifficulty: number, plantIds: list<number>() } },
} satisfies Area<'levelRank'>;
