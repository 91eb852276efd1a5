import { expect, test } from 'vitest';
import { marksOf } from '#src/battle/screen/unitMarks';
import type { Plant } from '#src/battle/units/Plant';
import { FoodSkillTime, SkillTime } from '#src/enums/skill';
import { type UnitSpec, withNumbers } from '#tests/kit/fight';
import { apple, apples, type Staged, shelled, stage, strengthOf } from './level';

const { GameBeginPre } = SkillTime;

const alive = (world: Staged, isLeft = false): Plant[] => world.battle.getAlivePlants(isLeft);
const names = (world: Staged, isLeft = false): string[] => alive(world, isLeft).map(({ name }) => name);
const spent = (sunshine: number) => ({ world: { run: { getRound: () => 4, costYgNum: { 4: sunshine } } } });

test('a man-eater swallows the foremost unit at first and after every two clashes, and gains its strength', () => {
  const world = stage('shirenhuaboss', apples(5, 900), { clashes: 2 });
  const [att, hp] = strengthOf(world.boss);
  world.begin();
  expect([world.row(), strengthOf(world.boss)]).toEqual([
    [0, 900, 900, 900, 900],
    [att! + 1, hp! + 900],
  ]);
  const left = [4, 4, 3, 3, 2].map(() => {
    world.blows();
    return alive(world, true).length;
  });
  expect(left).toEqual([4, 4, 3, 3, 2]);
});

test('a pineapple gives back half of the blows that hurt it, and heals at every second hit', () => {
  const world = stage('boss_pineapple', [apple(900, 11)], { heal: 7 });
  const { boss } = world;
  world.begin();
  world.hurt();
  expect(world.row()).toEqual([900]);
  world.hurt();
  const hp = boss.getHp();
  world.blows();
  expect([world.row(), boss.getHp()]).toEqual([[900 - boss.getAtt() - 6], hp - 11]);
  world.blows();
  expect([world.row(), boss.getHp()]).toEqual([[900 - 2 * boss.getAtt() - 6], hp - 22 + 7]);
});

test('a judge destroys a row that has a gap, or more attack than the judge has health, and no death skill acts', () => {
  const gap = stage('boss_yangtao', [...apples(3), 'danangua'], { clashes: 9 });
  gap.begin(GameBeginPre);
  expect(gap.board()).toBe('');
  for (const [more, left] of [
    [0, 5],
    [1, 0],
  ] as const) {
    const world = stage('boss_yangtao', apples(4), { clashes: 9 });
    const full = stage('boss_yangtao', [...apples(4), apple(9, world.boss.getHp() - 4 + more)], { clashes: 9 });
    full.begin(GameBeginPre);
    expect(alive(full, true)).toHaveLength(left);
  }
});

test('the hardest judge also destroys a row with too few stars', () => {
  const row = (cultivateLV: number): UnitSpec[] => Array.from({ length: 5 }, () => apple(9, 1, { cultivateLV }));
  for (const [star, left] of [
    [3, 5],
    [2, 0],
  ] as const) {
    const world = stage('boss_yangtao_lunatic', row(star), { clashes: 9, stars: 10 });
    world.begin(GameBeginPre);
    expect(alive(world, true)).toHaveLength(left);
  }
});

test('hits bring a peanut boss two small peanuts at most; one that bursts shares its damage among the row', () => {
  const world = stage('boss_peanut', apples(3, 50), { hurts: 2, att: 3, hp: 4, harm: 10 });
  for (let i = 0; i < 2; i++) world.hurt();
  const [front] = alive(world);
  expect(strengthOf(front!)).toEqual([3, 4]);
  for (let i = 0; i < 7; i++) world.hurt();
  expect([names(world), alive(world)[0]]).toEqual([['boss_small_peanut', 'boss_small_peanut', 'boss_peanut'], front]);
  world.kill(front!);
  expect(world.row()).toEqual([46, 46, 46]);
});

