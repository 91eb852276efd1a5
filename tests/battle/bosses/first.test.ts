import { expect, test } from 'vitest';
import type { yangcongboss } from '#src/battle/bosses/yangcongboss';
import type { BattleEvent } from '#src/battle/core/events';
import { SkillTime } from '#src/enums/skill';
import { ANY_SCHOOL } from '#src/enums/team';
import { type UnitSpec, withNumbers } from '#tests/kit/fight';
import { apple, apples, shelled, stage, strengthOf } from './level';

test('an onion boss gains attack with every hit, and in its hard form health, too', () => {
  for (const name of ['yangcongboss', 'yangcongboss_hard'] as const) {
    const { boss, hurt } = stage(name, apples(1));
    const { att, hp } = (boss as yangcongboss).s;
    expect(hp > 0).toBe(name === 'yangcongboss_hard');
    const before = strengthOf(boss);
    for (let i = 0; i < 3; i++) hurt();
    expect(strengthOf(boss)).toEqual([before[0]! + 3 * att, before[1]! + 3 * hp - 3]);
  }
});

test('a cactus boss strikes the row when it is hit and when it dies, its hardest form also as the fight begins', () => {
  const usual = stage('xrqboss', apples(2), { opening: 0, harm: 2, roll: 4 });
  usual.begin();
  expect(usual.row()).toEqual([9, 9]);
  usual.hurt();
  expect(usual.row()).toEqual([7, 7]);
  usual.battle.clock.run(usual.boss.chuSi(null));
  usual.run();
  expect(usual.row()).toEqual([3, 3]);
  const worst = stage('xrqboss_lunatic', apples(2), { opening: 3, harm: 2, roll: 4 });
  worst.begin();
  worst.hurt();
  expect(worst.row()).toEqual([4, 4]);
});

test('a poisonous boss kills with one blow and leaves peppers, which come back once', () => {
  const world = stage('boss_dlj_lunatic', [apple(5000), apple(5000)], { att: 6, hp: 4 });
  world.blows();
  expect(world.row()).toEqual([0, 5000]);
  world.battle.clock.run(world.boss.chuSi(null));
  world.run();
  const peppers = world.battle.getAlivePlants(false);
  expect(
    peppers.map((unit) => [unit.name, ...strengthOf(unit), unit.isHaveGuoKeBuff(), unit.isHaveZhongDuBuff()]),
  ).toEqual(Array.from({ length: 5 }, () => ['pepper', 6, 4, true, true]));
  for (const board of ['pepper 1/6', '']) {
    for (const unit of world.battle.getAlivePlants(false).slice(1)) unit.isDie = true;
    const [last] = world.battle.getAlivePlants(false);
    world.battle.clock.run(last!.chuSi(null));
    world.run();
    expect(world.board(false)).toBe(board);
  }
});

test('a boss comes back at full strength when its last zombie has fallen, as often as its numbers say', () => {
  for (let fights = 0; fights < 2; fights++) {
    const world = stage('boss_danangua_hard', apples(1), { zombies: 3, att: 2, hp: 5, times: 2 });
    const { battle, boss } = world;
    world.begin();
    const full = `boss_danangua_hard ${boss.getHp()}/${boss.getAtt()}`;
    const seen: string[] = [];
    while (world.board(false)) {
      const [front] = battle.getAlivePlants(false);
      if (front!.isBoss) {
        expect([front!.x, front!.challengeBoss_condition]).toEqual([339, ANY_SCHOOL]);
        if (front !== boss) withNumbers(front!, { zombies: 3, att: 2, hp: 5, times: 2 });
      }
      seen.push(world.board(false));
      battle.clock.run(front!.chuSi(null));
      world.run();
    }
    const followers = [3, 2, 1].map((count) => Array.from({ length: count }, () => 'boss_zombie 5/2').join(', '));
    expect(seen).toEqual([0, 1, 2].flatMap(() => [full, ...followers]));
  }
});

test('a copying boss is replaced by a copy of the player’s row if that is full', () => {
  const four = stage('copyboss', apples(4));
  four.tell({ eventTime: SkillTime.GameBeginPre, param: [2] }, false);
  expect(four.board(false)).toMatch(/^copyboss/);
  const row: UnitSpec[] = [apple(7, 3), { nut: { buffData: { hp: 8, att: 2 } } }, 'potato', 'corn', 'xrq'];
  const five = stage('copyboss', row);
  const [summoned] = five.battle.left.buyedPlants;
  summoned!._isClone = true;
  const before = five.board();
  five.tell({ eventTime: SkillTime.GameBeginPre, param: [2] }, false);
  expect(five.board(false)).toBe(before);
});

