import { offeredLevel, ownTalentLevels } from '../accounts/arena';
import type { Call } from '../requests/Call';
import { guestOf, rivalGuest } from '../rooms/guests';
import { lineupOf } from '../rooms/lineupOf';
import type { Guest } from '../rooms/Room';
import type { Terms } from '../rooms/Search';
import { standingOf } from '../standings/Standing';
import { offersFrom, rivalOffers } from './talents';

export const arenaSearch: Terms = {
  mode: 'arena',
  ladder: 'arena',
  seats: 2,
  patience: 8000,
  // This may be longer than in other modes: a search is cancelled when the player's connection ends.
  attention: 10_000,
  invite: (rival) => ({ ...rivalGuest(rival), talents: rivalOffers(offeredLevel(rival.score)) }),
};

const EMPTY = { row: [null, null, null, null, null], bonuses: {} };

/** The player as a guest, with the row stored at this place. Without one, the player begins with an empty board. */
export function challenger(call: Call, place: number): Guest {
  const { account } = call;
  const { score } = standingOf(call, 'arena');
  const kept = account.secrets.arena.lineups[place];
  const lineup = kept && lineupOf(kept.row) ? kept : EMPTY;
  const talents = offersFrom(ownTalentLevels(account), offeredLevel(score));
  return { ...guestOf(call, 'arena', 0), ...lineup, talents };
}
