import type { ExpRow } from '#src/tables/server/index';

const TOP_LEVEL = 100;

/** Experience for the levels before expeditions open: a plain player sends the first one on the fifth day. */
const first = [60, 90, 130];

/** The experience that each level takes: three runs for the first one, ever more later. A run brings about 20. */
export const expConfig: readonly ExpRow[] = Array.from({ length: TOP_LEVEL }, (_, i) => ({
  id: i + 1,
  needExp: first[i] ?? 60 + 40 * i + 10 * Math.floor(i / 10) * i,
}));
