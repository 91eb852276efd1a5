import { expect, test } from 'vitest';
import { HarmType } from '#src/battle/units/damage';
import type { PlantName } from '#src/enums/ActionPlant';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const unit = (name: PlantName, hp = 5, att = 1, cultivateLV = 1): UnitSpec => ({
  [name]: { baseData: { hp, att }, cultivateLV },
});

const die = (world: FightWorld, place: number, killer = world.unit(0, false)): void => {
  world.battle.clock.run(world.unit(place).chuSi(killer));
  world.run();
};
const begin = (world: FightWorld): void => world.tell({ eventTime: SkillTime.GameBegin, param: [0, 1, 2, 3, 4] });

interface Case {
  what: string;
  /** The player's row. Its first unit acts. */
  left: UnitSpec[];
  right?: UnitSpec[];
  numbers: Record<string, number>;
  M?: number;
  act: (world: FightWorld) => void;
  /** Both rows afterwards: the player's, then the opponent's. */
  boards: [string, string];
}

const foes = [unit('apple', 20), unit('apple', 20)];

test.each<Case>([
  {
    what: 'pitaya burns all enemies',
    left: [unit('pitaya')],
    numbers: { harm: 3 },
    act: begin,
    boards: ['pitaya 5/1', 'apple 17/1, apple 17/1'],
  },
  {
    what: 'pitaya with its talent burns a tenth of their health besides',
    left: [unit('pitaya', 5, 1, 10)],
    numbers: { harm: 3 },
    act: begin,
    boards: ['pitaya 5/1', 'apple 15/1, apple 15/1'],
  },
  {
    what: 'corn answers the kills of vegetables, with its talent more than once',
    left: [unit('corn', 5, 1, 6), unit('nut'), unit('tomato')],
    right: Array<UnitSpec>(5).fill(unit('apple')),
    numbers: { harm: 50 },
    act(world) {
      for (const killer of [1, 2]) {
        world.battle.clock.run(world.unit(killer, false).chuSi(world.unit(killer)));
        world.run();
      }
    },
    boards: ['corn 5/1, nut 5/1, tomato 5/1', 'apple 5/1'],
  },
  {
    what: 'jzg strikes back as often as it is hurt',
    left: [unit('jzg')],
    numbers: { harm: 2 },
    M: 2,
    act(world) {
      for (let i = 0; i < 2; i++) world.unit(0).skillAttPlantTemp(world.unit(0, false), -1);
      world.run();
    },
    boards: ['jzg 3/1', 'apple 16/1, apple 16/1'],
  },
  {
    what: 'seaweed avenges a limited number of ghosts',
    left: [unit('seaweed'), unit('nut'), unit('luoshi'), unit('mandela')],
    numbers: { harm: 2, times: 1 },
    M: 2,
    act(world) {
      for (const place of [1, 2, 3]) die(world, place);
    },
    boards: ['seaweed 5/1', 'apple 18/1, apple 18/1'],
  },
  {
    what: 'wandou avenges all units but itself',
    left: [unit('wandou'), unit('nut'), unit('apple'), unit('apple')],
    numbers: { harm: 2 },
    M: 5,
    act(world) {
      for (const place of [1, 2, 0, 3]) die(world, place);
    },
    boards: ['', 'apple 16/1, apple 16/1'],
  },
  {
    what: 'bah raises zombies from the fallen but not from zombies',
    left: [unit('bah'), unit('nut', 10, 3), unit('apple'), unit('apple')],
    numbers: { percent: 20, times: 2 },
    act(world) {
      die(world, 1);
      die(world, 1);
    },
    boards: ['bah 5/1, apple 5/1, apple 5/1', 'apple 20/1, apple 20/1'],
  },
  {
    what: 'waterMelon splashes its juice on those behind it',
    left: [unit('waterMelon'), unit('nut'), unit('rsg'), unit('apple')],
    numbers: {},
    M: 2,
    act: (world) => world.tell({ eventTime: SkillTime.Attack, plant: world.unit(0), param: { attedPlant: null } }),
    boards: ['waterMelon 5/1, nut 5/1, rsg 4/1, apple 6/2', 'apple 20/1, apple 20/1'],
  },
  {
    what: 'dlj strengthens the foremost unit after a number of deaths',
    left: [unit('dlj'), unit('nut'), unit('apple'), unit('apple'), unit('apple')],
    numbers: { deaths: 2, count: 2, hp: 3 },
    M: 1,
    act(world) {
      for (const place of [1, 2]) die(world, place);
      expect(world.unit(3).isHaveZhongDuBuff()).toBe(true);
    },
    boards: ['dlj 8/1, apple 8/1, apple 5/1', 'apple 20/1, apple 20/1'],
  },
  {
    what: 'mushroom takes its killer with it',
    left: [unit('mushroom')],
    numbers: { kills: 1 },
    act: (world) => die(world, 0),
    boards: ['', 'apple 20/1'],
  },
  {
    what: 'yangtao grows with what fruits give, a limited number of times',
    left: [unit('yangtao'), unit('juzi'), unit('hg')],
    numbers: { att: 1, hp: 2, uses: 3 },
    act(world) {
      for (const [plant, gifts] of [
        [world.unit(2), 1],
        [world.unit(1), 2],
        [world.unit(1), 2],
      ] as const) {
        const addDatas = Array.from({ length: gifts }, () => ({ hp: 1, att: 1 }));
        world.tell({ eventTime: SkillTime.PlantCategoriesAdd, plant, param: { addDatas, addPlantArr: [] } });
      }
    },
    boards: ['yangtao 11/4, juzi 5/1, hg 5/1', 'apple 20/1, apple 20/1'],
  },
  {
    what: 'yangtao with its talent begins 1.15 times as strong, and gains at least 1',
    left: [unit('yangtao', 20, 1, 6)],
    numbers: {},
    act(world) {
      const yangtao = world.unit(0);
      const talent = { ...yangtao.getTalentParam(), paramIntArr: [1.15] };
      yangtao.getTalentParam = () => talent;
      begin(world);
    },
    boards: ['yangtao 23/2', 'apple 20/1, apple 20/1'],
  },
])('$what', ({ left, right = foes, numbers, M, act, boards }) => {
  const world = fight({ left, right }).stand();
  withNumbers(world.unit(0), numbers, M);
  act(world);
  expect([world.board(), world.board(false)]).toEqual(boards);
});

