import { seededRandom } from '#engine';
import { randomList, shuffle } from '#src/framework/data/random';
import type { Fights } from '../fights/Fights';
import { near } from '../ladders/index';
import { rivalGuest } from '../rooms/guests';
import type { Guest } from '../rooms/Room';
import { compute } from './compute';
import { FIELD } from './rules';
import type { Entrant } from './Week';

const LADDER = 'rooms';
/** In the middle of the ladder. */
const SCORE = 1200;
/** Of cards where no player has entered. */
const USUAL_LEVEL = 8;
/** Nobody's cards are further from those of some player. */
const SPREAD = 2;
const MOST_LEVEL = 16;
/** Rivals whose trials the thread gets at once, so that players who wait for their fights come in between. */
const AT_ONCE = 2;

/** People of the ladder, with cards like those of the players. */
function rivalsFor(players: readonly Entrant[], count: number, seed: number, time: number): Guest[] {
  const random = seededRandom(seed);
  const levels = players.length > 0 ? players.map(({ guest }) => guest.cardLevel) : [USUAL_LEVEL];
  const people = shuffle(near(LADDER, SCORE, time, 2 * FIELD), random).slice(0, count);
  return people.map((rival) => {
    const level = randomList(levels, random)! + Math.round((2 * random() - 1) * SPREAD);
    return rivalGuest({ ...rival, cardLevel: Math.min(MOST_LEVEL, Math.max(1, level)) });
  });
}

/** Beside so many players. Everybody needs somebody to fight. */
const rivalsBeside = (players: number): number => Math.max(FIELD - players, players % 2);

/** The players, and those of the rivals `there` whose places they leave. */
export const withRivals = (players: readonly Entrant[], there: readonly Entrant[]): Entrant[] => [
  ...players,
  ...there.filter(({ guest }) => !guest.player).slice(0, rivalsBeside(players.length)),
];

/** Who fights in the preliminary: all players who have entered, the rivals who are `there`, and as many as it still takes. */
export async function gatherField(
  fights: Fights,
  players: readonly Entrant[],
  seed: number,
  time: number,
  there: readonly Entrant[] = [],
): Promise<Entrant[]> {
  const field = withRivals(players, there);
  const rivals = rivalsFor(players, players.length + rivalsBeside(players.length) - field.length, seed, time);
  for (let first = 0; first < rivals.length; first += AT_ONCE) {
    const some = rivals.slice(first, first + AT_ONCE);
    const cardLevels = some.map(({ cardLevel }) => cardLevel);
    const runs = await compute(fights, 'trials', { cardLevels, seed: seed * 1000 + first * 10 });
    field.push(...runs.map((run, i) => ({ ...run, guest: some[i]! })));
  }
  return field;
}
