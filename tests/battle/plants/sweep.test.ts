import { expect, test } from 'vitest';
import { skills } from '#content/skills/index';
import { seededRandom } from '#engine';
import type { PlantName } from '#src/enums/ActionPlant';
import { fight, type UnitSpec } from '#tests/kit/fight';

const names = Object.keys(skills) as PlantName[];

test('every plant fights: random rows of all kinds end without a fault', () => {
  const random = seededRandom(11);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const row = (): UnitSpec[] =>
    Array.from({ length: 5 }, () => ({ [pick(names)]: { cultivateLV: pick([1, 6, 16]), eatNum: pick([0, 3]) } }));
  for (let seed = 1; seed <= 300; seed++) {
    const world = fight({ left: row(), right: row(), seed });
    world.play();
    expect(world.battle.isActionBegin()).toBe(false);
    const own = world.battle.left.buyedPlants.filter((unit) => unit && !unit.isClone());
    world.battle.left.clearTempPlant();
    expect(world.battle.left.buyedPlants.filter((unit) => unit !== null)).toEqual(own);
    expect(own.some((unit) => unit!.isDie)).toBe(false);
  }
});
