import { expect, test } from 'vitest';
import { kinds } from '#src/battle/plants/kinds';
import { BossPlant } from '#src/battle/units/BossPlant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { fight, type UnitSpec } from '#tests/kit/fight';

class Boss extends BossPlant {}

const stats = (hp: number, att: number) => ({ baseData: { hp, att } });

function bossFight(left: UnitSpec[]) {
  const world = fight({
    left,
    right: [{ xrqboss_hard: stats(50, 9) }, { apple: stats(3, 3) }],
    world: { kinds: { get: (id) => (id === ActionPlant.xrqboss_hard ? Boss : kinds.get(id)) } },
  }).stand();
  return { world, boss: world.unit(0, false) as Boss };
}

test('a boss strengthens its own row and weakens the other one, down to 1', () => {
  const { world, boss } = bossFight([{ apple: stats(4, 2) }, { apple: stats(9, 9) }]);
  world.battle.clock.run(boss.luncherQianChengSkill([2, 3, 4, 5]));
  world.run();
  expect([world.board(), world.board(false)]).toEqual(['apple 1/1, apple 4/5', 'xrqboss_hard 53/11, apple 6/5']);
});

test('a boss strikes the whole row, which may be empty', () => {
  const { world, boss } = bossFight([{ apple: stats(4, 2) }, { apple: stats(9, 9) }]);
  let times = 0;
  for (let i = 0; i < 3; i++) {
    world.battle.clock.run(boss.attackAll(5), () => times++);
    world.run();
  }
  expect([times, world.board()]).toEqual([3, '']);
});

test('a split boss comes back when the last of its row has fallen', () => {
  const { world, boss } = bossFight([]);
  boss.isSplit = true;
  boss.isDie = true;
  expect(boss.checkSplit()).toBeNull();
  world.unit(1, false).isDie = true;
  expect(boss.checkSplit()).toMatchObject([{ name: 'xrqboss', baseName: 'xrqboss_hard' }]);
  expect(boss.checkSplit()).toBeNull();
});