test('a copy lacks the shield of its original, and what talents have given it for the run', () => {
  const lasting = { baseOtherData: { hp: 50, att: 50 }, protectHP_forever: 7, hurtSubPercent: 10 };
  const gains = { buffData: { hp: 8, att: 2 }, isHaveGuoKe: true };
  const world = stage('copyboss', [{ apple: { ...lasting, ...gains } }, ...apples(4)]);
  const { att, hp } = world.unit(0).getPlatData().basicData;
  world.tell({ eventTime: SkillTime.GameBeginPre, param: [2] }, false);
  const [copy] = world.battle.getAlivePlants(false);
  expect([...strengthOf(copy!), copy!.isHaveGuoKeBuff()]).toEqual([att + 2, hp + 8, true]);
  expect([copy!.getProtectHP(), copy!.getSelfHurtSubPercent()]).toEqual([0, 0]);
});

test('all seeds of a volley hit the only unit left, and count as one hit', () => {
  const world = stage('lianpengboss', [apple(30)], { harm: 4, percent: 0 });
  (world.boss as unknown as { lp_cnt: number }).lp_cnt = 3;
  const heard = world.events();
  world.begin();
  expect(world.row()).toEqual([18]);
  expect(heard.filter(({ eventTime }) => eventTime === SkillTime.SelfHunt)).toHaveLength(1);
});

test.each([
  [30, 'apple 3/1, apple 1/0, apple 1/0'],
  [70, 'apple 7/3, apple 2/0, apple 1/0'],
])(
  'a volley of the hardest form first cuts the row to %i percent of its strength, but kills nobody',
  (percent, left) => {
    const world = stage('lianpengboss_lunatic', [apple(10, 5), apple(3), apple(1)], { harm: 0, percent });
    world.begin();
    expect(world.board()).toBe(left);
  },
);

test('fire breaks a shell; the burning that follows hurts through a new one', () => {
  const world = stage('boss_pitaya', [apple(20, 1, shelled), apple(20)], { harm: 5, burn: 2 });
  world.begin();
  expect(world.row()).toEqual([20, 15]);
  world.unit(0).addGuoKeBuff();
  world.tell({ eventTime: SkillTime.AttackOver, plant: world.boss } as BattleEvent, false);
  expect(world.row()).toEqual([18, 13]);
});

test('a boss in armour loses at most a fixed amount of health to each hit', () => {
  const world = stage('jqhboss', [apple(500, 12)], { most: 5 });
  const hp = world.boss.getHp();
  world.blows();
  expect(world.boss.getHp()).toBe(hp - 5);
  world.hurt(40);
  expect(world.boss.getHp()).toBe(hp - 10);
});

test('a witch turns the foremost units into zombies, one after the other', () => {
  const world = stage('boss_bah', [apple(500), apple(500), apple(500)], { hits: 2, victims: 1, att: 3, hp: 400 });
  world.begin();
  world.blows(2);
  expect(world.board()).toMatch(/^zombie4 400\/3, apple 500/);
  world.blows(2);
  expect(world.board().match(/zombie4/g)).toHaveLength(2);
});

test.each(['boss_blockMG', 'boss_bwh', 'baleboss'] as const)('%s destroys a row with a gap', (name) => {
  const world = stage(name, [apple(900, 1, shelled), ...apples(3)], {});
  world.begin();
  expect(world.board()).toBe('');
});

test('a queen that kills a unit strikes the whole row, and the fallen come back as zombies', () => {
  const world = stage('boss_blockMG', [apple(1), apple(30), apple(4), apple(4, 1, shelled), apple(30)], {
    harm: 5,
    strength: 100,
    hits: 0,
  });
  world.begin();
  expect(world.row()).toEqual([1, 30, 4, 4, 30]);
  world.tell({ eventTime: SkillTime.KilledEnemy, plant: world.boss, param: { diePlant: world.boss } }, false);
  // Two fall of the first strike, the shelled one of the second; each death brings one more.
  expect(world.board()).toBe('zombie 85/100, apple 10/1, zombie 85/100, zombie 90/100, apple 10/1');
});

test('a giant eats after every second blow: the first meal adds a splash, the second a shell', () => {
  const world = stage('boss_Wluobo', [apple(9000), apple(9000)], { harm: 5, hits: 2, behind: 1, percent: 50 });
  world.begin();
  expect(world.row()).toEqual([8995, 8995]);
  world.blows(2);
  expect(world.boss.isHaveGuoKeBuff()).toBe(false);
  world.blows(1);
  expect(world.row()[1]).toBe(8995 - world.boss.getAtt() / 2);
  world.blows(1);
  expect(world.boss.isHaveGuoKeBuff()).toBe(true);
});

