import { seededRandom } from '#engine';
import { randomList, shuffle } from '#src/framework/data/random';
import type { Fights } from '../fights/Fights';
import { near } from '../ladders/index';
import { rivalGuest } from '../rooms/guests';
import { lineupOf } from '../rooms/lineupOf';
import type { Guest } from '../rooms/Room';
import { FIELD } from './rules';
import type { Entrant } from './Week';

const LADDER = 'rooms';
/** Rivals with scores around this one take part. It lies in the middle of the ladder. */
const SCORE = 1200;
/** The rivals' card level if no player has entered. */
const USUAL_LEVEL = 8;
/** A rival's cards differ from those of some player by so many levels at most. */
const SPREAD = 2;
const MOST_LEVEL = 16;
/** Rivals whose trials the thread gets at once, so that players who wait for their fights come in between. */
const AT_ONCE = 2;
/** When more trials fail than these, the thread is to blame, and the week waits for it. */
const MOST_FAILED = 5;

/** People of the ladder, with cards like those of the players. There are more than are needed. */
function rivalsFor(players: readonly Entrant[], seed: number, time: number): Guest[] {
  const random = seededRandom(seed);
  const levels = players.length > 0 ? players.map(({ guest }) => guest.cardLevel) : [USUAL_LEVEL];
  const people = shuffle(near(LADDER, SCORE, time, 2 * FIELD), random);
  return people.map((rival) => {
    const level = randomList(levels, random)! + Math.round((2 * random() - 1) * SPREAD);
    return rivalGuest({ ...rival, cardLevel: Math.min(MOST_LEVEL, Math.max(1, level)) });
  });
}

/** The number of rivals beside so many players: the field must be even, since everybody needs an opponent. */
const rivalsBeside = (players: number): number => Math.max(FIELD - players, players % 2);

/** The players, and as many of the rivals `there` as still find a place beside them. */
export const withRivals = (players: readonly Entrant[], there: readonly Entrant[]): Entrant[] => [
  ...players,
  ...there.filter(({ guest }) => !guest.player).slice(0, rivalsBeside(players.length)),
];

/**
 * The field of the preliminary: all players who have entered, the rivals who are `there`, and as many new ones as it
 * still takes. A player who can't fight is replaced by a rival, and a rival by the next one, so that nobody holds up
 * the week for all others.
 */
export async function gatherField(
  fights: Fights,
  entered: readonly Entrant[],
  seed: number,
  time: number,
  there: readonly Entrant[] = [],
): Promise<Entrant[]> {
  const players = entered.filter(({ row }) => lineupOf(row));
  const field = withRivals(players, there);
  const size = players.length + rivalsBeside(players.length);
  const isThere = new Set(field.map(({ guest }) => guest.id));
  const rivals = rivalsFor(players, seed, time).filter(({ id }) => !isThere.has(id));
  let failed = 0;
  for (let first = 0; field.length < size && first < rivals.length; first += AT_ONCE) {
    const some = rivals.slice(first, first + Math.min(AT_ONCE, size - field.length));
    const cardLevels = some.map(({ cardLevel }) => cardLevel);
    const runs = await fights.ask('trials', { cardLevels, seed: seed * 1000 + first * 10 });
    if (!runs && ++failed > MOST_FAILED) throw new Error('no trial can be computed');
    field.push(...(runs ?? []).map((run, i) => ({ ...run, guest: some[i]! })));
  }
  return field;
}
