import type { Plant } from '#src/battle/units/Plant';
import type { Stats } from '#src/battle/units/records';

/** `percent` of the strength that a unit has now. */
export const partOf = (unit: Plant, percent: number, leastHp = 0): Stats => ({
  hp: Math.max(leastHp, Math.floor((unit.getHp() * percent) / 100)),
  att: Math.floor((unit.getAtt() * percent) / 100),
});