test('after its attack a boss drains the units that it has bitten, but not through a shell', () => {
  const world = stage('boss_bwh', apples(5, 50), { bites: 2, harm: 10, drain: 4 });
  world.begin();
  expect(world.row()).toEqual([40, 40, 50, 50, 50]);
  world.unit(0).addGuoKeBuff();
  const hp = world.boss.getHp();
  world.tell({ eventTime: SkillTime.AttackOver, plant: world.boss } as BattleEvent, false);
  expect([world.row(), world.boss.getHp()]).toEqual([[40, 36, 50, 50, 50], hp + 4]);
});

test('a glutton gains the strength of the units that it swallows, and strikes the row after every second hit', () => {
  const world = stage('baleboss', [apple(20, 3), apple(30, 4), ...apples(3)], { swallows: 2, hurts: 2, harm: 3 });
  const [att, hp] = strengthOf(world.boss);
  world.begin();
  expect([world.row(), strengthOf(world.boss)]).toEqual([
    [0, 0, 9, 9, 9],
    [att! + 7, hp! + 50],
  ]);
  for (const row of [9, 6, 6, 3]) {
    world.hurt();
    expect(world.row().slice(2)).toEqual([row, row, row]);
  }
});

test.each([
  [3, [1, 1, 0]],
  [2, [1, 1, 5]],
])(
  'a frozen unit thaws after two attacks, and may be frozen again when the boss attacks for the %i. time',
  (attacks, seen) => {
    const world = stage('pitayaboss', apples(5, 9000), { harm: 5, first: 1, attacks, later: 5, rounds: 2 });
    const frozen = () => world.battle.getAlivePlants(true).filter((unit) => unit.getUnfreeState()).length;
    world.begin();
    expect(world.row()).toContain(8995);
    const counts = [frozen()];
    for (let i = 0; i < 2; i++) {
      world.blows();
      counts.push(frozen());
    }
    expect(counts).toEqual(seen);
  },
);

test('a boss strikes with lightning for the health that it loses, also before the fight begins', () => {
  const world = stage('sparkboss', apples(3, 100), { bolts: 2, harm: 5, loss: 10 });
  world.hurt(25);
  // Four bolts: all three at once, then one more.
  expect(world.row().toSorted((a, b) => a - b)).toEqual([90, 95, 95]);
  world.hurt(5);
  expect(world.row().reduce((sum, hp) => sum + hp)).toBe(270);
});

test('a shadow fighter splits into shadows at the first hit, and is back when they are gone', () => {
  for (const [name, again] of [
    ['boss_bamboo', 'boss_bamboo'],
    ['boss_bamboo_hard', 'boss_bamboo_fs'],
  ] as const) {
    const world = stage(name, apples(1), { hp: 6, att: 2, shadows: 1 });
    const { battle, boss } = world;
    world.begin();
    world.hurt(boss.getHp() - 9);
    expect(battle.getAlivePlants(false).map((unit) => [unit.name, unit.isHaveGuoKeBuff()])).toEqual(
      Array.from({ length: 3 }, () => ['boss_bamboo_fs', true]),
    );
    for (const shadow of battle.getAlivePlants(false)) {
      battle.clock.run(shadow.chuSi(null));
      world.run();
    }
    expect(world.board(false)).toBe(`${name} 9/${boss.getAtt()}`);
    const [back] = battle.getAlivePlants(false);
    back!.skillAttPlantTemp(null, -1);
    world.run();
    expect(battle.getAlivePlants(false)[0]!.name).toBe(again);
  }
});

test('an iron shell lets 4 damage of each hit through, breaks after three hits, and grows back once', () => {
  const world = stage('yeziboss', [apple(9000, 50)], { harm: 4, blows: 3 });
  const { boss } = world;
  const hp = boss.getHp();
  world.blows(2);
  world.hurt(70);
  expect([hp - boss.getHp(), boss.isHaveGuoKeBuff()]).toEqual([12, false]);
  world.blows(1);
  expect(hp - boss.getHp()).toBe(62);
  world.hurt(hp / 2);
  expect([boss.isHaveGuoKeBuff(), boss.isDie]).toEqual([true, false]);
  world.blows(3);
  world.hurt(1);
  expect(boss.isHaveGuoKeBuff()).toBe(false);
});

test('an iron boss takes a blow without a shell before the next one grows, however weak it is', () => {
  const world = stage('yeziboss', [apple(9000, 5)], { harm: 4, blows: 2 });
  const { boss } = world;
  boss.addTempData(-0.6 * boss.getHp(), 0);
  const seen = [];
  for (let i = 0; i < 3; i++) {
    world.blows();
    seen.push(boss.isHaveGuoKeBuff());
  }
  expect(seen).toEqual([true, false, true]);
});

test('a mushroom can’t take an iron boss with it, although poisonous blows can kill that one', () => {
  const world = stage('yeziboss', ['mushroom', apple(9)], { harm: 4, blows: 3 });
  world.battle.clock.run(world.unit(0).chuSi(world.boss));
  world.run();
  expect(world.boss.isDie).toBe(false);
});