test('the hardest peanut boss grows when a small peanut bursts, as long as it is alive', () => {
  const world = stage('boss_peanut_lunatic', apples(1, 50), { hurts: 9, att: 3, hp: 4, harm: 10 });
  world.begin(GameBeginPre);
  const [att, hp] = strengthOf(world.boss);
  world.kill(alive(world)[0]!);
  expect(strengthOf(world.boss)).toEqual([att! + 10, hp! + 10]);
  const late = stage('boss_peanut_lunatic', apples(1, 50), { hurts: 9, att: 3, hp: 4, harm: 10 });
  late.begin(GameBeginPre);
  late.kill(late.boss);
  late.kill(alive(late)[0]!);
  expect(late.board(false)).toBe('');
});

test('poison adds up until it kills, whatever the health', () => {
  const world = stage('boss_mushroom', apples(2, 900), { hurts: 2, victims: 5, deadly: 2 });
  world.hurt();
  world.hurt();
  expect(alive(world, true).map(({ poisonCount }) => poisonCount)).toEqual([1, 1]);
  world.hurt();
  world.hurt();
  expect(world.board()).toBe('');
});

test('a boss whose table says 0 for a part of its skill does without that part, and nothing worse', () => {
  const bale = stage('baleboss', apples(5), { swallows: 0, hurts: 1, harm: 0 });
  bale.begin();
  bale.hurt();
  expect(bale.row()).toEqual([9, 9, 9, 9, 9]);

  const radish = stage('boss_Wluobo', apples(1), { harm: 0, hits: 2, behind: 1, percent: 50 });
  radish.begin();
  expect(radish.boss.isHaveGuoKeBuff()).toBe(false);

  const papaya = stage('boss_papaya', apples(2), { rounds: 0, harm: 1, fresh: 1, tired: 1, last: 1 });
  papaya.begin(GameBeginPre);
  expect(alive(papaya, true).some((unit) => unit.isHaveSilence())).toBe(false);

  const pineapple = stage('boss_pineapple', [apple(900, 10)], { heal: 0 });
  pineapple.begin();
  pineapple.blows(3);
  expect(pineapple.row()).toEqual([900 - 3 * pineapple.boss.getAtt() - 2 * 5]);

  const spider = stage('boss_spider_hard', ['apple', 'pear', 'hg'], { count: 1, harm: 0, times: 2 });
  spider.begin(GameBeginPre);
  expect(names(spider, true)).toEqual(['hg', 'pear', 'apple']);

  const still = stage('boss_spider_hard', apples(2), { count: 0, harm: 5, times: 2 });
  still.begin(GameBeginPre);
  expect(still.row()).toEqual([9, 9]);

  const okra = stage('boss_okra_hard', [apple(1), ...apples(4, 900)], { percent: 100, kills: 0, more: 1 });
  okra.begin(GameBeginPre);
  okra.blows();
  const splashed = 900 - okra.boss.getAtt();
  expect(okra.row()).toEqual([0, splashed, 900, 900, 900]);
});

test('a papaya boss loses less to a hit the weaker it is, and gains attack each time it is nearly dead', () => {
  const numbers = { rounds: 0, harm: 1, fresh: 3, tired: 2, last: 4, rage: 5 };
  const world = stage('boss_papaya_lunatic', apples(2, 50), numbers);
  const { boss } = world;
  const full = boss.getHp();
  world.begin(GameBeginPre);
  expect(alive(world, true).every((unit) => unit.isHaveSilence())).toBe(true);
  const lossAt = (share: number): number => {
    boss.addTempData(Math.round(full * share) - boss.getHp(), 0);
    const before = boss.getHp();
    world.hurt(10);
    return before - boss.getHp();
  };
  const att = boss.getAtt();
  expect([0.9, 0.5, 0.25, 0.05].map(lossAt)).toEqual([30, 20, 10, 4]);
  expect(boss.getAtt()).toBe(att + 5);
  lossAt(0.5);
  lossAt(0.05);
  expect(boss.getAtt()).toBe(att + 10);
});

