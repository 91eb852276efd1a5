import { expect, test } from 'vitest';
import type { Dying } from '#src/battle/units/dying';
import type { UnitRecord } from '#src/battle/units/records';
import { SkillTime } from '#src/enums/skill';
import { fight } from '#tests/kit/fight';

const unit = { apple: { baseData: { hp: 10, att: 3 } } };

test.each<[string, Dying, ownSide: boolean, string[]]>([
  ['seen', {}, false, ['TeamOneDie', 'KilledEnemy', 'done']],
  ['at once', { isAnimated: false }, false, ['done', 'KilledEnemy', 'TeamOneDie']],
  ['by its own side', {}, true, ['TeamOneDie', 'KilledByTeamMate', 'done']],
])('a death %s: who hears of it, in order', (_, options, isOwnSide, order) => {
  const world = fight({ left: [unit, unit], right: [unit] }).stand();
  const told: string[] = [];
  const { PlantEvent } = world.battle;
  world.battle.PlantEvent = function (event, ...more) {
    told.push(SkillTime[event.eventTime]);
    PlantEvent.call(this, event, ...more);
  };
  const killer = isOwnSide ? world.unit(1) : world.unit(0, false);
  world.battle.clock.run(world.unit(0).chuSi(killer, options), () => told.push('done'));
  world.run();
  expect(told).toEqual(order);
  expect(world.unit(0).getHp()).toBe(0);
});

const zombie = (hp: number): UnitRecord => ({ name: 'zombie', baseData: { hp, att: 1 } });

test('summoned units take the same place one after the other, as far as there is room, and are announced', () => {
  const world = fight({ left: [unit, unit, unit] }).stand();
  const heard = world.events();
  const came: number[] = [];
  world.battle.clock.run(world.unit(0).ZhaoHuan(1, [zombie(1), zombie(2), zombie(3)]), (units) =>
    came.push(...units!.map((each) => each.getHp())),
  );
  world.run();
  expect(came).toEqual([1, 2]);
  expect(world.board()).toBe('apple 10/3, zombie 2/1, zombie 1/1, apple 10/3, apple 10/3');
  expect(heard.filter(({ eventTime }) => eventTime === SkillTime.TeamOneBorn)).toHaveLength(2);
});

test('a summoner that is gone brings no units, and the fight doesn’t wait for it', () => {
  const world = fight({ left: [unit] }).stand();
  let isOver = false;
  world.battle.clock.run(world.unit(0).ZhaoHuan(0, [zombie(1)]), () => {
    isOver = true;
  });
  world.unit(0).destroy();
  world.run();
  expect([isOver, world.battle.left.buyedPlants.length]).toEqual([true, 1]);
});

test.each(['apple', 'luoshi'] as const)(
  'a gain that arrives too late doesn’t bring %s back, and lasts if it is for the run',
  (name) => {
    const world = fight({ left: [{ [name]: unit.apple }, unit], right: [unit] }).stand();
    const fallen = world.unit(0);
    world.battle.clock.run(fallen.chuSi(null));
    world.run();
    fallen.gain(4, 1);
    fallen.gain(2, 1, 'buffData');
    expect(world.board()).toBe('apple 10/3');
    world.battle.left.clearTempPlant();
    expect(world.board()).toBe(`${name} 12/4, apple 10/3`);
  },
);
