/**
 * How often a plain player beats each boss: `npx tsx tools/balance/bosses.ts 40 0 boss_bwh`, with 40 rows against the normal
 * one (1 hard, 2 lunatic). The rows are built in ten rounds with cards of the level that the boss's place expects. 30 to 70
 * percent is the aim for the normal bosses. The last column says what their strength has to be multiplied with for half of
 * the fights, where strength can do that.
 */
import { bosses, expectedLevel } from '#content/battle/bosses/index';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { Adventure } from '#localserver/rivals/Adventure';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import type { BattleTables } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import type { Lineup } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { SkillTime } from '#src/enums/skill';

const [rows = '40', wanted = '0', ...names] = process.argv.slice(2);
const ROUNDS = 10;
const ANY_SCHOOL = 100;

const built = new Map<number, Lineup[]>();

/** What a plain player has after ten rounds, ready for the fight. */
function rowsOf(cardLevel: number): Lineup[] {
  const known = built.get(cardLevel);
  if (known) return known;
  const made = Array.from({ length: Number(rows) }, (_, seed) => {
    const run = new Adventure({ cards: allCards(cardLevel), finished: 60 }, seed + 1);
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

/** The tables with bosses that are so many times as strong. */
function tablesWith(times: number): BattleTables {
  const strong = (strength: string): string =>
    strength
      .split('|')
      .map((value) => Math.max(1, Math.round(Number(value) * times)))
      .join('|');
  const rows = sheets.Bossskill_Card_Level.map((row) => ({ ...row, attackhp8: strong(row.attackhp8) }));
  return battleTables({ ...sheets, Bossskill_Card_Level: rows });
}

/** A draw is half a victory: a copying boss ends most fights so. */
function winsOf(tables: BattleTables, left: Lineup, name: PlantName, cardLevel: number, seed: number): number {
  const run = { getRound: () => ROUNDS, costYgNum: { [ROUNDS]: ROUNDS } };
  const cards = { level: () => cardLevel };
  const world = plainWorld({ tables, kinds, random: seededRandom(seed) }, { run, cards });
  const battle = new Battle(world, { isBossLevel: true });
  battle.setRow(left, true);
  battle.setRow(bossLineup(name, { cultivateLV: 1, challengeBoss_condition: ANY_SCHOOL }), false);
  let wins = 0;
  new Fight(battle).start((result) => {
    wins = result === RoundResult.won ? 1 : result === RoundResult.drawn ? 0.5 : 0;
  });
  battle.clock.finish();
  return wins;
}

function shareOf(name: PlantName, cardLevel: number, times = 1): number {
  const tables = tablesWith(times);
  const lineups = rowsOf(cardLevel);
  return lineups.reduce((sum, row, seed) => sum + winsOf(tables, row, name, cardLevel, seed + 1), 0) / lineups.length;
}

/** Weaker bosses lose more often: the middle is found by halving. */
function evenStrength(name: PlantName, cardLevel: number): number {
  let [weak, strong] = [0.02, 8];
  for (let i = 0; i < 7; i++) {
    const middle = Math.sqrt(weak * strong);
    if (shareOf(name, cardLevel, middle) > 0.5) weak = middle;
    else strong = middle;
  }
  return Math.sqrt(weak * strong);
}

console.log('place level  wins  boss');
for (const { id, difficulty, place } of bosses) {
  const name = ActionPlant[id] as PlantName;
  if (difficulty !== Number(wanted) || (names.length > 0 && !names.includes(name))) continue;
  const cardLevel = expectedLevel(place, difficulty);
  const share = Math.round(100 * shareOf(name, cardLevel));
  const mark = share < 30 ? ' too strong' : share > 70 ? ' too weak' : '';
  const even = evenStrength(name, cardLevel).toFixed(2);
  console.log(
    `${String(place).padStart(5)} ${String(cardLevel).padStart(5)} ${`${share}%`.padStart(5)}  ${name}${mark} ×${even}`,
  );
}
process.exit(0);
