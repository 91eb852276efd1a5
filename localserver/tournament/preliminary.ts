import { seededRandom } from '#engine';
import { shuffle } from '#src/framework/data/random';
import { PRELIMINARY_FIGHTS } from '#src/network/messages/tournament';
import { computeRound } from '../fights/computeRound';
import type { Fights } from '../fights/Fights';
import { rollDice } from '../fights/playMatch';
import type { RoundOrder } from '../fights/RoundOrder';
import { FINALISTS, match } from './rules';
import type { OwnFight } from './TournamentStore';
import { type Entrant, strongerOf, type Two, two } from './Week';

/** Fights that the thread gets at once, so that players who wait for theirs come in between. */
const AT_ONCE = 32;

interface Pairing {
  seats: Two<number>;
  dice: Two<number>;
}

export interface Preliminary {
  /** In the order of the draw. */
  finalists: readonly number[];
  /** The fights of each player, by the player's index among the entrants. Those of rivals aren't kept. */
  own: ReadonlyMap<number, readonly OwnFight[]>;
}

/** Plays the preliminary. Each entrant fights four times, as far as possible against others with as many victories. */
export async function playPreliminary(
  fights: Fights,
  entrants: readonly Entrant[],
  seed: number,
): Promise<Preliminary> {
  const random = seededRandom(seed);
  const wins = entrants.map(() => 0);
  const own = new Map<number, OwnFight[]>(
    entrants.flatMap(({ guest }, i) => (guest.player ? [[i, []] as [number, OwnFight[]]] : [])),
  );
  const damageOf = (entrant: number): number => entrants[entrant]!.damage;
  for (let round = 1; round <= PRELIMINARY_FIGHTS; round++) {
    const order = shuffle([...entrants.keys()], random).sort((a, b) => wins[b]! - wins[a]!);
    const pairs = Array.from({ length: order.length / 2 }, (_, i): Pairing => {
      return { seats: [order[2 * i]!, order[2 * i + 1]!], dice: rollDice(random) };
    });
    for (let first = 0; first < pairs.length; first += AT_ONCE) {
      const some = pairs.slice(first, first + AT_ONCE);
      const order = orderOf(entrants, some, seed + round * entrants.length + first);
      const { fights: fought } = await computeRound(fights, order);
      for (const [i, { dice, seats }] of some.entries()) {
        const { record, winner: place } = fought[i]!;
        const winner = place === null ? null : place % 2;
        // A draw goes to the entrant who has dealt more damage in the trial, so that the numbers stay even.
        wins[seats[winner ?? strongerOf(seats, entrants)]!]!++;
        const rows = two((seat) => entrants[seats[seat]!]!.row);
        const fight = { record, rows, lives: [0, 0] as const, dice, winner, loss: 0, baseLoss: 0 };
        for (const seat of seats) own.get(seat)?.push({ fight, seats });
      }
    }
  }
  const order = [...entrants.keys()].sort((a, b) => wins[b]! - wins[a]! || damageOf(b) - damageOf(a));
  return { finalists: shuffle(order.slice(0, FINALISTS), random), own };
}

const orderOf = (entrants: readonly Entrant[], pairs: readonly Pairing[], seed: number): RoundOrder => ({
  seed,
  round: 1,
  rounds: match.rounds,
  drawsLots: true,
  seats: pairs.flatMap(({ seats }) =>
    seats.map((seat) => {
      const { guest, row } = entrants[seat]!;
      return { row, bonuses: guest.bonuses ?? {}, cardLevel: guest.cardLevel, rounds: 0, talent: null, sunshine: 0 };
    }),
  ),
  pairs: pairs.map(({ dice }, i) => ({
    left: 2 * i,
    right: 2 * i + 1,
    isImage: false,
    isRightFirst: dice[1] > dice[0],
  })),
});
