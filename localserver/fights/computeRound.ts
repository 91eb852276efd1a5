import { seededRandom } from '#engine';
import type { Board } from '../rivals/Plan';
import type { Fights } from './Fights';
import { noFeats } from './feats';
import type { Fought, Pair, PlayedRound, RoundOrder, SeatAfter } from './RoundOrder';

/** The result of a fight that can't be computed. */
export const unfought = ({ drawsLots, seed }: RoundOrder, { left, right }: Pair): Fought => ({
  record: null,
  survivors: [],
  winner: drawsLots ? (seededRandom(seed + left)() < 0.5 ? left : right) : null,
});

/** The result for a seat that nothing has happened to. */
export const untouched = ({ bonuses, row }: Board): SeatAfter => ({
  row,
  bonuses,
  fought: { row, bonuses },
  kills: 0,
  fallen: [],
  feats: noFeats,
  talentSave: null,
  pick: null,
});

/** One row may make the whole round fail, so a failed round is tried again fight by fight. */
export async function computeRound(fights: Fights, order: RoundOrder): Promise<PlayedRound> {
  const played = await fights.ask('round', order);
  if (played) return played;
  const seats = order.seats.map(untouched);
  const fought: Fought[] = [];
  for (const pair of order.pairs) {
    const places = pair.isImage ? [pair.left] : [pair.left, pair.right];
    // The others stay in their places, so that rivals prepare as they would have done.
    const others = order.seats.map((seat, i) => (i === pair.left || i === pair.right ? seat : { ...seat, rounds: 0 }));
    const alone = order.pairs.length > 1 && (await fights.ask('round', { ...order, seats: others, pairs: [pair] }));
    fought.push(alone ? alone.fights[0]! : unfought(order, pair));
    if (alone) for (const place of places) seats[place] = alone.seats[place]!;
  }
  return { seats, fights: fought };
}
