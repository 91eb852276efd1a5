/**
 * How often a simple player beats each boss. `npx tsx tools/balance/bosses.ts 40 0 boss_bwh` sends 40 rows against the normal
 * one (1: hard, 2: lunatic). The rows are built in ten rounds, with cards of the level that the boss's place expects. The
 * aim for normal bosses is 30 to 70 percent. The last column is the factor for the boss's strength at which half of the
 * fights would be won, if strength alone can do that.
 *
 * `--play` plays the levels by the rules of the boss challenge, with its rich shop and ten lives, and prints in how many
 * rounds they are won. The aim is 70 to 100 percent, for lunatic ones 35 to 85. `--school 2` uses plants of that school
 * only, against the boss that waits for it.
 */
import { parseArgs } from 'node:util';
import { bosses, expectedLevel } from '#content/battle/bosses/index';
import { plants } from '#content/battle/plants';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { allCards, type Cards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { RobotAdventure } from '#localserver/rivals/RobotAdventure';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import type { BattleTables } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import type { Lineup } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { ANY_SCHOOL, type PlantCategories } from '#src/enums/team';
import { PlantRareType } from '#src/tables/rows/rarities';
import { BossRun } from './BossRun';
import { evenStrength, multiply, shareOf } from './strength';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { play: { type: 'boolean', default: false }, school: { type: 'string' } },
});
const [rows = '40', wanted = '0', ...names] = positionals;
const ROUNDS = 10;
/** Plants of one school that players usually have. The game lets them in with fewer, which is harder. */
const USUAL_TEAM = 8;

const built = new Map<number, Lineup[]>();

/** The rows that plain players have built after ten rounds, ready for the fight. */
function rowsOf(cardLevel: number): Lineup[] {
  const known = built.get(cardLevel);
  if (known) return known;
  const made = Array.from({ length: Number(rows) }, (_, seed) => {
    const run = new RobotAdventure({ cards: allCards(cardLevel), finished: 60 }, seed + 1);
    for (let round = 1; round < ROUNDS; round++) {
      playRound(run);
      run.fight();
    }
    playRound(run);
    run.battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    run.settle();
    const row = run.battle.left.buyedPlants.map((unit) => unit?.getSaveData() ?? null);
    run.battle.destroy();
    return row;
  });
  built.set(cardLevel, made);
  return made;
}

/** The game's tables with bosses that are `times` as strong. */
function tablesWith(times: number): BattleTables {
  const rows = sheets.Bossskill_Card_Level.map((row) => ({ ...row, attackhp8: multiply(row.attackhp8, times) }));
  return battleTables({ ...sheets, Bossskill_Card_Level: rows });
}

/** Most fights against a boss that copies the row end in a draw. */
function winsOf(tables: BattleTables, left: Lineup, name: PlantName, cardLevel: number, seed: number): number {
  const run = { getRound: () => ROUNDS, costYgNum: { [ROUNDS]: ROUNDS } };
  const cards = { level: () => cardLevel };
  const world = plainWorld({ tables, kinds, random: seededRandom(seed) }, { run, cards });
  const battle = new Battle(world, { isBossLevel: true });
  battle.setRow(left, true);
  battle.setRow(bossLineup(name, { cultivateLV: 1, challengeBoss_condition: ANY_SCHOOL }), false);
  let wins = 0;
  new Fight(battle).start((result) => {
    wins = shareOf(result);
  });
  battle.clock.finish();
  return wins;
}

function shareWon(name: PlantName, cardLevel: number, times = 1): number {
  const tables = tablesWith(times);
  const lineups = rowsOf(cardLevel);
  return lineups.reduce((sum, row, seed) => sum + winsOf(tables, row, name, cardLevel, seed + 1), 0) / lineups.length;
}

/** The school's ordinary plants, and rarer ones until the team has its usual size. */
function cardsOf(level: number, school: PlantCategories | undefined): Cards {
  if (school === undefined) return allCards(level);
  const members = plants.filter((plant) => plant.school === school && plant.from === 'tree');
  const ordinary = members.filter(({ quality }) => quality === PlantRareType.ordinary);
  const team = members.toSorted((a, b) => a.quality - b.quality).slice(0, Math.max(USUAL_TEAM, ordinary.length));
  return new Map(team.map(({ id }) => [id, level]));
}

/** How often a level is won, and after how many rounds. */
function played(id: ActionPlant, level: number): string {
  const school = values.school === undefined ? undefined : (Number(values.school) as PlantCategories);
  const cards = cardsOf(level, school);
  const runs = Array.from({ length: Number(rows) }, (_, seed) =>
    new BossRun(cards, id, school ?? ANY_SCHOOL, seed + 1).play(),
  );
  const won = runs.filter((rounds) => rounds > 0);
  const average = won.reduce((sum, rounds) => sum + rounds, 0) / won.length;
  return `${Math.round((100 * won.length) / runs.length)}% in ${average.toFixed(1)} rounds`;
}

console.log('place level  wins  boss');
for (const { id, difficulty, place } of bosses) {
  const name = ActionPlant[id] as PlantName;
  if (difficulty !== Number(wanted) || (names.length > 0 && !names.includes(name))) continue;
  const cardLevel = expectedLevel(place, difficulty);
  if (values.play) {
    console.log(`${String(place).padStart(5)} ${String(cardLevel).padStart(5)}  ${played(id, cardLevel)}  ${name}`);
    continue;
  }
  const share = Math.round(100 * shareWon(name, cardLevel));
  const mark = share < 30 ? ' too strong' : share > 70 ? ' too weak' : '';
  const even = evenStrength(0.02, 7, (times) => shareWon(name, cardLevel, times) > 0.5).toFixed(2);
  console.log(
    `${String(place).padStart(5)} ${String(cardLevel).padStart(5)} ${`${share}%`.padStart(5)}  ${name}${mark} ×${even}`,
  );
}
process.exit(0);
