import type { PveScoreRow } from '#src/tables/server/index';

/** Trophies with which each part of the trophy road begins. */
const parts = [0, 100, 250, 500, 800, 1200, 1700, 2300, 3000, 4000];

export const pveScoreConfig: readonly PveScoreRow[] = parts.map((levelAward, i) => ({
  id: i + 1,
  levelAward,
  whether: 1,
}));
