import { noStats, type Stats, type UnitRecord } from './records';
import { topic } from './topic';

/** The runes that the unit wears. */
export const wornRunes = topic({
  createRunes(_record: UnitRecord): void {},

  /** What they add to its strength. */
  runeBonus(): Stats {
    return noStats();
  },
});
