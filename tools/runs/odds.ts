/**
 * Plays adventure runs with a plain strategy and prints how far they come: `npm run runs -- 200`. The last columns say how
 * many rounds of a hundred are won against robots alone, where all are easy, ordinary or hard.
 */

import { Adventure } from '#localserver/rivals/Adventure';
import { teamOf } from '#localserver/rivals/collection';
import { nextRung } from '#localserver/rivals/contenders';
import { playRound } from '#localserver/rivals/plainPlayer';
import { RoundResult } from '#src/enums/RoundResult';
import { RobotMode } from '#src/enums/run';
import { goalOf } from '#src/player/runs/adventureRules';
import { type Stage, stages } from './stages';

const RUNS = Number(process.argv[2] ?? 100);
const MOST_ROUNDS = 30;
const ROUNDS_SHOWN = 12;

const percent = (part: number, whole: number): number => (whole > 0 ? Math.round((100 * part) / whole) : 0);

/**
 * Plays the runs one after the other, since the end of a run decides which opponents the next one meets. Returns the
 * results of each run's rounds.
 */
function play(stage: Stage, mode?: number): RoundResult[][] {
  const { finished, ...progress } = stage;
  let rung = 0;
  return Array.from({ length: RUNS }, (_, seed) => {
    const run = new Adventure({ cards: teamOf(progress, seed + 1), finished, mode, rung }, seed + 1);
    while (!run.isOver && run.results.length < MOST_ROUNDS) {
      playRound(run);
      run.fight();
    }
    run.battle.destroy();
    rung = nextRung(rung, run.wins >= goalOf(finished));
    return run.results;
  });
}

const won = (results: readonly RoundResult[]): number => results.filter((one) => one === RoundResult.won).length;
const lost = (results: readonly RoundResult[]): number => results.filter((one) => one === RoundResult.lost).length;

console.log('when     wins  lost  goal  easy / ordinary / hard  share of rounds won, round by round');
for (const stage of stages) {
  const runs = play(stage);
  const rounds = Array.from({ length: ROUNDS_SHOWN }, (_, round) => {
    const played = runs.filter((results) => results.length > round);
    return percent(won(played.map((results) => results[round]!)), played.length);
  });
  const moods = [RobotMode.easy, RobotMode.ordinary, RobotMode.hard].map((mode) => {
    const all = play(stage, mode).flat();
    return percent(won(all), all.length);
  });
  const all = runs.flat();
  const cells = [
    stage.when.padEnd(7),
    (won(all) / RUNS).toFixed(1).padStart(5),
    (lost(all) / RUNS).toFixed(1).padStart(5),
    `${percent(runs.filter((results) => won(results) >= goalOf(stage.finished)).length, RUNS)}%`.padStart(5),
    moods
      .map((share) => String(share).padStart(3))
      .join(' / ')
      .padEnd(23),
    rounds.join(' '),
  ];
  console.log(cells.join(' '));
}
