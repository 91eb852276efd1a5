import { skills } from '#content/battle/skills/index';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import type { PlantName } from '#src/enums/ActionPlant';

const FIGHTS = 200;
const ROUNDS = 60;

const names = Object.keys(skills) as PlantName[];
const tables = battleTables(sheets);

/** Computes whole fights without a screen: five random plants with skills against five. */
function fights(): void {
  const random = seededRandom(1);
  const world = plainWorld({ tables, kinds, random });
  const row = () =>
    Array.from({ length: 5 }, () => ({ name: names[Math.floor(random() * names.length)]!, cultivateLV: 5 }));
  for (let i = 0; i < FIGHTS; i++) {
    const battle = new Battle(world);
    battle.setRow(row(), true);
    battle.setRow(row(), false);
    new Fight(battle).start(() => {});
    battle.clock.finish();
  }
}

/**
 * How many fights one core computes in a second. All rounds have the same fights, and the quickest one counts: other
 * work on the machine only ever adds to the time.
 */
export function fightsPerSecond(): number {
  let least = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    fights();
    least = Math.min(least, performance.now() - start);
  }
  return (FIGHTS * 1000) / least;
}
