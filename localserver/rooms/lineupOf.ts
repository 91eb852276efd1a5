import { readLineup } from '#src/battle/units/readLineup';
import type { Lineup } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import type { GivenRow } from '#src/network/messages/rooms';

/**
 * A row as rooms hold it, for units; null where it can't go into a fight. That may be a stored one, too: an earlier version
 * may have taken in what is refused by now.
 */
export function lineupOf(row: GivenRow): Lineup | null {
  try {
    return readLineup(PLANT_INFO_to_SAVEPLANTSTAUCK(row));
  } catch {
    return null;
  }
}
