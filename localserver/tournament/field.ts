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

/** People of the ladder for the places that are left, with cards like those of the players. */
function rivalsFor(players: readonly Entrant[], seed: number, time: number): Guest[] {
  const random = seededRandom(seed);
  const levels = players.length > 0 ? players.map(({ guest }) => guest.cardLevel) : [USUAL_LEVEL];
  const people = shuffle(near(LADDER, SCORE, time, 2 * FIELD), random).slice(0, FIELD - players.length);
  return people.map((rival) => {
    const level = randomList(levels, random)! + Math.round((2 * random() - 1) * SPREAD);
    return rivalGuest({ ...rival, cardLevel: Math.min(MOST_LEVEL, Math.max(1, level)) });
  });
}

/** Who fights in the preliminary: the players who have entered, those with the most damage first, and rivals. */
export async function gatherField(
  fights: Fights,
  entries: readonly Entrant[],
  seed: number,
  time: number,
): Promise<Entrant[]> {
  const players = [...entries].sort((a, b) => b.damage - a.damage).slice(0, FIELD);
  const rivals = rivalsFor(players, seed, time);
  const field = [...players];
  while (field.length < players.length + rivals.length) {
    const first = field.length - players.length;
    const some = rivals.slice(first, first + AT_ONCE);
    const cardLevels = some.map(({ cardLevel }) => cardLevel);
    const runs = await compute(fights, 'trials', { cardLevels, seed: seed * 1000 + first * 10 });
    field.push(...runs.map((run, i) => ({ ...run, guest: some[i]! })));
  }
  return field;
}
