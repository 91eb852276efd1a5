import type { Group, Ladder } from './Ladder';
import { type LadderName, ladders } from './table';

const FEWEST = 30;
const BEST_CARDS = 16;

/** The level of a rival's cards at this score. It rises fast at first. */
const cardsAt = (score: number, top: number): number => 1 + (BEST_CARDS - 1) * Math.min(1, score / top) ** 0.7;

/** Returns the group that a score belongs to. */
export function groupOf(name: LadderName, score: number, now: number): Group {
  const { apart, isRace, pace, span, starts, top }: Ladder = ladders[name];
  const i = Math.max(
    0,
    starts.findLastIndex((start) => start <= score),
  );
  const [from, to] = [starts[i]!, starts[i + 1] ?? top];
  const race = isRace ? span?.(now) : undefined;
  return {
    name: race ? `${name}/${i}/${race.number}` : `${name}/${i}`,
    from,
    to,
    people: Math.max(FEWEST, Math.round((to - from) / apart)),
    cards: [cardsAt(from, top), cardsAt(to, top)],
    pace,
    race,
  };
}
