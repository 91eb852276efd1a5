import type { UnitRecord } from '#src/battle/units/records';
import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { TrialEntry } from '#src/network/messages/requests/peakBattlefield';
import type { GivenRow } from '#src/network/messages/rooms';
import type { Entrant } from './Week';

/** Returns only a unit's kind and what makes up its strength: the list can have a thousand rows. */
function shownUnit(unit: UnitRecord): GivenServerUnit {
  const { baseOtherData, buffData, cultivateLV = 1, eatGrowth, eatLSJNum = 0, eatNum = 0, runes, tempData } = unit;
  const sum = (key: 'att' | 'hp'): number =>
    [buffData, tempData, baseOtherData].reduce((all, stats) => all + (stats?.[key] ?? 0), eatGrowth ?? eatLSJNum);
  return {
    id: ActionPlant[unit.name],
    star: cultivateLV,
    buffAtt: sum('att'),
    buffHp: sum('hp'),
    // The client knows from its card table what each copy has added.
    ...(eatGrowth === undefined && eatNum > 0 && { eatSelfNum: eatNum }),
    ...(runes?.length && { runes }),
  };
}

/** The short form of each row. It can be reused, since rows don't change. */
const shown = new WeakMap<GivenRow, GivenRow>();

function shownRow(row: GivenRow): GivenRow {
  const known = shown.get(row) ?? PLANT_INFO_to_SAVEPLANTSTAUCK(row).map((unit) => unit && shownUnit(unit));
  shown.set(row, known);
  return known;
}

/** The entrants in the form that the client reads. The entry of the player `userId` is marked with `self`. */
export const entryList = (entrants: readonly Entrant[], userId: string): TrialEntry[] =>
  entrants.map(({ guest: { avatar, id, name }, row }) => ({
    name,
    avatar,
    lineup: shownRow(row),
    self: id === userId,
  }));
