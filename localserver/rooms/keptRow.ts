import { readLineup } from '#src/battle/units/readLineup';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import type { GivenRow } from '#src/network/messages/rooms';

/** Can a row that was stored go into a fight? An earlier version may have taken in what is refused by now. */
export function isSound(row: GivenRow): boolean {
  try {
    return readLineup(PLANT_INFO_to_SAVEPLANTSTAUCK(row)) !== null;
  } catch {
    return false;
  }
}
