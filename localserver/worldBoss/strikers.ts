import type { Span } from '../calendar';
import { chanceOf } from '../chance';
import type { Group, Rival } from '../ladders/Ladder';
import { person } from '../ladders/people';

/** The name under which the store keeps what players have struck, window by window. */
export const BOSS_LADDER = 'worldBoss';

const PEOPLE = 100;
/** The damage of the best rival in a window. Three challenges with good cards bring as much. */
const BEST = 2500;
/** Most strike little, so that a player's first challenge ranks in the middle, and three good ones near the top. */
const STEEPNESS = 2;
const ROUNDS = 10;
const CHALLENGES = 3;

const nameOf = ({ number }: Span): string => `worldBoss/${number}`;

/**
 * What a rival has struck until `now`. It grows round by round between the times at which the rival comes and leaves.
 */
function struckBy(window: Span, seat: number, now: number): number {
  const random = chanceOf(`${nameOf(window)}/${seat}`);
  const [comes, leaves] = [0.4 * random(), 0.8 + 0.2 * random()];
  const share = ((seat + 1) / PEOPLE) ** STEEPNESS;
  const rounds = ROUNDS * Math.ceil(CHALLENGES * share);
  const passed = (now - window.begin) / (window.end - window.begin);
  const way = Math.min(1, Math.max(0, (passed - comes) / (leaves - comes)));
  return Math.floor((BEST * share * Math.floor(rounds * way)) / rounds);
}

const seats = Array.from({ length: PEOPLE }, (_, seat) => seat);

export const rivalsStrike = (window: Span, now: number): number =>
  seats.reduce((sum, seat) => sum + struckBy(window, seat, now), 0);

/** The rivals who have struck by now. They depend only on window and time, so that all who ask see the same. */
export function strikers(window: Span, now: number): Rival[] {
  const name = nameOf(window);
  const group: Group = { name, from: 0, to: BEST, people: PEOPLE, cards: [2, 16], pace: BEST };
  return seats
    .map((seat) => person(group, { id: `${name}/${seat}`, seat, turn: 0 }, struckBy(window, seat, now)))
    .filter(({ score }) => score > 0);
}