test('a unit that is let out again is as bewitched as it was when it was swallowed', () => {
  const left = [apple(50), { shirenhua: { baseData: { hp: 50, att: 1 } } }];
  const world = stage('boss_lianhua', left, { hits: 3, sharers: 2, most: 4 });
  world.begin(GameBeginPre);
  world.tell({ eventTime: SkillTime.GameBegin, param: [1] });
  world.kill(world.unit(1));
  expect(alive(world, true).map(({ bewitchCount, name }) => [name, bewitchCount])).toEqual([['apple', 3]]);
});

test('a bewitched unit’s blows hurt its own row, and while there is one the boss loses little to any hit', () => {
  const numbers = { hits: 3, sharers: 2, most: 4 };
  const world = stage('boss_lianhua', [apple(500, 21), apple(500, 21)], numbers);
  const { boss } = world;
  world.begin(GameBeginPre);
  const [front, second] = alive(world, true);
  const hp = boss.getHp();
  boss.skillAttPlantTemp(second!, -30);
  world.run();
  expect([front!.bewitchCount, boss.getHp(), world.row()]).toEqual([2, hp - 4, [500, 500]]);
  world.blows();
  expect([front!.bewitchCount, boss.getHp(), world.row()]).toEqual([1, hp - 8, [500 - 11 - boss.getAtt(), 489]]);
  boss.skillAttPlantTemp(second!, -1);
  boss.skillAttPlantTemp(second!, -30);
  expect(boss.getHp()).toBe(hp - 8 - 1 - 30);
});

test('a bewitched unit that dies of its own blow dies once, and the next unit is bewitched', () => {
  const world = stage('boss_lianhua_lunatic', [apple(8, 50), apple(900, 1)], { hits: 3, sharers: 2, most: 4 });
  world.begin(GameBeginPre);
  const [front, second] = alive(world, true);
  const [att, hp] = strengthOf(world.boss);
  const heard = world.events();
  world.blows();
  expect(heard.filter(({ eventTime }) => eventTime === SkillTime.TeamOneDie)).toHaveLength(1);
  expect([front!.isDie, second!.bewitchCount]).toEqual([true, 3]);
  expect(strengthOf(world.boss)).toEqual([att! + 50, hp! - 4 + 8]);
});

test('a bewitched unit that falls last can’t do the boss more harm with its death skill than before', () => {
  const left = [{ yingtao: { baseData: { hp: 1, att: 20 } } }];
  const world = stage('boss_lianhua', left, { hits: 3, sharers: 2, most: 4 });
  const hp = world.boss.getHp();
  withNumbers(world.unit(0), { percent: 100, most: 20 });
  world.begin(GameBeginPre);
  world.blows();
  expect([world.board(), hp - world.boss.getHp()]).toEqual(['', 4 + 4]);
});

test('a bewitched unit that dies of its own splash dies once', () => {
  const splash = [
    { foodSkillTime: FoodSkillTime.PlantAtt, foodState: 'xiguazi', parameter: [-1, 100, 1, -1, 1] },
  ] as const;
  const front = { apple: { baseData: { hp: 8, att: 50 }, foodBuff: splash } };
  const world = stage('boss_lianhua', [front, apple(900, 1)], { hits: 3, sharers: 2, most: 4 });
  world.begin(GameBeginPre);
  const { battle } = world;
  const guard = battle.createUnit({ name: 'zombie', baseData: { hp: 900, att: 0 } }, false)!;
  battle.right.addTempBuyedItemData(0, guard);
  const heard = world.events();
  world.blows();
  expect(heard.filter(({ eventTime }) => eventTime === SkillTime.TeamOneDie)).toHaveLength(1);
});

