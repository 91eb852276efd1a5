import type { LevelPackageRow } from '#src/tables/server/index';

const STEPS = 20;

/** A reward every other level, gold and diamonds in turn; players with the package get diamonds beside it. */
export const levelPackageConfig: readonly LevelPackageRow[] = Array.from({ length: STEPS }, (_, i) => ({
  id: i + 1,
  level: 2 * (i + 1),
  freeDiamonds: i % 2 ? 10 + 5 * Math.floor(i / 4) : 0,
  freeGold: i % 2 ? 0 : 300 + 100 * (i / 2),
  payDiamond: 40 + 5 * i,
}));
