import { readLineup } from '#src/battle/units/readLineup';
import type { Lineup } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import type { GivenRow } from '#src/network/messages/rooms';

/**
 * Converts a row as rooms store it into one for a fight; null if it is invalid. Stored rows may be, too, since earlier
 * versions accepted more.
 */
export function lineupOf(row: GivenRow): Lineup | null {
  try {
    return readLineup(PLANT_INFO_to_SAVEPLANTSTAUCK(row));
  } catch {
    return null;
  }
}
