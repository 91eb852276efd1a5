/**
 * Plays whole adventures in the whole game with random taps: `npx tsx tools/runs/taps.ts 200 7` plays 200 of seed 7. With a
 * third number, so many of a hundred replies of the server are lost.
 */
import { allPrefabs } from './allPrefabs';
import { PlayedGame } from './PlayedGame';
import { Tapper } from './tapper';

const [runs = '20', seed = '1', lost = '0'] = process.argv.slice(2);

const game = new PlayedGame(Number(seed), Number(lost));
const log = console.log;
for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) console[method] = () => {};
const tapper = new Tapper(game, Number(seed));
try {
  await game.start(allPrefabs);
  for (let done = 0; done < Number(runs); done++) {
    await tapper.play(done + 1);
    log(`${done + 1} runs, ${tapper.rounds} rounds`);
  }
} finally {
  await game.end();
}