test('seaweed strikes three times in a fight if the skill sheet names only the damage', () => {
  const ghosts = Array<UnitSpec>(4).fill(unit('mandela'));
  const world = fight({ left: [unit('seaweed'), ...ghosts], right: [unit('apple', 20)] }).stand();
  const seaweed = world.unit(0);
  seaweed._skillData = [[2]];
  for (const place of [1, 2, 3, 4]) die(world, place);
  expect(world.board(false)).toBe('apple 14/1');
});

test('the splash of a waterMelon follows the level of its card, also if that has risen since the run was stored', () => {
  const at = (level: number) => ({ cards: { level: () => level } });
  const young = fight({ left: ['waterMelon'], world: at(1) }).unit(0);
  const grown = fight({ left: [{ waterMelon: young.getSaveData()! }], world: at(16) }).unit(0);
  expect(grown.getMaxXiGuaZiParam().attOff).toEqual(grown.getSkillData());
});

test('baiwuchang strengthens all ghosts, also the fallen ones and those in the shop', () => {
  const world = fight({
    left: [unit('baiwuchang'), unit('nut'), unit('mandela'), unit('luoshi')],
    right: foes,
  }).stand();
  withNumbers(world.unit(0), { deaths: 2, hp: 3, times: 1 });
  for (const place of [1, 2, 3]) die(world, place);
  expect(world.board()).toBe('baiwuchang 8/1');
  world.battle.left.clearTempPlant();
  expect(world.board()).toBe('baiwuchang 8/1, nut 5/1, mandela 8/1, luoshi 8/1');
  expect(world.battle.left.shopGhostAddData).toEqual({ hp: 3, att: 0 });
});