test('a melon seed splits into five at the third hit, and each one that falls leaves its strength to the next', () => {
  const world = stage('boss_guazi', apples(1, 900), { hurts: 3 });
  const { boss } = world;
  world.begin(GameBeginPre);
  world.hurt();
  world.hurt();
  expect(alive(world)).toEqual([boss]);
  const [att, hp] = strengthOf(boss).map((value, i) => Math.ceil((value - i) / 5));
  world.hurt();
  expect(alive(world).map(strengthOf)).toEqual(Array.from({ length: 5 }, () => [att, hp]));
  world.kill(alive(world)[1]!);
  expect(alive(world).map((unit) => unit.getAtt())).toEqual([att, 2 * att!, att, att]);
  for (const unit of alive(world).toReversed()) world.kill(unit);
  expect(world.board(false)).toBe('');
});

test.each([
  ['boss_guazi_hard', 3, 2],
  ['boss_guazi_lunatic', 3, 0],
  // Only five find room.
  ['boss_guazi_hard', 6, 4],
] as const)(
  'the death of the rearmost seed of %s, which has %i, brings the boss back in its hardest form, with a shell',
  (name, seeds, seedsLeft) => {
    const world = stage(name, apples(1, 900), { seeds });
    world.begin(GameBeginPre);
    expect(names(world)).toEqual(Array.from({ length: Math.min(5, seeds) }, () => 'boss_small_guazi'));
    while (alive(world).length > seedsLeft && !names(world).includes('boss_guazi_lunatic'))
      world.kill(alive(world).at(seedsLeft > 0 ? -1 : 0)!);
    const back = alive(world).find(({ isBoss }) => isBoss)!;
    expect([names(world).length, back.name, back.isHaveGuoKeBuff()]).toEqual([
      seedsLeft + 1,
      'boss_guazi_lunatic',
      true,
    ]);
  },
);

test.each([
  [
    ['apple', 'pear', 'hg', 'nut', 'corn'],
    ['nut', 'corn', 'hg', 'apple', 'pear'],
  ],
  // Whoever stands at the place that one of them takes goes to where that one came from.
  [
    [null, 'corn', 'apple', 'pear', 'hg'],
    ['pear', 'hg', 'apple', 'corn'],
  ],
] as const)(
  'a spider pulls the last two of %j to the front until the fight is over, and hits them harder',
  (row, then) => {
    const left = row.map((name): UnitSpec => name && { [name]: { baseData: { hp: 50, att: 1 } } });
    const world = stage('boss_spider_hard', left, { count: 2, harm: 10, times: 1.5 });
    const { left: side } = world.battle;
    side.resetGamebeginpre_gamebegin_arr();
    world.begin(GameBeginPre);
    expect(names(world, true)).toEqual(then);
    expect(side.gamebeginpre_gamebegin_arr.map((unit) => unit?.name ?? null)).toEqual(row);
    expect(world.unit(1).getHp()).toBe(35);
    side.clearTempPlant();
    expect(side.buyedPlants.map((unit) => unit?.name ?? null)).toEqual(row);
  },
);

test('a pitcher heals after every second clash, and its hardest form grows by each unit that it kills', () => {
  const world = stage('boss_nepenthe_lunatic', [apple(10, 4), apple(900, 1)], { clashes: 2, heal: 5, percent: 50 });
  const [att, hp] = strengthOf(world.boss);
  world.blows();
  expect(strengthOf(world.boss)).toEqual([att! + 2, hp! - 4 + 5]);
  world.blows();
  expect([world.boss.getHp(), world.row()[1]]).toEqual([hp! - 4 + 5 - 1 + 5, 900 - world.boss.getAtt() - 5]);
});

