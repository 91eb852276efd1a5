import { sheets } from '#content/sheets';
import { skills } from '#content/skills/index';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import type { PlantName } from '#src/enums/ActionPlant';

const FIGHTS = 2000;
const names = Object.keys(skills) as PlantName[];

/** Whole fights without a screen, five random plants with skills against five, on one core. */
export function fightsPerSecond(): number {
  const random = seededRandom(1);
  const world = plainWorld({ tables: battleTables(sheets), kinds, random });
  const row = () =>
    Array.from({ length: 5 }, () => ({ name: names[Math.floor(random() * names.length)]!, cultivateLV: 5 }));
  const fight = (): void => {
    const battle = new Battle(world);
    battle.setRow(row(), true);
    battle.setRow(row(), false);
    new Fight(battle).start(() => {});
    battle.clock.finish();
  };
  for (let i = 0; i < FIGHTS / 4; i++) fight();
  const start = performance.now();
  for (let i = 0; i < FIGHTS; i++) fight();
  return (FIGHTS * 1000) / (performance.now() - start);
}
