import type { Stats, UnitRecord } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import type { AverageLevel, RobotRow } from '#src/tables/server/index';

type Pair = readonly [number, number];

const pairs = (text = ''): Pair[] =>
  text
    .split('|')
    .filter((entry) => entry)
    .map((entry) => entry.split(',').map(Number) as unknown as Pair);

/**
 * Makes a robot's units from its table columns, which have one entry for each unit. Some servers write the star of a
 * single unit as a number.
 */
export const robotUnits = (team: string, power?: string, stars?: string | number): (UnitRecord | null)[] => {
  const strengths = pairs(power);
  const levels = String(stars ?? 1)
    .split('|')
    .map(Number);
  return pairs(team).map(([id, copies], i) => {
    const name = plantNameOf(id);
    const strength = strengths[i];
    const buffData: Stats | null = strength ? { att: strength[0], hp: strength[1] } : null;
    return name ? { name, eatNum: copies - 1, buffData, cultivateLV: levels[i] ?? 1 } : null;
  });
};

/** A robot's lineup. `level` is the average star of the units that it meets, from 0; null if there are none. */
export const robotLineup = (row: RobotRow, level: AverageLevel | null): (UnitRecord | null)[] =>
  level === null ? robotUnits(row.team) : robotUnits(row.team, row[`power${level}`], row[`stars${level}`]);
