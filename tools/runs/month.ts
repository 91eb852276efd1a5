/**
 * A month in the life of three players, on the real local server and with the whole game but its screens:
 * `npx tsx tools/runs/month.ts 30 1` lives 30 days with seed 1. Prints for each day what came and went, and at the end which
 * of the aims for the game's content hold, and whether everything that was earned has arrived.
 */
import { fileURLToPath } from 'node:url';
import { seededRandom } from '#engine';
import { allPrefabs } from './allPrefabs';
import { inProcess } from './inProcess';
import { aimsOf, tellAims } from './month/aims';
import { type HabitName, habits } from './month/habits';
import { Life, type Month } from './month/Life';
import { tell } from './month/tell';

const [days = '30', seed = '1', habit] = process.argv.slice(2);

const lifeOf = (name: HabitName): Promise<Month> => inProcess(fileURLToPath(import.meta.url), days, seed, name);

if (habit) {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) console[method] = () => {};
  Math.random = seededRandom(Number(seed));
  const month = await new Life(habits[habit as HabitName], Number(seed), allPrefabs).live(Number(days));
  process.send!(month, () => process.exit());
} else {
  const [plain, paying, rare] = await Promise.all([lifeOf('plain'), lifeOf('paying'), lifeOf('rare')]);
  for (const month of [plain, paying, rare]) tell(month);
  tellAims(aimsOf({ plain, paying, rare }));
}