test('heiwuchang calls ghosts into free places, super ones when it is super', () => {
  const left = [unit('nut'), unit('nut'), unit('nut'), { heiwuchang: { baseData: { hp: 20, att: 1 }, eatNum: 3 } }];
  const world = fight({ left, right: foes }).stand();
  world.battle.left.addShopGhostAddData(40, 0, 1);
  const dark = world.unit(3);
  withNumbers(dark, { count: 3, times: 9 });
  for (let i = 0; i < 2; i++) dark.skillAttPlantTemp(world.unit(0, false), -1);
  world.run();
  const [called, ...others] = world.battle.getAlivePlants(true);
  const plain = world.battle.createUnit({ name: called!.name, eatNum: 3 }, true)!;
  expect([called!.isSuperPlant(), called!.isCategories(PlantCategories.Ghost), called!.getHp()]).toEqual([
    true,
    true,
    plain.getHp() + 40,
  ]);
  expect([others.length, dark._skillTimes]).toEqual([4, 1]);
});

test('all piphyllums of a row share one limit for the death skills that they answer', () => {
  const left = [unit('piphyllum'), unit('piphyllum'), unit('xrq'), unit('nut')];
  const world = fight({ left, right: foes }).stand();
  for (const place of [0, 1]) withNumbers(world.unit(place), { att: 1, hp: 2, times: 3 });
  for (const count of [2, 2, 1])
    world.tell({ eventTime: SkillTime.TeamMateDiaoLin, plant: world.unit(2), param: { count } });
  expect(world.board()).toBe('piphyllum 11/4, piphyllum 11/4, xrq 5/1, nut 5/1');
});

test('burnfruits keeps its fire for the run; its zombie waits for a free place, and leaves it strength', () => {
  const left = [unit('burnfruits', 5, 1, 6), unit('xrq'), unit('nut'), unit('nut'), unit('nut')];
  const right = [unit('apple', 50), { boss_zombie: {} }, unit('corn', 50, 9)];
  const world = fight({ left, right }).stand();
  const fire = world.unit(0);
  withNumbers(fire, { harm: 4, harmMore: 2, weakness: 150, att: 10, hp: 20, events: 2, growth: 1 }, 3);
  const wither = (count: number) =>
    world.tell({ eventTime: SkillTime.TeamMateDiaoLin, plant: world.unit(1), param: { count } });
  const attack = () => world.tell({ eventTime: SkillTime.Attack, plant: fire, param: { attedPlant: null } });
  wither(3);
  begin(world);
  const corn = world.unit(2, false);
  corn.skillAttPlantTemp(fire, -10);
  expect(corn.getHp()).toBe(50 - 8 - 15);
  wither(1);
  wither(9);
  attack();
  expect(world.board()).toContain('burnfruits 5/1, xrq');
  die(world, 4);
  attack();
  expect(world.board()).toContain('zombie6 60/30, burnfruits 5/1, xrq');
  die(world, 0);
  expect(world.board()).toContain('burnfruits 23/10, xrq');
  attack();
  expect(world.board()).not.toContain('zombie6');
  const again = world.battle.createUnit(fire.getSaveData()!, true)!;
  expect(again.ownMark()).toEqual({ picture: 'buff_power', count: 3 });
});

test('luoshi shares its strength, grows more than it is given, and keeps what it gets in a fight', () => {
  const world = fight({ left: [unit('luoshi', 40, 30), unit('apple')], right: foes }).prepare();
  const vine = world.unit(0);
  withNumbers(vine, { more: 10, share: 20, mostAtt: 5, mostHp: 8 });
  world.tell({ eventTime: SkillTime.EndBeiZhan });
  expect(world.board()).toBe('luoshi 40/30, apple 13/6');
  vine.gain(0, 7, 'buffData');
  vine.gain(5, 0);
  vine.addGuoKeBuff();
  vine.removeGuoKeBuff();
  world.stand();
  vine.skillAttPlantTemp(world.unit(0, false), -2);
  vine.lendAtt(9);
  vine.doAttOverCb();
  expect(world.board()).toBe('luoshi 44/39, apple 13/6');
  vine.addGuoKeBuff();
  vine.addZhongDuBuff(true);
  vine.lendSplash(50);
  vine.setBuffState(BuffType.Temp, { foodSkillTime: FoodSkillTime.PlantDie, foodState: FoodType.shiZiJia });
  world.run();
  world.battle.left.clearTempPlant();
  expect(world.board()).toBe('luoshi 41/39, apple 5/1');
  for (const kept of [vine, world.battle.createUnit(vine.getSaveData()!, true)!]) {
    expect([kept.isHaveGuoKeBuff(), kept.isHaveZhongDuBuff()]).toEqual([true, true]);
    for (const state of [FoodType.xiguazi, FoodType.shiZiJia]) expect(kept.getFoodDataIsHaveType(state)).toBe(true);
  }
});

