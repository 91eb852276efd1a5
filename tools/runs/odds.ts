/** Plays adventure runs with a plain strategy against the robots and prints how far they come: `npm run runs -- 200`. */
import { RoundResult } from '#src/enums/RoundResult';
import { Adventure, type Player } from './Adventure';
import { playRound } from './plainPlayer';

const RUNS = Number(process.argv[2] ?? 100);

const players: readonly Player[] = [
  { cardLevel: 1, finished: 0 },
  { cardLevel: 1, finished: 1 },
  { cardLevel: 2, finished: 2 },
  { cardLevel: 2, finished: 5 },
  { cardLevel: 5, finished: 20 },
  { cardLevel: 10, finished: 60 },
];

console.log('level  runs  wins  ten  share of rounds won, round by round');
for (const player of players) {
  const runs = Array.from({ length: RUNS }, (_, seed) => {
    const run = new Adventure(player, seed + 1);
    while (!run.isOver && run.results.length < 30) {
      playRound(run);
      run.fight();
    }
    run.battle.destroy();
    return run;
  });
  const wins = runs.reduce((sum, run) => sum + run.wins, 0) / RUNS;
  const ten = runs.filter((run) => run.wins >= 10).length / RUNS;
  const rounds = Array.from({ length: 14 }, (_, round) => {
    const played = runs.filter((run) => run.results.length > round);
    const won = played.filter((run) => run.results[round] === RoundResult.won).length;
    return played.length > 0 ? Math.round((100 * won) / played.length) : 0;
  });
  console.log(
    `${String(player.cardLevel).padStart(5)} ${String(player.finished).padStart(5)} ${wins.toFixed(1).padStart(5)} ` +
      `${Math.round(100 * ten)}%`.padStart(4) +
      `  ${rounds.join(' ')}`,
  );
}
