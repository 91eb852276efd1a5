import { Adventure } from '#localserver/rivals/Adventure';
import { type Progress, teamOf } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { playByPlan, teamFor } from '#localserver/rivals/planner';
import { plans, styles } from '#localserver/rivals/styles';
import { RoundResult } from '#src/enums/RoundResult';
import type { PlantCategories } from '#src/enums/team';

/** Of the cards of a player with a plan. */
export const LEVEL = 5;
const FINISHED = 50;
const GOAL = 10;
/** Nobody plays for ever. */
const MOST_ROUNDS = 30;
/** The first rounds, those in the middle, and all later ones. */
const PHASES = [4, 8];
export const phaseOf = (round: number): number => PHASES.filter((end) => round > end).length;

/** Cards of players who buy what looks strong, and their finished runs. */
const weeks: readonly (Progress & { week: number; finished: number })[] = [
  {
    week: 1,
    finished: 21,
    drawn: 9,
    levels: [
      [3, 4],
      [2, 15],
    ],
  },
  {
    week: 2,
    finished: 42,
    drawn: 12,
    levels: [
      [4, 1],
      [3, 5],
      [2, 20],
    ],
  },
  {
    week: 5,
    finished: 105,
    drawn: 20,
    levels: [
      [5, 3],
      [4, 4],
      [3, 10],
      [2, 20],
    ],
  },
];

/** Fights against rows of one school in one phase of a run. */
export interface Fought {
  school: PlantCategories;
  phase: number;
  fights: number;
  won: number;
}

export interface Played {
  runs: number;
  /** Those with ten victories. */
  full: number;
  fought: Fought[];
}

function play(runs: number, first: number, begin: (seed: number) => Adventure, prepare: (run: Adventure) => void) {
  const played: Played = { runs, full: 0, fought: [] };
  for (let seed = first; seed < first + runs; seed++) {
    const run = begin(seed);
    while (!run.isOver && run.results.length < MOST_ROUNDS) {
      prepare(run);
      run.fight();
    }
    if (run.wins >= GOAL) played.full++;
    for (const [i, contender] of run.met.entries()) {
      const school = contender && styles[contender.style]!.school;
      if (!school) continue;
      const phase = phaseOf(i + 1);
      let sum = played.fought.find((one) => one.school === school && one.phase === phase);
      if (!sum) played.fought.push((sum = { school, phase, fights: 0, won: 0 }));
      sum.fights++;
      if (run.results[i] === RoundResult.won) sum.won++;
    }
    run.battle.destroy();
  }
  return played;
}

/** Everybody whose runs are counted: two rows by plan for each school, and players without one. */
export const players: readonly { name: string; play(runs: number, first: number): Played }[] = [
  ...plans.map(({ wish }, i) => {
    const cards = teamFor(wish, LEVEL);
    return {
      name: `plan ${i}`,
      play: (runs: number, first: number) =>
        play(
          runs,
          first,
          (seed) => new Adventure({ cards, finished: FINISHED }, seed),
          (run) => playByPlan(run, wish),
        ),
    };
  }),
  ...weeks.map(({ finished, week, ...progress }) => ({
    name: `without a plan, week ${week}`,
    play: (runs: number, first: number) =>
      play(runs, first, (seed) => new Adventure({ cards: teamOf(progress, seed), finished }, seed), playRound),
  })),
];
