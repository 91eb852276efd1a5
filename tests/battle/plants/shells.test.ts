import { expect, test, vi } from 'vitest';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const stats = (hp: number, att = 1) => ({ baseData: { hp, att } });

test('a shell breaks once, and comes back before each preparation without raising an event', () => {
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
])('pineapple with %o throws back a part of a hit of %i', (numbers, blocked, thrown) => {
  const world = fight({ left: ['pineapple'], right: [{ apple: stats(20) }] }).stand();
  withNumbers(world.unit(0), numbers, 2);
  world.unit(0).skillAttPlantTemp(world.unit(0, false), -blocked);
  world.run();
  expect(world.unit(0, false).getHp()).toBe(20 - thrown);
});

test.each([
  ['papaya', 'ldEff', 0],
  ['pineapple', 'pineappleEff', 0.1],
] as const)('what %s throws reaches its targets together or in quick turn', (name, look, gap) => {
  const right: UnitSpec[] = [{ apple: stats(99) }, { corn: stats(99) }];
  const world = fight({ left: [{ [name]: stats(50) }], right }).stand();
  withNumbers(world.unit(0), { count: 2, harm: 1, rounds: 0, percent: 50, most: 5 }, 2);
  const { clock, stage } = world.battle;
  const times: number[] = [];
  const effect = stage.effect.bind(stage);
  vi.spyOn(stage, 'effect').mockImplementation((shown, ...at) => {
    if (shown === look) times.push(clock.now);
    return effect(shown, ...at);
  });
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  world.unit(0).removeGuoKeBuff(10);
  world.run();
  expect(times).toHaveLength(2);
  expect(times[1]! - times[0]!).toBeCloseTo(gap);
});

test('youzi strengthens all shell plants of its row when a shell breaks, a limited number of times', () => {
  const world = fight({ left: [{ youzi: stats(5) }, { guazi: stats(3) }, { apple: stats(3) }] }).stand();
  withNumbers(world.unit(0), { att: 1, hp: 2, times: 2 });
  for (const place of [1, 0, 2]) {
    world.unit(place).addGuoKeBuff();
    world.unit(place).removeGuoKeBuff();
    world.run();
  }
  expect(world.board()).toBe('youzi 9/3, guazi 7/3, apple 3/1');
});

test('yezi that gains nothing when its shell breaks doesn’t get the shell back for it', () => {
  const world = fight({ left: [{ yezi: stats(50) }] }).stand();
  const yezi = world.unit(0);
  withNumbers(yezi, { att: 0, hp: 0, gains: 9, shells: 0 });
  yezi.removeGuoKeBuff(5);
  world.run();
  expect(yezi.isHaveGuoKeBuff()).toBe(false);
});

test('yezi grows when its shell breaks and gets it back when hurt; its talent softens a hit and hands out shells', () => {
  const world = fight({ left: [{ yezi: stats(50) }, { nut: stats(3) }], right: ['apple'] }).stand();
  const [yezi, nut] = [world.unit(0), world.unit(1)];
  withNumbers(yezi, { att: 1, hp: 0, gains: 1, shells: 1 });
  Object.defineProperty(yezi, 't', { value: { mates: 1, percent: 50 } });
  nut.removeGuoKeBuff(0, { tells: false });
  const guards: number[] = [];
  const hit = () => {
    yezi.skillAttPlantTemp(world.unit(0, false), -10);
    world.run();
    guards.push(yezi.getSelfHurtSubPercent());
  };
  hit();
  expect([yezi.isHaveGuoKeBuff(), yezi.getAtt()]).toEqual([false, 2]);
  hit();
  expect([yezi.isHaveGuoKeBuff(), nut.isHaveGuoKeBuff()]).toEqual([true, true]);
  hit();
  hit();
  expect([yezi.isHaveGuoKeBuff(), yezi.getAtt(), yezi.getHp(), guards]).toEqual([false, 2, 30, [50, 0, 0, 0]]);
});

test('the talent of yezi softens hits until one gets through its shield', () => {
  const world = fight({ left: [{ yezi: stats(50) }], right: ['apple'] }).stand();
  const yezi = world.unit(0);
  withNumbers(yezi, { att: 1, hp: 0, gains: 1, shells: 0 });
  Object.defineProperty(yezi, 't', { value: { mates: 0, percent: 50 } });
  yezi.removeGuoKeBuff();
  world.run();
  yezi.updateProtecHP(10);
  const guards = [10, 10].map((harm) => {
    yezi.skillAttPlantTemp(world.unit(0, false), -harm);
    world.run();
    return yezi.getSelfHurtSubPercent();
  });
  expect(guards).toEqual([50, 0]);
});

