import type { Progress } from '#localserver/rivals/collection';

/** A player without a plan, after some time with the game. */
export interface Stage extends Progress {
  when: string;
  finished: number;
}

/** In the first runs a player has hardly more than at the beginning. */
const firstRuns = Array.from({ length: 10 }, (_, finished): Stage => {
  const grown = 2 * (finished - 1);
  return { when: `run ${finished + 1}`, finished, drawn: finished < 2 ? 0 : 1, levels: grown > 0 ? [[2, grown]] : [] };
});

export const stages: readonly Stage[] = [
  ...firstRuns,
  {
    when: 'week 1',
    finished: 21,
    drawn: 9,
    levels: [
      [3, 4],
      [2, 15],
    ],
  },
  {
    when: 'week 2',
    finished: 42,
    drawn: 12,
    levels: [
      [4, 1],
      [3, 5],
      [2, 20],
    ],
  },
  {
    when: 'week 5',
    finished: 105,
    drawn: 20,
    levels: [
      [5, 3],
      [4, 4],
      [3, 10],
      [2, 20],
    ],
  },
  {
    when: 'week 9',
    finished: 180,
    drawn: 26,
    levels: [
      [7, 3],
      [6, 3],
      [5, 4],
      [3, 15],
      [2, 15],
    ],
  },
];
