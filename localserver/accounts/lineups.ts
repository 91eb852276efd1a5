import { type Lineup, ROW_SIZE, type UnitRecord, type WornRune } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ghostGivers } from '#src/enums/ghostGivers';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { Account } from './Account';
import { levelOf } from './plants';
import { hasPossibleFactors, strengthOf } from './unitLimits';

/** Rune slots of each plant. */
const SLOTS = 3;
/** No unit grows beyond this in a run, however long. */
const MOST_STRENGTH = 100_000;
/**
 * The most attack, or health, that a unit may gain per round. An ordinary player's strongest unit gains 10, in a long
 * and lucky run far more.
 */
const MOST_PER_ROUND = 200;
/** The first rounds have a lower limit: three times what the strongest runs reach, which begin with about 40 points. */
const FIRST_ROUNDS = 5;
const MOST_AT_FIRST = 65;
/**
 * In the first rounds: the most attack and health of all units of a row together, per round. The best cards and runes
 * come close with an early super plant.
 */
const MOST_OF_ROW_AT_FIRST = 200;
/** The most characters that a row may have as JSON text. The longest real ones have a tenth of it. */
const LONGEST_ROW = 50_000;

/** The most attack, or health, that a unit can have by the end of this round, counted from 0. */
const mostStrength = (round: number): number =>
  round < FIRST_ROUNDS ? MOST_AT_FIRST * (round + 2) : Math.min(MOST_STRENGTH, MOST_PER_ROUND * (round + 1));

const mostOfRow = (round: number): number =>
  round <= FIRST_ROUNDS ? MOST_OF_ROW_AT_FIRST * (round + 1) : Number.POSITIVE_INFINITY;
const strengthOfAll = (units: readonly UnitRecord[]): number =>
  units.reduce((sum, unit) => sum + strengthOf(unit, 'hp') + strengthOf(unit, 'att'), 0);

const isCount = (value: unknown, most: number): boolean =>
  value === undefined || (Number.isInteger(value) && (value as number) >= 0 && (value as number) <= most);

/**
 * Runes must be the player's own, at most at the level to which the player has raised them, and each in one slot of one
 * plant.
 */
function hasRunes({ secrets }: Account, units: readonly UnitRecord[]): boolean {
  const wearers = new Map(units.flatMap(({ name, runes = [] }) => runes.map((rune) => [rune.incrementId, name])));
  return units.every(({ name, runes = [] }) => {
    const isWorn = ({ id, incrementId, level }: WornRune): boolean =>
      wearers.get(incrementId) === name &&
      secrets.runes.some((own) => own.incrementId === incrementId && own.id === id && own.level >= level);
    return (
      runes.length <= SLOTS &&
      new Set(runes.map((rune) => rune.incrementId)).size === runes.length &&
      runes.every(isWorn)
    );
  });
}

interface Limits {
  round: number;
  lent(id: number): number;
}

function isPossibleUnit(account: Account, unit: UnitRecord, { lent, round }: Limits): boolean {
  const id = ActionPlant[unit.name];
  // only bosses and units from the game's own tables have these fields
  if (!(id > 0) || unit.baseName || unit.baseData || unit.challengeBoss_condition !== undefined) return false;
  const most = mostStrength(round);
  return (
    isCount(unit.cultivateLV, Math.max(1, levelOf(account, id), lent(id))) &&
    isCount(unit.eatNum, most) &&
    isCount(unit.eatLSJNum, most) &&
    strengthOf(unit, 'hp') <= most &&
    strengthOf(unit, 'att') <= most &&
    hasPossibleFactors(unit, round)
  );
}

/**
 * Could the player have had this row, at the end of `round` if that is given? Others will have to fight it. `lent`
 * tells the levels of plants that the player needn't own.
 */
export function isPossibleRow(
  account: Account,
  row: Lineup,
  round = Number.POSITIVE_INFINITY,
  lent: (id: number) => number = () => 0,
): boolean {
  const units = row.filter((unit) => unit !== null);
  return (
    units.length <= ROW_SIZE &&
    JSON.stringify(row).length <= LONGEST_ROW &&
    units.every((unit) => isPossibleUnit(account, unit, { round, lent })) &&
    hasRunes(account, units) &&
    strengthOfAll(units) <= mostOfRow(round)
  );
}

export function possibleBonuses(
  bonuses: RoundBonuses | null | undefined,
  round = Number.POSITIVE_INFINITY,
): RoundBonuses {
  const given = ghostGivers.map(({ name }) => [name, bonuses?.[name]]);
  return Object.fromEntries(given.filter(([, value]) => value !== undefined && isCount(value, mostStrength(round))));
}
