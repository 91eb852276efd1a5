import { booked } from '../activities/index';
import type { Call } from '../requests/Call';
import { shownRow } from '../rooms/boards';
import type { Room, Seat } from '../rooms/Room';
import { bookMatch } from '../standings/matches';
import { bandOf } from '../standings/modes';
import { standingOf } from '../standings/Standing';

/** Books a match that has ended: points, coins, pass and counters. */
export function endMatch(call: Call, { id }: Room, { fought, leaves, rank, row }: Seat): void {
  const { account } = call;
  const last = fought.row.length > 0 ? fought.row : row;
  const { isWon } = bookMatch(call, 'arena', { id, rank, row: shownRow(last), hasGivenUp: leaves });
  account.soloDailyCompletionNum++;
  account.soloWeeklyCompletionNum++;
  if (isWon) account.soloWinNum++;
  booked(account, 'arenaOver', isWon);
  const { sectionId } = bandOf('arena', standingOf(call, 'arena').score);
  account.soloMaxSectionId = Math.max(account.soloMaxSectionId, sectionId);
}