test('a seed boss gains an advantage from each school in the row that it faces', () => {
  const row: UnitSpec[] = ['apple', 'pear', 'lotus', 'nut', 'hg'];
  const world = stage('boss_seed', row, { att: 2, hp: 3, most: 6, clashes: 2, harm: 1, rest: 0, percent: 0 });
  const { boss } = world;
  const schools = alive(world, true).map(({ plantCategories }) => plantCategories);
  const [att, hp] = strengthOf(boss);
  world.begin(GameBeginPre);
  const fruits = schools.filter((school) => school === 1).length;
  expect([schools.length, fruits]).toEqual([5, 2]);
  expect(strengthOf(boss)).toEqual([att! + 2 * fruits, hp! + 3 * fruits]);
  const before = boss.getHp();
  world.hurt(40);
  expect(boss.getHp()).toBe(before - 6);
  const comesBack = (unit: Plant) => marksOf(unit).some(({ picture }) => picture === 'buff_relife');
  expect(comesBack(boss)).toBe(true);
  world.kill(boss);
  expect([alive(world)[0]!.plantType, comesBack(alive(world)[0]!)]).toEqual([boss.plantType, false]);
  world.kill(alive(world)[0]!);
  expect(world.board(false)).toBe('');
});

test('a gap in the row makes a seed almost invulnerable', () => {
  const world = stage('boss_seed', apples(4), { att: 0, hp: 0, most: 6, clashes: 2, harm: 1 });
  const [att, hp] = strengthOf(world.boss);
  world.begin(GameBeginPre);
  world.hurt(40);
  expect(strengthOf(world.boss)).toEqual([att! + 999, hp! - 1]);
});

test('a sunflower destroys the row if the player has spent little sunshine, else it grows by what they spent', () => {
  const numbers = { sunshine: 0, step: 4, att: 1, hp: 2, flare: 5, harm: 3, least: 8 };
  const mean = stage('boss_superSunFlower_hard', apples(5), numbers, spent(8));
  mean.begin(GameBeginPre);
  expect(mean.board()).toBe('');
  const fair = stage('boss_superSunFlower_hard', apples(5), numbers, spent(11));
  const [att, hp] = strengthOf(fair.boss);
  fair.begin(GameBeginPre);
  expect([fair.row(), strengthOf(fair.boss)]).toEqual([
    [3, 3, 3, 3, 3],
    [att! + 2, hp! + 4],
  ]);
});

const priest = { most: 5, splash: 50, att: 4, blows: 2, bolt: 100, fading: 30 };

test.each([
  ['boss_luobo', 2, ['boss_totem_lightning']],
  ['boss_luobo_hard', 2, ['boss_totem_fire_hard', 'boss_totem_lightning_hard']],
  ['boss_luobo_lunatic', 1, ['boss_totem_iron_lunatic']],
  ['boss_luobo_lunatic', 0, ['boss_totem_iron_lunatic']],
] as const)('%s raises %i totems at most behind itself', (name, totems, raised) => {
  const world = stage(name, apples(1), { ...priest, totems });
  world.begin(GameBeginPre);
  const [boss, ...others] = names(world);
  expect([boss, others.sort()]).toEqual([name, raised]);
});

test('each totem strengthens its boss for as long as it stands', () => {
  const world = stage('boss_luobo_lunatic', apples(5, 900), { ...priest, totems: 3 });
  const { boss } = world;
  const totem = (part: string): Plant => alive(world).find(({ name }) => name.includes(part))!;
  const att = boss.getAtt();
  world.begin(GameBeginPre);
  expect(boss.getAtt()).toBe(att + 4);
  const hp = boss.getHp();
  world.hurt(9);
  expect(boss.getHp()).toBe(hp - 5);
  world.blows(2);
  const splash = 2 * Math.ceil((att + 4) / 2);
  expect(world.row()).toEqual([900 - 2 * (att + 4) - 100, 900 - splash - 70, 851, 865, 875]);
  for (const part of ['iron', 'fire', 'lightning']) world.kill(totem(part));
  world.hurt(9);
  expect(strengthOf(boss)).toEqual([att, hp - 5 - 2 - 9]);
  const before = world.row();
  world.blows(2);
  expect(world.row()).toEqual(before.with(0, before[0]! - 2 * att));
});