test('a luoshi also grows more than another one gives it', () => {
  const world = fight({ left: [unit('luoshi', 40, 30), unit('luoshi', 10, 10)], right: foes }).prepare();
  for (const place of [0, 1]) withNumbers(world.unit(place), { more: 10, share: 20, mostAtt: 5, mostHp: 8 });
  world.tell({ eventTime: SkillTime.EndBeiZhan });
  expect(world.board()).toBe('luoshi 45/35, luoshi 19/16');
});

test('a luoshi also grows more than the lightning of a spark gives it, with every charge', () => {
  const world = fight({ left: [unit('spark'), unit('luoshi', 40, 30)], right: foes }).stand();
  withNumbers(world.unit(0), { att: 1, hp: 2, most: 2 }, 2);
  withNumbers(world.unit(1), { more: 10 });
  world.battle.setMaxSDNum();
  die(world, 0);
  expect(world.board()).toBe('luoshi 46/34');
  world.battle.left.clearTempPlant();
  expect(world.board()).toBe('spark 5/1, luoshi 42/32');
});

test.each([
  [5, false],
  [6, true],
])('luoshi with %i stars keeps a shell from before a fight, if helmets have tier 0: %s', (cultivateLV, isKept) => {
  const { tables } = fight().battle.world;
  const food = (id: number) => ({ ...tables.food(id)!, rank: 0 });
  const left = [unit('luoshi', 5, 1, cultivateLV)];
  const vine = fight({ left, world: { tables: { ...tables, food } } })
    .prepare()
    .unit(0);
  vine.addGuoKeBuff();
  expect(vine.isHaveGuoKe_forever).toBe(isKept);
});

test('a second can from an agave doesn’t take the first one’s splash from a luoshi that keeps it', () => {
  const vine = fight({ left: [unit('luoshi', 5, 1, 14)] })
    .prepare()
    .unit(0);
  const splash = { attCount: 2, reducePercent: 0, maxAtt: 99, isValid: true, isForever: false, rune: null };
  for (const percent of [60, 30])
    vine.addAgaveSputteringBuff({ ...splash, percent, validCount: 9, totalValidCount: 9 });
  expect(vine.agaveSputtering).toMatchObject({ percent: 60, isForever: true });
});

test.each([
  [1, true, true, true],
  [4, false, true, true],
  [6, false, true, true],
  [10, false, true, false],
  [14, false, false, false],
])(
  'luoshi with %i stars: silenced %s, its team-mate silenced %s, killed by a poisoned blow %s',
  (cultivateLV, own, mates, dies) => {
    const world = fight({ left: [unit('luoshi', 40, 30, cultivateLV), unit('apple')], right: foes }).stand();
    const [vine, apple, foe] = [world.unit(0), world.unit(1), world.unit(0, false)];
    for (const mate of [vine, apple]) mate.addSilence(1, foe);
    expect([vine.isHaveSilence(), apple.isHaveSilence()]).toEqual([own, mates]);
    foe.addZhongDuBuff();
    expect(vine.getSelfCurrntAttNum(foe, false).attNum).toBe(dies ? 40 : 1);
  },
);

