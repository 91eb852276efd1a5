import { Adventure } from '#localserver/rivals/Adventure';
import { teamOf } from '#localserver/rivals/collection';
import { nextRung, styleOf } from '#localserver/rivals/contenders';
import { playRound } from '#localserver/rivals/plainPlayer';
import { playByPlan, teamFor } from '#localserver/rivals/planner';
import { plans } from '#localserver/rivals/styles';
import type { PlantCategories } from '#src/enums/team';
import { shareOf } from '../balance/strength';
import { stages } from '../runs/stages';

/** Level of all cards of a player with a plan. */
export const LEVEL = 5;
const FINISHED = 50;
const GOAL = 10;
/** Runs that last longer are ended after this many rounds. */
const MOST_ROUNDS = 30;
/** Last rounds of a run's first and second phase; all later rounds belong to the third. */
const PHASES = [4, 8];
export const phaseOf = (round: number): number => PHASES.filter((end) => round > end).length;

/** Stages of players without a plan, who buy what looks strong. */
const weeks = stages.filter(({ when }) => ['week 1', 'week 2', 'week 5'].includes(when));

/** Fights against rows of one school in one phase of a run. */
export interface Fought {
  school: PlantCategories;
  phase: number;
  fights: number;
  won: number;
}

export interface Played {
  runs: number;
  /** Runs with ten victories. */
  full: number;
  fought: Fought[];
}

/** Plays the runs one after the other, since the end of a run decides which opponents the next one meets. */
function play(
  runs: number,
  first: number,
  begin: (seed: number, rung: number) => Adventure,
  prepare: (run: Adventure) => void,
) {
  const played: Played = { runs, full: 0, fought: [] };
  let rung = 0;
  for (let seed = first; seed < first + runs; seed++) {
    const run = begin(seed, rung);
    while (!run.isOver && run.results.length < MOST_ROUNDS) {
      prepare(run);
      run.fight();
    }
    const isFull = run.wins >= GOAL;
    if (isFull) played.full++;
    rung = nextRung(rung, isFull);
    for (const [i, contender] of run.met.entries()) {
      const school = contender && styleOf(contender.rival).school;
      if (!school) continue;
      const phase = phaseOf(i + 1);
      let sum = played.fought.find((one) => one.school === school && one.phase === phase);
      if (!sum) played.fought.push((sum = { school, phase, fights: 0, won: 0 }));
      sum.fights++;
      sum.won += shareOf(run.results[i]!);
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
          (seed, rung) => new Adventure({ cards, finished: FINISHED, rung }, seed),
          (run) => playByPlan(run, wish),
        ),
    };
  }),
  ...weeks.map(({ finished, when, ...progress }) => ({
    name: `without a plan, ${when}`,
    play: (runs: number, first: number) =>
      play(
        runs,
        first,
        (seed, rung) => new Adventure({ cards: teamOf(progress, seed), finished, rung }, seed),
        playRound,
      ),
  })),
];
