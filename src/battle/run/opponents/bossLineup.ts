import type { Lineup, UnitRecord } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';

/** A boss alone stands in the middle of the row. The priest is in front, for its totems stand behind it. */
export function bossLineup(name: PlantName, record: Omit<UnitRecord, 'name'>): Lineup {
  const boss = { name, ...record };
  return /^boss_luobo(_|$)/.test(name) ? [boss] : [null, null, boss];
}
