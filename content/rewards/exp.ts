import type { ExpRow } from '#src/tables/server/index';

const TOP_LEVEL = 100;

/** Three runs for the first level, ever more later; a run brings about 20. */
export const expConfig: readonly ExpRow[] = Array.from({ length: TOP_LEVEL }, (_, i) => ({
  id: i + 1,
  needExp: 60 + 40 * i + 10 * Math.floor(i / 10) * i,
}));
