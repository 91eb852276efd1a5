import { number } from '../fields';
import type { Area } from './Area';

export const scoreRank = {
  'scoreRank/getScoreRank': {},
  'scoreRank/initScoreRank': { body: { score: number } },
} satisfies Area<'scoreRank'>;