test('syc lets mwc answer attacks by units further than the one ahead, a limited number of times', () => {
  const world = fight({ left: [unit('nut'), unit('apple'), unit('mwc'), unit('syc')], right: foes }).stand();
  withNumbers(world.unit(2), { hp: 1, att: 1, percent: 0, more: 1 });
  withNumbers(world.unit(3), { hp: 20, att: 0, times: 1 });
  const attack = (place: number) =>
    world.tell({ eventTime: SkillTime.Attack, plant: world.unit(place), param: { attedPlant: null } });
  begin(world);
  for (const place of [1, 0, 0]) attack(place);
  const [nut, apple] = world.battle.left.buyedPlants;
  expect([nut!.getPlatData().buffData.hp, apple!.getPlatData().buffData.hp]).toEqual([20, 0]);
  expect(world.unit(2)._skillTimes).toBe(2);
  // A clover that comes back to life has no blessings in this fight, whatever was left.
  begin(world);
  const clover = world.unit(3);
  clover.setBuffState(BuffType.Temp, { foodSkillTime: FoodSkillTime.PlantDie, foodState: FoodType.shiZiJia });
  die(world, 3);
  const again = world.battle.left.isHavePlant(clover.plantType)!;
  attack(0);
  expect([again === clover, nut!.getPlatData().buffData.hp]).toEqual([false, 20]);
});

test.each([
  [1, [0.3, 0.3, 0.35]],
  [16, [0.3, 0.3, 0.35, 0.1, 0.2, 0.1]],
])('mwc with %i stars gives each blessing as often as it should', (cultivateLV, weights) => {
  const rows = { left: [unit('apple', 5, 1), unit('mwc', 5, 1, cultivateLV)], right: foes };
  const sum = weights.reduce((all, weight) => all + weight);
  const faces = [1, 2, 6, 4, 3, 5].map((_, i) => {
    const middle = (weights.slice(0, i).reduce((all, weight) => all + weight, 0) + (weights[i] ?? 0) / 2) / sum;
    const world = fight({ ...rows, world: { random: () => middle } }).stand();
    const [apple, cat] = [world.unit(0), world.unit(1)];
    cat._skillTimes = 2;
    // Some skill sheets have other numbers for this talent: only its level counts.
    const talent = { ...cat.getTalentParam(), paramIntArr: [0] };
    cat.getTalentParam = () => talent;
    withNumbers(cat, { hp: 2, att: 1, percent: 50, more: 4 });
    world.tell({ eventTime: SkillTime.Attack, plant: apple, param: { attedPlant: null } });
    const held = apple._tmpBuffData.map(({ foodState }) => FoodType[foodState]);
    return [apple.getHp(), apple.getAtt(), apple.isHaveGuoKeBuff(), apple.isHaveZhongDuBuff(), ...held].join(' ');
  });
  const all = ['7 2 false false', '5 1 false false xiguazi', '5 5 false false', '5 1 false false shiZiJia'];
  all.push('5 1 true false', '5 1 false true');
  expect(faces.slice(0, weights.length)).toEqual(all.slice(0, weights.length));
});

test('jqh limits the damage of its next hits, but not that of poison', () => {
  const world = fight({ left: [unit('jqh', 60)], right: [unit('apple', 9, 25)] }).stand();
  const [plant, apple] = [world.unit(0), world.unit(0, false)];
  withNumbers(plant, { hits: 2, most: 10 });
  begin(world);
  const blow = (): number => plant.getSelfCurrntAttNum(apple, true).attNum;
  const preview = plant.getSelfCurrntAttNum(apple, false).attNum;
  plant.skillAttPlantTemp(apple, -4);
  expect([preview, blow(), blow()]).toEqual([10, 10, 25]);
  begin(world);
  apple.addZhongDuBuff();
  expect(blow()).toBe(56);
  plant.skillAttPlantTemp(apple, -1);
  expect(plant.isDie).toBe(true);
});

test('hits on a silenced jqh use its stance up, though it holds nothing off', () => {
  const world = fight({ left: [unit('jqh', 60)], right: [unit('apple', 9, 25)] }).stand();
  const [plant, apple] = [world.unit(0), world.unit(0, false)];
  withNumbers(plant, { hits: 2, most: 10 });
  begin(world);
  const blows = [1, 0, 0].map((rounds) => {
    plant.silenceRound = rounds;
    return plant.getSelfCurrntAttNum(apple, true).attNum;
  });
  expect(blows).toEqual([25, 10, 25]);
});

