/**
 * How many of 100 simple players reach each boss of the tower, and how many beat it. The command
 * `npx tsx tools/balance/tower.ts 40 3 6 9` climbs 40 times with cards of the levels 3, 6 and 9, without a helper and with
 * the recommended one. `... 40 fit` prints the factor that brings the strength of each boss to its aim.
 *
 * The aims: players who have just opened the tower have cards of level 3, and are to beat the first boss on their first day
 * and the third in their first week. Each further boss asks for one or two levels more, and the last one falls to level 16
 * in every second climb.
 */
import { perLevel } from '#content/battle/levels';
import { CANDIDATES } from '#content/modes/tower/floors';
import { towerBosses } from '#content/modes/tower/units';
import { Climb } from '#localserver/rivals/Climb';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { evenStrength, multiply } from './strength';

const [climbs = '40', ...asked] = process.argv.slice(2);
/** Card levels at which every second climb is to beat the boss, for each big level. */
const aims = [3, 4, 5, 6, 8, 9, 11, 12, 14, 16];

interface Share {
  reached: number;
  won: number;
}

interface Trial {
  level: number;
  boss: number;
  helper?: number | null;
  cards: number;
  /** How many times as strong the boss is. */
  bossTimes?: number;
}

/** Multiplies the boss's strength in the table, until the returned function restores it. */
function strengthen(boss: number, times: number): () => void {
  const { card } = new Climb({ cards: allCards(1) }, { level: 1 }, 1).battle.world.tables.tower(boss)!;
  const before = { ...card };
  Object.assign(
    card,
    perLevel('attackhp', (level) => multiply(card[`attackhp${level}`], times)),
  );
  return () => Object.assign(card, before);
}

function share({ bossTimes = 1, cards, ...plan }: Trial, count = Number(climbs)): Share {
  const sum = { reached: 0, won: 0 };
  const restore = strengthen(plan.boss, bossTimes);
  for (let seed = 1; seed <= count; seed++) {
    const climb = new Climb({ cards: allCards(cards), finished: 60 }, plan, seed);
    let hasReached = false;
    while (!climb.isOver) {
      hasReached ||= climb.floor === 9;
      playRound(climb);
      climb.fight();
    }
    if (hasReached) sum.reached++;
    if (climb.floor === 10) sum.won++;
    climb.battle.destroy();
  }
  restore();
  return { reached: Math.round((100 * sum.reached) / count), won: Math.round((100 * sum.won) / count) };
}

/** Finds the factor for the boss's strength at which the aimed share of climbs beats it. */
function strengthFor(level: number, boss: number): string {
  const cards = aims[level - 1]!;
  const { reached } = share({ level, boss, cards });
  const goal = level === 1 ? 65 : 50;
  const even = evenStrength(0.05, 6, (bossTimes) => share({ level, boss, cards, bossTimes }).won > goal);
  return `reached by ${reached}% at ${cards}, ×${even.toFixed(2)}`;
}

for (const [i, [name, { helper }]] of Object.entries(towerBosses).entries()) {
  const level = Math.floor(i / CANDIDATES) + 1;
  const boss = ActionPlant[name as PlantName];
  const told = `${String(level).padStart(2)} ${name.padEnd(26)}`;
  if (asked[0] === 'fit') {
    if (!asked[1] || asked.includes(String(level))) console.log(told, strengthFor(level, boss));
    continue;
  }
  const cardLevels = asked.length > 0 ? asked.map(Number) : [aims[level - 1]!];
  const shares = cardLevels.map((cards) => {
    const alone = share({ level, boss, cards });
    const helped = share({ level, boss, cards, helper: ActionPlant[helper as PlantName] });
    return `${cards}: ${alone.reached}/${alone.won} ${helped.reached}/${helped.won}`;
  });
  console.log(told, shares.join('   '));
}
process.exit(0);