test('liulian has more attack while it has its shell, unless it is silenced when it gets it', () => {
  const world = fight({ left: [{ liulian: stats(5, 2) }] }).stand();
  const liulian = world.unit(0);
  withNumbers(liulian, { att: 3 });
  const angry = liulian.getAtt();
  liulian.removeGuoKeBuff();
  const calm = liulian.getAtt();
  liulian.addGuoKeBuff();
  const again = liulian.getAtt();
  world.battle.left.clearTempPlant();
  liulian.addSilence(1, null);
  liulian.addGuoKeBuff();
  const silenced = liulian.getAtt();
  liulian.removeGuoKeBuff();
  expect([angry > 2, calm, again, silenced, liulian.getAtt()]).toEqual([true, 2, 5, 2, 2]);
});

test('a frozen liulian that loses its shell keeps its own attack, and a thaw gives back only what else it had', () => {
  const world = fight({ left: [{ liulian: stats(5, 2) }] }).stand();
  const liulian = world.unit(0);
  liulian.addBuffData(0, 4);
  liulian.unfreePlant();
  liulian.removeGuoKeBuff();
  const frozen = liulian.getAtt();
  liulian.freePlant();
  expect([frozen, liulian.getAtt()]).toEqual([2, 6]);
});

test.each([
  [false, 3],
  [true, undefined],
])('liulian shows the attack that its shell gives it, but not for a computed fight (%s)', (isFromServer, att) => {
  const world = fight({ left: ['liulian'], isFromServer }).stand();
  const liulian = world.unit(0);
  withNumbers(liulian, { att: 3 });
  liulian.removeGuoKeBuff();
  const labels = vi.spyOn(world.battle.stage, 'labels');
  liulian.addGuoKeBuff();
  expect(labels.mock.calls[0]?.[2]).toBe(att);
});

test('liZhi gives the foremost unit a shell after every second death in its row', () => {
  const left: UnitSpec[] = ['nut', 'apple', 'apple', 'apple', 'liZhi'];
  const world = fight({ left }).stand();
  const [nut] = world.battle.left.buyedPlants;
  withNumbers(world.unit(4), { times: 1 }, 2);
  nut!.removeGuoKeBuff(0, { tells: false });
  const shells = [1, 2].map((place) => {
    world.battle.clock.run(world.unit(place).chuSi(null));
    world.run();
    return nut!.isHaveGuoKeBuff();
  });
  expect(shells).toEqual([false, true]);
});

test.each([
  ['all', 'boatfruited', { harm: 3 }, 0, 'apple 6/1, corn 6/1, pear 6/1'],
  ['the one in front and the next', 'papaya', { count: 2, harm: 3, rounds: 2 }, 0, 'apple 6/1, corn 6/1, pear 9/1'],
  ['those behind and ahead', 'papaya', { count: 2, harm: 3, rounds: 2 }, 2, 'apple 9/1, corn 6/1, pear 6/1'],
  ['the last one', 'papaya', { count: 1, harm: 3, rounds: 2 }, 3, 'apple 9/1, corn 9/1, pear 6/1'],
] as const)('strikes %s: %s %o at place %i', (_, name, numbers, place, board) => {
  const left: UnitSpec[] = ['nut', 'nut', 'nut', 'nut'];
  left[place] = name;
  const right: UnitSpec[] = [{ apple: stats(9) }, { corn: stats(9) }, { pear: stats(9) }];
  const world = fight({ left, right }).stand();
  withNumbers(world.unit(place), numbers);
  world.tell({ eventTime: SkillTime.GameBegin, param: [place] });
  expect(world.board(false)).toBe(board);
  const struck = world.battle.getAlivePlants(false).map((foe) => foe.getHp() < 9 && name === 'papaya');
  expect(world.battle.getAlivePlants(false).map((foe) => foe.isHaveSilence())).toEqual(struck);
});

test.each([
  [0, 1],
  [2, 1],
  [3, 0],
])('papaya at place %i faces a boss in front, which takes up the room of three', (place, struck) => {
  const left: UnitSpec[] = ['nut', 'nut', 'nut', 'nut'];
  left[place] = 'papaya';
  const world = fight({ left, right: [{ apple: stats(9) }, { corn: stats(9) }] }).stand();
  world.unit(0, false).isBoss = true;
  withNumbers(world.unit(place), { count: 1, harm: 3, rounds: 1 });
  world.tell({ eventTime: SkillTime.GameBegin, param: [place] });
  expect(world.battle.getAlivePlants(false).map((foe) => foe.getHp())).toEqual(struck ? [6, 9] : [9, 6]);
});

test('boatfruited with its talent grows for good with each of its hits', () => {
  const world = fight({ left: [{ boatfruited: stats(5) }], right: [{ apple: stats(9) }, { corn: stats(9) }] }).stand();
  withNumbers(world.unit(0), { harm: 1 });
  Object.defineProperty(world.unit(0), 't', { value: { att: 1, hp: 2 } });
  world.tell({ eventTime: SkillTime.GameBegin, param: [0] });
  expect(world.unit(0).getPlatData().buffData).toEqual({ hp: 4, att: 2 });
});

test('longan gives shells, first to units without one, a limited number of times in a fight', () => {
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
