import type { ExpRow } from '#src/tables/server/index';

const TOP_LEVEL = 100;

/** Until expeditions are there: a plain player sends the first one on his fifth day. */
const first = [60, 90, 130];

/** Three runs for the first level, ever more later; a run brings about 20. */
export const expConfig: readonly ExpRow[] = Array.from({ length: TOP_LEVEL }, (_, i) => ({
  id: i + 1,
  needExp: first[i] ?? 60 + 40 * i + 10 * Math.floor(i / 10) * i,
}));
