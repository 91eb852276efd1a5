import { seededRandom } from '#engine';
import { shuffle } from '#src/framework/data/random';
import type { Board } from '../rivals/Plan';
import { match } from '../tournament/rules';
import { type KeptFight, type Two, two } from '../tournament/Week';
import type { PlayedRound, RoundOrder } from './RoundOrder';

export interface Contestant extends Board {
  cardLevel: number;
  lives: number;
  /** In the trial. */
  damage: number;
  /** Whether the contestant buys before each fight; otherwise the row stays as it is. */
  prepares: boolean;
}

/** A match of two that is to be played from `round` on. */
export interface MatchOrder {
  seed: number;
  round: number;
  seats: Two<Contestant>;
}

export interface PlayedMatch {
  fights: readonly KeptFight[];
  winner: number;
}

/** The seat that wins the match once all fights are over. */
const winnerOf = ([left, right]: Two<Pick<Contestant, 'damage' | 'lives'>>): number =>
  Number((right.lives - left.lives || right.damage - left.damage) > 0);

export function rollDice(random: () => number): Two<number> {
  const [left, right] = shuffle([1, 2, 3, 4, 5, 6], random);
  return [left!, right!];
}

/** All fights of a match in which no player takes part in person, one after the other. */
export async function playMatch(
  { round: first, seats: given, seed }: MatchOrder,
  playRound: (order: RoundOrder) => PlayedRound | Promise<PlayedRound>,
): Promise<PlayedMatch> {
  const random = seededRandom(seed);
  const seats = given.map((seat) => ({ ...seat }));
  const lives = (): Two<number> => two((seat) => seats[seat]!.lives);
  const fights: KeptFight[] = [];
  for (let round = first; round <= match.mostRounds && Math.min(...lives()) > 0; round++) {
    const dice = rollDice(random);
    const played = await playRound({
      seed: seed + round,
      round,
      rounds: match.rounds,
      drawsLots: true,
      seats: seats.map(({ bonuses, cardLevel, prepares, row }) => ({
        row,
        bonuses,
        cardLevel,
        rounds: Number(prepares),
        talent: null,
        sunshine: 0,
      })),
      pairs: [{ left: 0, right: 1, isImage: false, isRightFirst: dice[1] > dice[0] }],
    });
    const { record, survivors, winner } = played.fights[0]!;
    const baseLoss = winner === null ? 0 : match.baseLoss(round);
    const loss = winner === null ? 0 : baseLoss + survivors.length;
    const rows = two((seat) => played.seats[seat]!.fought.row);
    fights.push({ record, rows, lives: lives(), dice, winner, loss, baseLoss });
    for (const [i, seat] of seats.entries()) {
      const { bonuses, row } = played.seats[i]!;
      Object.assign(seat, { bonuses, row, lives: winner === null || winner === i ? seat.lives : seat.lives - loss });
    }
  }
  return { fights, winner: winnerOf([seats[0]!, seats[1]!]) };
}
