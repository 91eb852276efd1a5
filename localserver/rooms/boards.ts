import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { RankPlant } from '#src/network/messages/ranks';
import type { GivenRow } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { isPossibleRow, possibleBonuses } from '../accounts/lineups';
import { leanRow } from '../fights/leanRow';
import type { Call } from '../requests/Call';
import type { Board } from '../rivals/Plan';
import { lineupOf } from './lineupOf';

/** For modes in which only the player's own plants count. */
export const noneLent = (): number => 0;

/**
 * A row as the player reports it, without unknown fields; null if the player can't have it. `lent` tells the levels of
 * plants that the player needn't own.
 */
export function readBoard(
  call: Call,
  given: GivenRow,
  bonuses: RoundBonuses | undefined,
  round: number,
  lent: (id: number) => number,
): Board | null {
  const lineup = lineupOf(given);
  // An unknown unit mustn't be read as an empty place.
  if (!lineup || given.some((unit, place) => unit && !lineup[place])) return null;
  if (!isPossibleRow(call.account, lineup, round, lent)) return null;
  const row = lineup.map((unit): GivenServerUnit | null =>
    unit ? { id: ActionPlant[unit.name], star: unit.cultivateLV ?? 1, more: unit } : null,
  );
  return { row: leanRow(row), bonuses: possibleBonuses(bonuses, round) };
}

/** The row in the form that ladders show. */
export const shownRow = (row: GivenRow): RankPlant[] =>
  row.flatMap((unit) => (unit ? [{ id: unit.id, plantSkin: unit.plantSkin ?? 0, level: unit.star ?? 1 }] : []));
