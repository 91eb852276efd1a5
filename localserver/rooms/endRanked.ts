import { calledOffMail } from '#content/modes/rankedRooms';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { callOff, enter } from '../accounts/entries';
import { sendLetter } from '../accounts/mailbox';
import { booked } from '../activities/index';
import { noFeats } from '../fights/feats';
import type { Call } from '../requests/Call';
import { bookMatch } from '../standings/matches';
import { bandOf } from '../standings/modes';
import { standingOf } from '../standings/Standing';
import { shownRow } from './boards';
import type { Room, Seat } from './Room';

const TOP_THREE = 3;

/** Books a ranked room that has ended for the player: points, coins, pass and counters. */
export function endRanked(call: Call, { id }: Room, { feats, fought, rank }: Seat): void {
  const { account } = call;
  enter(call, GlobalSetting.rankedRooms, true);
  const { points } = bookMatch(call, 'rooms', { id, rank, row: shownRow(fought.row) });
  account.pvpDailyCompletionNum++;
  account.pvpWeeklyCompletionNum++;
  account.pvpTotalCompletionNum++;
  if (rank <= TOP_THREE) account.pvpTotalTopThreeNum++;
  booked(
    account,
    'roomOver',
    rank,
    shownRow(fought.row).map(({ id: unit }) => unit),
  );
  // Rooms stored by an earlier version have no feats.
  booked(account, 'roomFought', feats ?? noFeats);
  const { sectionId } = bandOf('rooms', standingOf(call, 'rooms').score);
  account.pvpHighestSectionId = Math.max(account.pvpHighestSectionId, sectionId);
  Object.assign(account.secrets.rankedTalents, { chosen: 0, offer: [], rerolls: 0 });
  const record = { room: id, time: call.now, rankId: rank, addScore: points, battleRoundList: fought.row };
  call.store.roomStore.addToHistory(call.player, record);
}

/**
 * A room that couldn't go on brings no points and costs nothing. A player whose rank was booked before keeps what it
 * has brought.
 */
export function callOffRanked(call: Call, id: string): void {
  if (standingOf(call, 'rooms').last?.id !== id)
    sendLetter(call, calledOffMail(call.now, callOff(call, GlobalSetting.rankedRooms)));
}