test('a skill that breaks the shell of a jqh uses its stance up, too, but a blow does not', () => {
  const world = fight({ left: [unit('jqh', 60)], right: [unit('apple', 9, 25)] }).stand();
  const [plant, apple] = [world.unit(0), world.unit(0, false)];
  withNumbers(plant, { hits: 2, most: 10 });
  begin(world);
  plant.addGuoKeBuff();
  const blow = (): number => plant.getSelfCurrntAttNum(apple, true).attNum;
  const stopped = blow();
  plant.skillAttPlantTemp(apple, -25);
  expect([stopped, plant.getHp(), blow(), blow()]).toEqual([0, 60, 10, 25]);
});

test('a mht that was felled before its turn stays dead', () => {
  const world = fight({ left: [unit('mht'), unit('apple')], right: foes }).stand();
  const [mht, apple] = [world.unit(0), world.unit(1)];
  withNumbers(mht, { hp: 9, att: 9 }, 1);
  die(world, 0);
  const call = {
    skillTime: SkillTime.TeamOneAttack,
    trigger: apple,
    param: { attedPlant: null },
    repeatIdx: 0,
  } as const;
  world.battle.clock.run(mht.launchingSkills(call));
  world.run();
  expect([mht.isDie, mht.getHp()]).toEqual([true, 0]);
});

test('no weakness increases a hit on jqh in its stance, and a hit without damage uses the stance up, too', () => {
  const world = fight({ left: [unit('jqh', 60)], right: [unit('apple', 9, 4), unit('apple', 9, 0)] }).stand();
  const [plant, apple, weak] = [world.unit(0), world.unit(0, false), world.unit(1, false)];
  withNumbers(plant, { hits: 2, most: 10 });
  begin(world);
  plant.spider_harm_times = { times: 2, validCount: 9 };
  const blow = (by = apple): number => plant.getSelfCurrntAttNum(by, true).attNum;
  expect([blow(), blow(weak), blow()]).toEqual([4, 0, 8]);
});

test('blockMG repeats death skills a limited number of times, and stops hits that would kill it', () => {
  const left = [unit('xrq'), unit('xrq'), unit('blockMG', 5, 1, 6)];
  const world = fight({ left, right: [unit('apple', 99, 9)] }).stand();
  for (const place of [0, 1]) withNumbers(world.unit(place), { harm: 1 }, 1);
  const [rose, apple] = [world.unit(2), world.unit(0, false)];
  withNumbers(rose, { mates: 1 }, 2);
  die(world, 0);
  die(world, 1);
  expect(apple.getHp()).toBe(99 - 3 - 1);
  const blows = [false, true, true].map((consume) => rose.getSelfCurrntAttNum(apple, consume).attNum);
  expect(blows).toEqual([0, 0, 9]);
});

test('deadly skills and poison cost a blockMG its charges in a shell, too; other blows only the shell', () => {
  const world = fight({ left: [unit('blockMG', 5, 1, 16)], right: [unit('apple', 99, 9)] }).stand();
  const [rose, apple] = [world.unit(0), world.unit(0, false)];
  const blow = (): number => rose.getSelfCurrntAttNum(apple, true).attNum;
  rose.addGuoKeBuff();
  rose.skillAttPlantTemp(apple, -50);
  const inShell = [rose.isHaveGuoKeBuff(), rose.getHp(), blow()];
  apple.addZhongDuBuff();
  blow();
  apple.removeZhongDuBuff(true);
  rose.removeGuoKeBuff();
  expect([...inShell, blow(), blow()]).toEqual([true, 5, 0, 0, 9]);
});

test('blockMG stops a poisonous critical hit with its last charge, also when it has a shield', () => {
  const world = fight({ left: [unit('blockMG', 5, 1, 6)], right: [unit('apple', 99, 9)] }).stand();
  const [rose, apple] = [world.unit(0), world.unit(0, false)];
  rose.updateProtecHP(7);
  apple.addZhongDuBuff();
  apple.setBuffState(BuffType.Temp, {
    foodSkillTime: FoodSkillTime.None,
    foodState: FoodType.criticalHit,
    parameter: [2, 100, HarmType.all],
  });
  expect(rose.getSelfCurrntAttNum(apple, true).attNum).toBe(0);
});

