/**
 * How often each school wins an adventure: `npm run schools -- 200 1` plays 200 of each row from seed 1 on, all cards at 5,
 * against the opponents of the game. Below stand players without a plan, what each school wins against the rows of the others,
 * and what rows win that have grown for ten rounds.
 */
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { plans } from '#localserver/rivals/styles';
import { PlantCategories } from '#src/enums/team';
import { inProcess } from '../runs/inProcess';
import { contest } from './contest';
import { type Played, players } from './players';

const [runs = '100', first = '1', task] = process.argv.slice(2);

const schools: readonly [name: string, school: PlantCategories][] = [
  ['fruits', PlantCategories.Guo],
  ['shells', PlantCategories.Ke],
  ['vegetables', PlantCategories.Cai],
  ['ghosts', PlantCategories.Ghost],
  ['flowers', PlantCategories.Flower],
];
const phases = ['early', 'middle', 'late'];

const percent = (part: number, whole = 1): string => `${Math.round((100 * part) / whole)} %`;

const ask = <T>(task: string): Promise<T> => inProcess(fileURLToPath(import.meta.url), runs, first, task);

async function playAll(): Promise<Played[]> {
  const played: Played[] = [];
  const waiting = [...players.keys()];
  const work = async (): Promise<void> => {
    for (let i = waiting.shift(); i !== undefined; i = waiting.shift()) played[i] = await ask<Played>(String(i));
  };
  await Promise.all(Array.from({ length: availableParallelism() }, work));
  return played;
}

/** Percentages of fights won against rows of the `other` school, phase by phase. */
const against = ({ fought }: Played, other: PlantCategories): string =>
  phases
    .map((_, phase) => {
      const { fights, won } = fought.find((one) => one.school === other && one.phase === phase) ?? {
        fights: 0,
        won: 0,
      };
      return fights > 0 ? Math.round((100 * won) / fights) : '-';
    })
    .join('/');

function tell(played: readonly Played[], grown: readonly number[]): void {
  const rowsOf = <T>(list: readonly T[], school: PlantCategories): T[] =>
    list.filter((_, i) => plans[i]?.school === school);
  const better = schools.map(([, school]) => rowsOf(played, school).reduce((a, b) => (b.full > a.full ? b : a)));
  for (const [i, [name]] of schools.entries()) console.log(`${name}: ${percent(better[i]!.full, Number(runs))}`);
  for (const [i, { name }] of players.entries())
    if (!plans[i]) console.log(`${name}: ${percent(played[i]!.full, Number(runs))}`);

  console.log(`\nfights that these rows win against those of each other school, in percent: ${phases.join('/')}`);
  for (const [i, [name, school]] of schools.entries()) {
    const others = schools.filter(([, other]) => other !== school);
    console.log(`${name}: ${others.map(([other, of]) => `${other} ${against(better[i]!, of)}`).join(', ')}`);
  }
  console.log('\nfights won against the other schools after ten rounds, by both rows');
  for (const [name, school] of schools) {
    const rows = rowsOf(grown, school);
    const all = rows.reduce((sum, won) => sum + won, 0);
    console.log(`${name}: ${percent(all, rows.length)} (${rows.map((won) => percent(won)).join(', ')})`);
  }
}

if (task) {
  const result = task === 'contest' ? contest(Number(first)) : players[Number(task)]!.play(Number(runs), Number(first));
  process.send!(result, () => process.exit());
} else {
  const [played, grown] = await Promise.all([playAll(), ask<number[]>('contest')]);
  tell(played, grown);
}
