import type { Span } from '../calendar';
import { chanceOf } from '../chance';
import type { Group, Rival } from '../ladders/Ladder';
import { person } from '../ladders/people';

const PEOPLE = 100;
/** What the best of them strikes in a window: three challenges with good cards. */
const BEST = 2500;
/** Most strike little, so that a first challenge ends in the middle and three good ones among the first. */
const STEEPNESS = 2;
const ROUNDS = 10;
const CHALLENGES = 3;

const nameOf = ({ number }: Span): string => `worldBoss/${number}`;

/** What a rival has struck until then, round by round, between the time he comes and the time he leaves. */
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

/** Those who have struck. They follow from window and time alone, so that all who ask see the same. */
export function strikers(window: Span, now: number): Rival[] {
  const name = nameOf(window);
  const group: Group = { name, from: 0, to: BEST, people: PEOPLE, cards: [2, 16], pace: BEST };
  return seats
    .map((seat) => person(group, { id: `${name}/${seat}`, seat, turn: 0 }, struckBy(window, seat, now)))
    .filter(({ score }) => score > 0);
}