test('a carrot rains blades after every second clash, and its hard form heals after every third', () => {
  const world = stage('boss_rluobo_hard', apples(2, 900), { clashes: 2, harm: 5, rest: 3, percent: 10 });
  const hp = world.boss.getHp();
  const seen = Array.from({ length: 6 }, () => {
    world.blows();
    return [900 - world.row()[1]!, world.boss.getHp()];
  });
  const heal = Math.floor(hp / 10);
  expect(seen).toEqual([
    [0, hp - 1],
    [5, hp - 2],
    [5, hp - 3 + heal],
    [10, hp - 4 + heal],
    [10, hp - 5 + heal],
    [15, hp - 6 + 2 * heal],
  ]);
});

test('the moon weakens the row; its hard form turns into minions, and is back once when they have fallen', () => {
  const numbers = { att: 2, hp: 3, attLoss: 5, hpLoss: 4, minions: 2, minionAtt: 1, minionHp: 97, weakness: 20 };
  const world = stage('boss_tanhua_hard', [apple(9, 9)], numbers);
  const full = strengthOf(world.boss);
  world.begin(GameBeginPre);
  expect([world.board(), names(world)]).toEqual(['apple 5/4', Array.from({ length: 3 }, () => 'bossMonsterLucidum')]);
  const [minion] = alive(world);
  for (const hp of [90, 78, 64]) {
    minion!.skillAttPlantTemp(null, -10);
    expect(minion!.getHp()).toBe(hp);
  }
  for (const unit of alive(world)) world.kill(unit);
  expect([names(world), strengthOf(alive(world)[0]!)]).toEqual([['boss_tanhua_hard'], full]);
  world.kill(alive(world)[0]!);
  expect(world.board(false)).toBe('');
});

test('an okra leaves mushrooms, and is back once when they are gone', () => {
  const numbers = { mushrooms: 2, att: 3, hp: 4, times: 1, percent: 0, kills: 2, more: 0 };
  const world = stage('boss_okra', apples(1), numbers);
  const seen: string[][] = [];
  while (alive(world).length > 0) {
    seen.push(names(world));
    const [front] = alive(world);
    if (front!.isBoss && front !== world.boss) withNumbers(front!, numbers);
    world.kill(front!);
  }
  const round = [['boss_okra'], ['mushroom', 'mushroom'], ['mushroom']];
  expect(seen).toEqual([...round, ...round]);
});

test('the blows of the hard okra splash further behind their target with each kill of its side', () => {
  const numbers = { mushrooms: 0, att: 0, hp: 0, times: 0, percent: 50, kills: 1, more: 2 };
  const world = stage('boss_okra_hard', [apple(1), ...apples(4, 900)], numbers);
  world.begin(GameBeginPre);
  const harm = Math.ceil(world.boss.getAtt() / 2);
  world.blows();
  expect(world.row()).toEqual([0, 900 - harm, 900, 900, 900]);
  world.blows();
  expect(world.row().slice(2)).toEqual([900 - harm, 900 - harm, 900 - harm]);
});

test('an imp fights in front of its fire king, and strikes the whole row after some blows', () => {
  const world = stage('boss_burnfruits', apples(2, 900), { att: 5, hp: 500, blows: 2, harm: 7 });
  world.begin(GameBeginPre);
  expect(names(world)).toEqual(['bossMonsterYm', 'boss_burnfruits']);
  world.blows(2);
  expect(world.row()).toEqual([900 - 10 - 7, 893]);
});

test('the storm of the trial boss breaks shells, and takes 1 health from units without one', () => {
  const world = stage('peakQualifierBoss', [apple(9, 1, shelled), apple(9), apple(1)]);
  const heard = world.events();
  world.begin(GameBeginPre);
  expect([world.row(), world.unit(0).isHaveGuoKeBuff()]).toEqual([[9, 8, 0], false]);
  expect(heard.some(({ eventTime }) => eventTime === SkillTime.SelfHunt)).toBe(false);
});
