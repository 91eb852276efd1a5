import type { Lineup, Stats, UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { Account } from './Account';
import { levelOf } from './plants';

const PLACES = 5;
/** No unit grows beyond this in a run. */
const MOST_STRENGTH = 100_000;
/** A row as text; the longest real ones have a tenth of it. */
const LONGEST_ROW = 50_000;

const isCount = (value: unknown, most: number): boolean =>
  value === undefined || (Number.isInteger(value) && (value as number) >= 0 && (value as number) <= most);

const isStrength = (stats: Stats | null | undefined): boolean =>
  !stats || [stats.hp, stats.att].every((value) => Number.isFinite(value) && Math.abs(value) <= MOST_STRENGTH);

function isPossibleUnit(account: Account, unit: UnitRecord): boolean {
  const id = ActionPlant[unit.name];
  if (!(id > 0) || unit.baseName) return false;
  return (
    isCount(unit.cultivateLV, Math.max(1, levelOf(account, id))) &&
    isCount(unit.eatNum, 1000) &&
    isCount(unit.eatLSJNum, 1000) &&
    [unit.baseData, unit.buffData, unit.tempData, unit.baseOtherData].every(isStrength)
  );
}

/** Could the player have had this row? Others will have to fight it. */
export function isPossibleRow(account: Account, row: Lineup): boolean {
  if (!Array.isArray(row) || JSON.stringify(row).length > LONGEST_ROW) return false;
  const units = row.filter((unit) => unit !== null);
  return units.length <= PLACES && units.every((unit) => typeof unit === 'object' && isPossibleUnit(account, unit));
}

export function possibleBonuses(bonuses: RoundBonuses | null | undefined): RoundBonuses {
  const names = ['lucidumAddAttNum', 'bwcAddHPNum', 'mandelaAddAttNum'] as const;
  const given = names.map((name) => [name, bonuses?.[name]]);
  return Object.fromEntries(given.filter(([, value]) => value !== undefined && isCount(value, MOST_STRENGTH)));
}