test('convallarias share one limit for the death skills that they wake; their shield grows and covers the row', () => {
  const bells = [unit('convallaria', 5, 1, 6), unit('convallaria')];
  const world = fight({ left: [...bells, unit('xrq')], right: [unit('apple', 99)] }).stand();
  withNumbers(world.unit(2), { harm: 1 }, 1);
  for (const place of [0, 1]) withNumbers(world.unit(place), { calls: 2 }, 3);
  for (const place of [0, 1, 0, 1])
    world.tell({ eventTime: SkillTime.Attack, plant: world.unit(place), param: { attedPlant: null } });
  expect([world.board(false), world.board()]).toEqual(['apple 93/1', 'convallaria 5/1, convallaria 5/1, xrq 5/1']);
  world.battle.left.clearTempPlant();
  world.battle.left.changePlantPos(0, 1);
  world.prepare().tell({ eventTime: SkillTime.EndBeiZhan });
  expect(world.battle.left.buyedPlants.map((mate) => mate!.protectHP_forever)).toEqual([2, 2, 2]);
});

test('crystalFlower lets ghosts come back once', () => {
  const world = fight({ left: [unit('crystalFlower'), unit('nut'), unit('mandela', 9, 4)] }).stand();
  withNumbers(world.unit(0), { count: 3, percent: 30 });
  begin(world);
  die(world, 2, world.unit(1));
  expect(world.board()).toBe('crystalFlower 5/1, nut 5/1, mandela 3/4');
  die(world, 1, world.unit(0));
  die(world, 2, world.unit(0));
  expect(world.board()).toBe('crystalFlower 5/1');
});

test('spiders pull enemies to the front, where they are hit harder; after the fight all stand as before', () => {
  const right = [unit('apple', 20), null, unit('nut', 20), unit('corn', 20), unit('juzi', 20)];
  const world = fight({ left: [unit('hg'), unit('hg'), unit('spider'), unit('spider')], right }).stand();
  for (const place of [2, 3]) withNumbers(world.unit(place), { harmTimes: 2, hits: 1 });
  const before = [...world.battle.right.buyedPlants];
  world.tell({ eventTime: SkillTime.GameBeginPre, param: [2, 3] });
  expect(world.board(false)).toBe('corn 20/1, apple 20/1, nut 20/1, juzi 20/1');
  const corn = world.unit(0, false);
  corn.removeGuoKeBuff();
  for (let i = 0; i < 2; i++) corn.skillAttPlantTemp(world.unit(0), -3);
  expect(corn.getHp()).toBe(11);
  world.battle.right.clearTempPlant();
  expect(world.battle.right.buyedPlants).toEqual(before);
});

test('a pepper is poisonous for a number of blows, and has only the rest of them when it comes back', () => {
  const world = fight({ left: [unit('pepper', 50)], right: [unit('apple', 20)] }).stand();
  const pepper = world.unit(0);
  withNumbers(pepper, { blows: 2 });
  const states = [1, 2].map(() => {
    world.battle.clock.run(pepper.attPlant(world.unit(0, false)));
    world.run();
    pepper.removeZhongDuBuff(false);
    return pepper.isHaveZhongDuBuff();
  });
  expect(states).toEqual([true, false]);
  const again = world.battle.createUnit({ name: 'pepper' }, true)!;
  expect(again.isHaveZhongDuBuff()).toBe(true);
  again.relife(pepper, true);
  expect(again.isHaveZhongDuBuff()).toBe(false);
});

test('the fight waits for a pitaya only if it strikes next, or while those fall that it has burnt', () => {
  const seconds = (left: UnitSpec[], hp: number): number => {
    const { battle, ...world } = fight({ left, right: [unit('apple', hp)] }).stand();
    let over = 0;
    const actionOverCb = (): void => {
      over = battle.clock.now;
    };
    battle.PlantEvent({ eventTime: SkillTime.GameBegin, param: [0, 1], actionOverCb });
    battle.clock.finish();
    expect(world.faults).toEqual([]);
    return over;
  };
  const usual = seconds([unit('nut'), unit('pitaya')], 99);
  expect(seconds([unit('pitaya')], 99) - usual).toBeCloseTo(1);
  // Nobody flinches who dies.
  expect(seconds([unit('nut'), unit('pitaya')], 1) - usual).toBeGreaterThan(0.5);
});
