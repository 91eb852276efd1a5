import { plants } from '#content/battle/plants';
import { finalsRounds } from '#content/modes/rounds';
import { seededRandom } from '#engine';
import { withCount } from '#localserver/market/Lending';
import { Call } from '#localserver/requests/Call';
import { prepare } from '#localserver/rivals/prepare';
import { guestOf } from '#localserver/rooms/guests';
import type { Guest } from '#localserver/rooms/Room';
import { type PlayerKey, Store } from '#localserver/store';
import { beginFinals, newWeek } from '#localserver/tournament/finals';
import { FINALISTS } from '#localserver/tournament/rules';
import { randomList } from '#src/framework/data/random';
import { DAY } from '#src/framework/data/TimeUtils';
import { MaxStar } from '#src/tables/rows/levels';
import { earlier } from './earlier';

const LISTINGS = 2000;
const ENTRANTS = 1000;
const ROOMS = 100;
const SEATS = 6;
const BUILT = 10;
/** How many different rows the tournament's entrants have. */
const ROWS = 8;

/** A Saturday, a minute before the tournament's finals. */
export const EVENING = new Date(2026, 4, 23, 19, 59).getTime();

/**
 * Adds an evening to the players whom `leaveRecords` has stored: the finals, full rooms, and a market that has grown
 * for a year.
 */
export async function leaveEvening(folder: string): Promise<void> {
  const store = new Store(folder);
  const random = seededRandom(1);
  const plan = { row: [], bonuses: {}, cardLevel: 8, rounds: BUILT, talent: null, sunshine: 0 };
  const rows = Array.from({ length: ROWS }, (_, seed) => prepare(plan, finalsRounds, BUILT, seed).row);
  const guest = (player: PlayerKey): Guest => guestOf(new Call(store, EVENING, player), 'rooms', 1);
  const guests = Array.from({ length: ENTRANTS }, (_, i) => guest(earlier(i)));
  await store.change(() => {
    for (let i = 0; i < LISTINGS; i++) {
      const since = EVENING - 365 * DAY * (0.9 + 0.1 * random());
      const lending = {
        id: `${store.userIdOf(earlier(i))}/${since}`,
        name: `园丁${i}`,
        since,
        renews: true,
        cardId: randomList(plants, random)!.id,
        cardLevel: 1 + Math.floor(MaxStar * random()),
        tenants: [],
        bookings: 0,
        collected: { time: EVENING - DAY, tenants: 0 },
      };
      store.lendings.put(earlier(i), withCount(lending, EVENING - DAY * random()));
    }
    const week = newWeek(EVENING);
    const entrants = guests.map((guest, i) => ({ guest, row: rows[i % ROWS]!, damage: 10_000 - i }));
    store.tournaments.keepEntrants(week.number, entrants);
    store.tournaments.write(beginFinals(week, [...Array(FINALISTS).keys()]));
    for (let i = 0; i < ROOMS; i++) store.rooms.open('ranked', guests.slice(i * SEATS, (i + 1) * SEATS), EVENING);
  });
  await store.close();
}
