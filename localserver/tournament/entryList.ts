import type { UnitRecord } from '#src/battle/units/records';
import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { TrialEntry } from '#src/network/messages/requests/peakBattlefield';
import type { GivenRow } from '#src/network/messages/rooms';
import type { Entrant } from './Week';

/** A unit's kind, and what makes it as strong as it is. With a thousand rows, each word counts. */
function shownUnit(unit: UnitRecord): GivenServerUnit {
  const { baseOtherData, buffData, cultivateLV = 1, eatGrowth, eatLSJNum = 0, eatNum = 0, runes, tempData } = unit;
  const sum = (key: 'att' | 'hp'): number =>
    [buffData, tempData, baseOtherData].reduce((all, stats) => all + (stats?.[key] ?? 0), eatGrowth ?? eatLSJNum);
  return {
    id: ActionPlant[unit.name],
    star: cultivateLV,
    buffAtt: sum('att'),
    buffHp: sum('hp'),
    // What each copy has added, the table of cards knows.
    ...(eatGrowth === undefined && eatNum > 0 && { eatSelfNum: eatNum }),
    ...(runes?.length && { runes }),
  };
}

/** Rows don't change. */
const shown = new WeakMap<GivenRow, GivenRow>();

function shownRow(row: GivenRow): GivenRow {
  const known = shown.get(row) ?? PLANT_INFO_to_SAVEPLANTSTAUCK(row).map((unit) => unit && shownUnit(unit));
  shown.set(row, known);
  return known;
}

/** Who takes part, as `userId` sees it. */
export const entryList = (entrants: readonly Entrant[], userId: string): TrialEntry[] =>
  entrants.map(({ guest: { avatar, id, name }, row }) => ({
    name,
    avatar,
    lineup: shownRow(row),
    self: id === userId,
  }));
