import { expect, test, vi } from 'vitest';
import { SkillTime } from '#src/enums/skill';
import { type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const stats = (hp: number, att = 1) => ({ baseData: { hp, att } });
const foes: UnitSpec[] = [{ apple: stats(9) }, { corn: stats(9) }];

const die = (world: FightWorld, place: number): void => {
  world.battle.clock.run(world.unit(place).chuSi(null));
  world.run();
};
const attack = (world: FightWorld, place: number): void =>
  world.tell({ eventTime: SkillTime.Attack, plant: world.unit(place), param: { attedPlant: null } });

test('yinghua grows with every death in its row but its own', () => {
  const world = fight({ left: [{ yinghua: stats(5) }, 'apple', 'nut'] }).stand();
  withNumbers(world.unit(0), { att: 2, hp: 3 });
  die(world, 1);
  expect(world.board()).toContain('yinghua 8/3');
  die(world, 0);
  die(world, 2);
  expect(world.board()).toBe('');
});

test('baihe strikes when a flower dies, a limited number of times in a fight', () => {
  const world = fight({ left: [{ baihe: stats(5) }, 'apple', 'yinghua', 'yinghua'], right: foes }).stand();
  withNumbers(world.unit(0), { harm: 4, times: 1 }, 2);
  die(world, 1);
  expect(world.board(false)).toBe('apple 9/1, corn 9/1');
  die(world, 2);
  die(world, 3);
  expect(world.board(false)).toBe('apple 5/1, corn 5/1');
  world.battle.left.clearTempPlant();
  die(world, 2);
  expect(world.board(false)).toBe('apple 1/1, corn 1/1');
});

test.each([
  [1, [0]],
  [2, [0, 0.1]],
  [3, [0, 0.1, 0.4]],
])('the petals of baihe hit %i enemies one after the other', (count, delays) => {
  const right: UnitSpec[] = Array.from({ length: count }, () => ({ apple: stats(9) }));
  const world = fight({ left: ['baihe', 'yinghua'], right }).stand();
  withNumbers(world.unit(0), { harm: 1, times: 1 }, count);
  const { clock, stage } = world.battle;
  const hits: number[] = [];
  const effect = stage.effect.bind(stage);
  vi.spyOn(stage, 'effect').mockImplementation((name, ...at) => {
    if (name === 'bhHitEff') hits.push(clock.now);
    return effect(name, ...at);
  });
  die(world, 1);
  expect(hits.map((at) => Math.round((at - hits[0]!) * 10) / 10)).toEqual(delays);
});

test('bwh grows with sunshine that comes in, not with what is spent, and bites with all its attack', () => {
  const world = fight({ left: [{ bwh: stats(5, 4) }], right: foes }).prepare();
  withNumbers(world.unit(0), { att: 1, gains: 2, bites: 2, percent: 50 });
  for (const param of [3, -1, -1, -1]) world.tell({ eventTime: SkillTime.CostSunshine, param });
  expect(world.board()).toBe('bwh 5/6');
  world.stand().unit(0).addTempData(0, 1);
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect(world.board(false)).toBe('apple 6/1, corn 6/1');
});

test('bwh that gains nothing from sunshine doesn’t bite itself either', () => {
  const world = fight({ left: [{ bwh: stats(5, 4) }] }).prepare();
  withNumbers(world.unit(0), { att: 0, gains: 2, bites: 2, percent: 50 });
  const heard = world.events();
  world.tell({ eventTime: SkillTime.CostSunshine, param: -1 });
  expect(heard.map(({ eventTime }) => eventTime)).toEqual([SkillTime.CostSunshine]);
});

test.each<[string, UnitSpec[], attacker: number, string]>([
  ['directly ahead', ['nut', { lbh: stats(5) }], 0, 'apple 6/1, corn 9/1'],
  ['ahead of a dead one', ['nut', { apple: stats(0) }, { lbh: stats(5) }], 0, 'apple 6/1, corn 9/1'],
  ['further ahead', ['nut', 'apple', { lbh: stats(5) }], 0, 'apple 9/1, corn 9/1'],
  ['behind', [{ lbh: stats(5) }, 'nut'], 1, 'apple 9/1, corn 9/1'],
])('whether lbh answers the attack of a unit %s', (_, left, attacker, board) => {
  const world = fight({ left, right: foes }).stand();
  withNumbers(world.unit(left.length - 1 - Number(attacker === 1)), { harm: 3 });
  attack(world, attacker);
  expect(world.board(false)).toBe(board);
});

test('syc lets lbh answer attacks from further ahead, unless it is silenced', () => {
  const world = fight({ left: ['nut', 'apple', 'lbh', 'syc'], right: foes }).stand();
  const clover = world.unit(3);
  let blessings = 0;
  // biome-ignore lint/correctness/useYield: answers at once
  clover.bless = function* () {
    return ++blessings > 0;
  };
  withNumbers(world.unit(2), { harm: 3 });
  attack(world, 0);
  attack(world, 1);
  clover.addSilence(1, null);
  attack(world, 0);
  expect([blessings, world.board(false)]).toEqual([1, 'apple 3/1, corn 9/1']);
});

test.each([
  [0, 'apple 5/1, corn 9/1'],
  [3, 'apple 9/1, corn 5/1'],
])('whiteMG at place %i strikes the enemy at the same place, or else the last one', (place, board) => {
  const left: UnitSpec[] = ['nut', 'nut', 'nut', 'nut'];
  left[place] = 'whiteMG';
  const world = fight({ left, right: foes }).stand();
  withNumbers(world.unit(place), { harm: 4 });
  world.tell({ eventTime: SkillTime.GameBegin, param: [place] });
  expect(world.board(false)).toBe(board);
});

test('lotus strengthens other flowers for good, a few times in a fight; without any it keeps its uses', () => {
  const world = fight({ left: [{ lotus: stats(5) }, 'nut', { yinghua: stats(2) }] }).stand();
  const [lotus, , yinghua] = world.battle.left.buyedPlants;
  withNumbers(lotus!, { att: 1, hp: 2, times: 2 });
  const attackOver = () =>
    world.tell({
      eventTime: SkillTime.AttackOver,
      plant: lotus,
      param: { attedPlant: lotus!, realAtt: 0, attedPlantRealAtt: 0, sputteringObj: null },
    });
  yinghua!.isDie = true;
  attackOver();
  yinghua!.isDie = false;
  for (let i = 0; i < 3; i++) attackOver();
  expect(yinghua!.getPlatData().buffData).toEqual({ hp: 4, att: 2 });
});

test('violet strengthens all flowers of its row after every few skill hits by the others', () => {
  const left: UnitSpec[] = [{ violet: stats(5) }, { yinghua: stats(2) }, 'nut'];
  const world = fight({ left, right: ['yinghua'] }).stand();
  withNumbers(world.unit(0), { hits: 3, att: 1, hp: 2 }, 2);
  const hits = (skillAttackTimes: number, plant = world.unit(1), isPlantSkill = true) =>
    world.tell({
      eventTime: SkillTime.SkillHurt,
      plant,
      isAllMgr: true,
      param: { skillAttackTimes, attNum: 1, isPlantSkill },
    });
  hits(9, world.unit(0, false));
  hits(9, world.unit(2));
  hits(9, world.unit(1), false);
  hits(2);
  expect(world.board()).toContain('yinghua 2/1');
  hits(5);
  hits(9);
  expect(world.board()).toContain('yinghua 6/3');
});

test('hxc strengthens the unit ahead when that attacks', () => {
  const world = fight({ left: ['nut', { apple: stats(5) }, { hxc: stats(5) }] }).stand();
  withNumbers(world.unit(2), { att: 1, hp: 2 });
  attack(world, 0);
  attack(world, 1);
  expect(world.board()).toContain('apple 7/2, hxc 5/1');
});

test.each([
  [5, 99, 'apple 9/1, corn 13/1'],
  [5, 4, 'apple 9/1, corn 16/1'],
  [20, 99, 'apple 9/1, corn 20/1'],
])('redMG with %i health cuts the healthiest enemy down, by %i at most', (hp, most, board) => {
  const world = fight({ left: [{ redMG: stats(hp) }], right: [{ apple: stats(9) }, { corn: stats(20) }] }).stand();
  withNumbers(world.unit(0), { percent: 50, most });
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect(world.board(false)).toBe(board);
});

test.each([0, 19, 20])('a talented redMG with 20 health strikes as if it had 5, if that is more than %i', (limit) => {
  const world = fight({ left: [{ redMG: stats(20) }], right: [{ corn: stats(20) }] }).stand();
  withNumbers(world.unit(0), { percent: 100, most: 99 });
  Object.defineProperty(world.unit(0), 't', { value: { limit, health: 5 } });
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect(world.board(false)).toBe(limit < 20 ? 'corn 5/1' : 'corn 20/1');
});

test('in the tower the player’s lianpeng starts with more seeds, up to its limit', () => {
  const world = fight({ left: ['lianpeng'], right: ['lianpeng'], towerSeeds: 2 });
  expect([true, false].map((isLeft) => world.unit(0, isLeft).getOtherData())).toEqual([7, 5]);
});

test('lianpeng collects seeds from the shop, fires all of them and keeps them', () => {
  const world = fight({ left: [{ lianpeng: stats(5) }, 'yinghua', 'nut'], right: [{ apple: stats(20) }] }).prepare();
  const lianpeng = world.unit(0);
  withNumbers(lianpeng, { seeds: 2, harm: 1 }, 8);
  const merge = (place: number, fromshop: boolean) =>
    world.tell({ eventTime: SkillTime.SelfHeCheng, plant: world.unit(place), param: { fromshop } });
  const seeds = [
    [2, true],
    [1, false],
    [1, true],
    [1, true],
  ].map(([place, fromShop]) => {
    merge(place as number, fromShop as boolean);
    return lianpeng.getOtherData();
  });
  expect(seeds).toEqual([5, 5, 7, 8]);
  world.stand().tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect([world.board(false), lianpeng.getOtherData()]).toEqual(['apple 12/1', 8]);
});

test('each seed of lianpeng counts as harm, also the one that a shell has stopped', () => {
  const world = fight({ left: [{ lianpeng: stats(20) }], right: [{ jzg: stats(20) }] }).stand();
  const jzg = world.unit(0, false);
  withNumbers(world.unit(0), { harm: 1 });
  withNumbers(jzg, { harm: 2 }, 1);
  jzg.addGuoKeBuff();
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect([world.board(), world.board(false)]).toEqual(['lianpeng 10/1', 'jzg 16/1']);
});

test('seeds of lianpeng that find their target dead are hits, too, which a violet counts', () => {
  const left = [{ lianpeng: stats(5) }, { violet: stats(5) }];
  const world = fight({ left, right: [{ apple: stats(2) }] }).stand();
  const [lianpeng, violet] = [world.unit(0), world.unit(1)];
  withNumbers(lianpeng, { harm: 2 });
  withNumbers(violet, { hits: 5, att: 1, hp: 1 }, 1);
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect(world.board()).toBe('lianpeng 6/2, violet 5/1');
});

test('the copy that makes lianpeng super adds a seed, since a super lianpeng holds more', () => {
  const world = fight({ left: [{ lianpeng: { eatNum: 2, other: 99 } }, 'lianpeng'] }).prepare();
  const [lianpeng, copy] = [world.unit(0), world.unit(1)];
  const full = lianpeng.getOtherData() as number;
  world.battle.clock.run(lianpeng.eatSelfToLevelUp(copy));
  world.run();
  expect([lianpeng.isSuperPlant(), lianpeng.getOtherData()]).toEqual([true, full + 1]);
});

test('shirenhua swallows the unit ahead once, and lets it out when it dies', () => {
  const left: UnitSpec[] = [{ nut: stats(5) }, { apple: stats(10, 4) }, { shirenhua: stats(5) }];
  const world = fight({ left }).stand();
  const shirenhua = world.unit(2);
  withNumbers(shirenhua, { percent: 50, mostAtt: 1, mostHp: 99 }, 50);
  for (let i = 0; i < 2; i++) world.tell({ eventTime: SkillTime.GameBegin, param: [2] });
  expect(world.board()).toBe('nut 5/1, shirenhua 10/2');
  world.battle.clock.run(shirenhua.chuSi(null));
  world.run();
  expect(world.board()).toBe('nut 5/1, apple 5/4');
});

test('a pansy that shirenhua lets out gets no bonus for ghosts, and calls none when it dies', () => {
  const left: UnitSpec[] = [{ seaweed: stats(9) }, { pansy: stats(9) }, { shirenhua: stats(5) }];
  const world = fight({ left }).stand();
  world.battle.left.addShopGhostAddData(30, 0, 1);
  withNumbers(world.unit(2), { percent: 50, mostAtt: 1, mostHp: 1 }, 100);
  world.tell({ eventTime: SkillTime.GameBegin, param: [2] });
  die(world, 2);
  expect(world.board()).toBe('seaweed 9/1, pansy 9/1');
  for (const unit of world.battle.getAlivePlants()) die(world, unit.place);
  expect(world.board()).toBe('');
});

test('lianhua with its talent strikes all enemies after its attacks, withers for that and stands up again', () => {
  const world = fight({ left: [{ lianhua: stats(5) }], right: foes }).stand();
  const [lianhua] = world.battle.left.buyedPlants;
  withNumbers(lianhua!, { harm: 2 });
  Object.defineProperty(lianhua, 't', { value: { strikes: 2 } });
  const param = { attedPlant: lianhua!, realAtt: 0, attedPlantRealAtt: 0, sputteringObj: null };
  const shown: string[] = [];
  const { stage } = world.battle;
  vi.spyOn(stage, 'vanish').mockImplementation(() => shown.push('gone'));
  vi.spyOn(stage, 'skeleton').mockImplementation((_unit, animation) => shown.push(animation));
  world.tell({ eventTime: SkillTime.AttackOver, plant: lianhua, param });
  expect(shown).toEqual(['gone', 'idle', 'gone', 'idle']);
  expect([world.board(), world.board(false)]).toEqual(['lianhua 5/1', 'apple 5/1, corn 5/1']);
});
