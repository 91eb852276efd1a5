import { expect, test } from 'vitest';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const stats = (hp: number, att = 1) => ({ baseData: { hp, att } });

test('a shell breaks once, and comes back in silence before each preparation', () => {
  const world = fight({ left: [{ nut: stats(5) }, 'nut'], right: ['apple'] }).stand();
  const nut = world.unit(0);
  withNumbers(world.unit(1), { att: 1, hp: 1 });
  nut.skillAttPlantTemp(world.unit(0, false), -3);
  nut.skillAttPlantTemp(world.unit(0, false), -3);
  world.run();
  expect([nut.getHp(), nut.isHaveGuoKeBuff()]).toEqual([2, false]);
  const heard = world.prepare().events();
  world.tell({ eventTime: SkillTime.BeginBeiZhan });
  expect([nut.isHaveGuoKeBuff(), heard.length]).toEqual([true, 1]);
});

test('nut grows when a team-mate loses its shell in a fight', () => {
  const world = fight({ left: [{ nut: stats(5) }, 'apple'] }).prepare();
  withNumbers(world.unit(0), { att: 2, hp: 1 });
  const breakShell = () => {
    world.unit(1).addGuoKeBuff();
    world.unit(1).removeGuoKeBuff();
    world.run();
  };
  breakShell();
  expect(world.board()).toContain('nut 5/1');
  world.stand();
  breakShell();
  expect(world.board()).toContain('nut 6/3');
});

test.each([
  [{ percent: 20, most: 8 }, 3, 1],
  [{ percent: 20, most: 8 }, 50, 8],
  [{ percent: 50, most: 8 }, 11, 5],
])('pineapple %o throws back of %i', (numbers, blocked, thrown) => {
  const world = fight({ left: ['pineapple'], right: [{ apple: stats(20) }] }).stand();
  withNumbers(world.unit(0), numbers, 2);
  world.unit(0).skillAttPlantTemp(world.unit(0, false), -blocked);
  world.run();
  expect(world.unit(0, false).getHp()).toBe(20 - thrown);
});

test('longan hands out shells, first to those without one, so often in a fight', () => {
  const left: UnitSpec[] = ['longan', { guazi: stats(3) }, { guazi: stats(3) }, { apple: stats(3) }];
  const world = fight({ left }).stand();
  withNumbers(world.unit(0), { count: 1, hp: 2, att: 1, times: 1 });
  const bare = world.unit(2);
  world.unit(1).addGuoKeBuff();
  bare.removeGuoKeBuff(0, { tells: false });
  for (let i = 0; i < 2; i++) {
    world.unit(0).removeGuoKeBuff();
    world.run();
    world.unit(0).addGuoKeBuff();
  }
  expect(bare.isHaveGuoKeBuff()).toBe(true);
  expect(world.board()).toContain('guazi 3/1, guazi 5/2, apple 3/1');
});

test('chestnut comes back once, weaker, with a shell and its copies', () => {
  const world = fight({ left: ['apple', { chestnut: { ...stats(10, 5), eatNum: 2 } }] }).stand();
  withNumbers(world.unit(1), { percent: 50 }, 25);
  world.battle.clock.run(world.unit(1).chuSi(null));
  world.run();
  const back = world.unit(1);
  expect([back.getHp(), back.getAtt(), back.getEatSelfNum(), back.isHaveGuoKeBuff()]).toEqual([3, 3, 2, true]);
  world.battle.clock.run(back.chuSi(null));
  world.run();
  expect(world.board()).toBe('apple 2/2');
});
