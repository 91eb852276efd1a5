import { expect, test, vi } from 'vitest';
import { askerOf } from '#src/battle/core/events';
import type { Plant } from '#src/battle/units/Plant';
import type { PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const apple = (hp: number): UnitSpec => ({ apple: { baseData: { hp, att: 1 } } });
const mine = (name: PlantName, att = 1): UnitSpec => ({
  [name]: { baseData: { hp: 5, att } },
});

interface Case {
  what: string;
  left: UnitSpec[];
  numbers: Record<string, number>;
  M?: number;
  /** Both rows afterwards: the player's, then the opponent's. */
  boards: [string, string];
}

test.each<Case>([
  {
    what: 'banana hits everybody',
    left: [apple(9), mine('banana')],
    numbers: { harm: 3 },
    boards: ['apple 6/1', 'apple 6/1, apple 6/1'],
  },
  {
    what: 'xrq hits some enemies',
    left: [apple(9), mine('xrq')],
    numbers: { harm: 3 },
    M: 2,
    boards: ['apple 9/1', 'apple 6/1, apple 6/1'],
  },
  {
    what: 'yingtao hits its neighbours',
    left: [apple(9), mine('yingtao', 4), apple(9)],
    numbers: { percent: 50, most: 9 },
    boards: ['apple 7/1, apple 7/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'yingtao in front hits the enemy in front',
    left: [mine('yingtao', 4), apple(9)],
    numbers: { percent: 100, most: 3 },
    boards: ['apple 6/1', 'apple 6/1, apple 9/1'],
  },
  {
    what: 'xiaonangua leaves a zombie',
    left: [apple(9), mine('xiaonangua'), apple(8)],
    numbers: { att: 2, hp: 3 },
    boards: ['apple 9/1, zombie 3/2, apple 8/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'lianhua hits all enemies',
    left: [apple(9), mine('lianhua')],
    numbers: { harm: 3 },
    boards: ['apple 9/1', 'apple 6/1, apple 6/1'],
  },
  {
    what: 'jianguo leaves shells to others',
    left: [apple(9), mine('jianguo')],
    numbers: { att: 2 },
    M: 2,
    boards: ['apple 9/3', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'peanut leaves a soldier for every three of its attack',
    left: [apple(9), mine('peanut', 8)],
    numbers: { att: 1, hp: 2, most: 5, moreHp: 9, moreAtt: 9 },
    boards: ['apple 9/1, zombie5 2/1, zombie5 2/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'peanut strengthens shells for soldiers without a place',
    left: [apple(9), { nut: { baseData: { hp: 4, att: 1 } } }, apple(9), apple(9), mine('peanut', 99)],
    numbers: { att: 1, hp: 2, most: 3, moreHp: 2, moreAtt: 1 },
    boards: ['apple 9/1, nut 8/3, apple 9/1, apple 9/1, zombie5 2/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'danangua leaves as many warriors as there is room for',
    left: [apple(9), apple(8), apple(7), apple(6), mine('danangua')],
    numbers: { att: 2, hp: 3 },
    boards: ['apple 9/1, apple 8/1, apple 7/1, apple 6/1, zombie3 3/2', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'bamboo leaves a panda',
    left: [mine('bamboo'), apple(9)],
    numbers: { att: 2, hp: 3 },
    boards: ['pandas 3/2, apple 9/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'ningmeng leaves a zombie to the enemy',
    left: [mine('ningmeng'), apple(9)],
    numbers: { att: 2, hp: 3 },
    boards: ['apple 9/1', 'apple 9/1, apple 9/1, zombie2 3/2'],
  },
  {
    what: 'pugongying strengthens as many as there are',
    left: [mine('pugongying'), apple(9)],
    numbers: { att: 2, hp: 3 },
    M: 2,
    boards: ['apple 12/3', 'apple 9/1, apple 9/1'],
  },
])('$what', ({ left, numbers, M, boards }) => {
  const world = fight({ left, right: [apple(9), apple(9)] }).stand();
  const dying = world.battle.left.buyedPlants.find((unit) => !['apple', 'nut'].includes(unit!.name))!;
  withNumbers(dying, numbers, M);
  world.battle.clock.run(dying.chuSi(null));
  world.run();
  expect([world.board(), world.board(false)]).toEqual(boards);
});

test('the peel of a banana that falls with the last enemy is seen to slide into its own row', () => {
  const world = fight({ left: [mine('banana'), apple(9), apple(9)], right: [apple(1), apple(1)] }).stand();
  const shot = vi.spyOn(world.battle.stage, 'shot');
  const [banana, , last] = world.battle.left.buyedPlants;
  withNumbers(banana!, { harm: 3 });
  for (const unit of [...world.battle.right.buyedPlants, banana]) die(world, unit!);
  expect(world.board()).toBe('apple 6/1, apple 6/1');
  expect(shot.mock.calls.map(([from, to]) => [from, to])).toEqual([[last, world.unit(1, false)]]);
});

test('a black rose repeats a death skill, and of several the rearmost one does', () => {
  const world = fight({ left: [mine('xrq'), 'blockMG', 'blockMG'], right: [apple(20)] }).stand();
  const asked: number[] = [];
  for (const place of [1, 2]) {
    // biome-ignore lint/correctness/useYield: answers at once
    world.unit(place).grantRepeat = function* (repeatIdx) {
      asked.push(10 * place + repeatIdx);
      return repeatIdx < 2;
    };
  }
  withNumbers(world.unit(0), { harm: 3 }, 1);
  world.battle.clock.run(world.unit(0).chuSi(null));
  world.run();
  expect([asked, world.board(false)]).toEqual([[20, 21, 22], 'apple 11/1']);
});

test('a black rose also repeats death skills that find no room and nobody to reach', () => {
  const left = [mine('spark'), mine('peanut'), mine('ningmeng'), 'blockMG'] as const;
  const world = fight({ left: [...left], right: Array.from({ length: 5 }, () => apple(9)) }).stand();
  const row = [...world.battle.left.buyedPlants];
  const asked: number[] = [];
  // biome-ignore lint/correctness/useYield: answers at once
  row[3]!.grantRepeat = function* (repeatIdx) {
    asked.push(repeatIdx);
    return repeatIdx < 1;
  };
  withNumbers(row[0]!, { most: 2 }, 0);
  for (const unit of row.slice(0, 3)) die(world, unit!);
  expect(asked).toEqual([0, 1, 0, 1, 0, 1]);
});

test('a living unit whose death skill is woken lives on, and no unit reacts to a death', () => {
  const world = fight({ left: [mine('xrq'), 'yinghua'], right: [apple(9)] }).stand();
  withNumbers(world.unit(0), { harm: 3 }, 1);
  const heard = world.events();
  const asker = world.unit(1);
  world.tell({ eventTime: SkillTime.SelfDie, plant: world.unit(0), param: { isFromConvallaria: asker } });
  expect([world.board(), world.board(false)]).toEqual(['xrq 5/1, yinghua 3/3', 'apple 6/1']);
  const withered = heard.find(({ eventTime }) => eventTime === SkillTime.TeamMateDiaoLin);
  expect(askerOf(withered?.param)).toBe(asker);
});

const die = (world: FightWorld, unit: Plant): void => {
  world.battle.clock.run(unit.chuSi(null));
  world.run();
};

test('the lightning of a spark jumps on when its holder dies, and no unit holds more than its limit', () => {
  const world = fight({ left: [mine('spark'), apple(9)] }).stand();
  const [spark, holder] = world.battle.left.buyedPlants;
  withNumbers(spark!, { att: 1, hp: 2, most: 2 }, 3);
  world.battle.setMaxSDNum();
  die(world, spark!);
  expect(world.board()).toBe('apple 13/3');
  world.battle.left.addTempBuyedItemData(
    1,
    world.battle.createUnit({ name: 'nut', baseData: { hp: 4, att: 1 } }, true)!,
  );
  die(world, holder!);
  expect(world.board()).toBe('nut 8/3');
});

test('all lucidums of a row share one limit, and strengthen fallen ghosts and those in the shop, too', () => {
  const world = fight({ left: [mine('lucidum'), mine('lucidum'), mine('seaweed')] }).stand();
  const row = [...world.battle.left.buyedPlants];
  for (const unit of row.slice(0, 2)) withNumbers(unit!, { att: 2, times: 1 });
  for (const unit of row.slice(0, 2)) die(world, unit!);
  expect(world.board()).toBe('seaweed 5/3');
  expect(world.battle.left.shopGhostAddData).toEqual({ hp: 0, att: 2 });
  world.battle.left.clearTempPlant();
  expect(world.board()).toBe('lucidum 5/3, lucidum 5/3, seaweed 5/3');
});

test('pansy brings back the ghosts that died before it, with the skill uses that they have left', () => {
  const world = fight({ left: [mine('lucidum'), 'apple', mine('seaweed'), mine('pansy')] }).stand();
  const [lucidum, apple, seaweed, pansy] = world.battle.left.buyedPlants;
  withNumbers(pansy!, { count: 2 });
  for (const unit of [apple, lucidum, seaweed, pansy]) die(world, unit!);
  const names = () => world.battle.getAlivePlants().map(({ name }) => name);
  expect(names()).toEqual(['lucidum', 'seaweed']);
  expect(world.unit(0)._skillTimes).toBe(1);
});

test('the ghosts of an opponent’s pansy come back with the stars of the player’s cards', () => {
  const right = [{ seaweed: { cultivateLV: 9 } }, { pansy: { cultivateLV: 9 } }];
  const world = fight({ right, world: { cards: { level: () => 4 } } }).stand();
  const [seaweed, pansy] = world.battle.right.buyedPlants;
  for (const unit of [seaweed, pansy]) die(world, unit!);
  expect(world.battle.getAlivePlants(false).map(({ name, star }) => [name, star])).toEqual([['seaweed', 4]]);
});

test('a ghost that pansy calls is as strong as those in the shop, and a pansy that was called calls none', () => {
  const world = fight({ left: [mine('pansy'), mine('pansy')] }).stand();
  world.battle.left.addShopGhostAddData(30, 20, 1);
  const [first, second] = world.battle.left.buyedPlants;
  const plain = world.battle.createUnit({ name: 'pansy' }, true)!;
  for (const unit of [first, second]) withNumbers(unit!, { count: 1 });
  for (const unit of [first, second]) die(world, unit!);
  expect(world.board()).toBe(`pansy ${plain.getHp() + 30}/${plain.getAtt() + 20}`);
  const called = world.battle.getAlivePlants()[0]!;
  world.battle.left.addTempBuyedItemData(1, world.battle.createUnit({ name: 'seaweed' }, true)!);
  die(world, world.battle.getAlivePlants()[1]!);
  die(world, called);
  expect(world.board()).toBe('');
});

test.each([0, 3])('a dying fruit with %i copies turns into a simple plant of the first tier', (eatNum) => {
  const world = fight({ left: [{ fruit: { eatNum } }, apple(9)] }).stand();
  const [egg] = world.battle.left.buyedPlants;
  withNumbers(egg!, { rank: 1 });
  die(world, egg!);
  const [hatched, behind] = world.battle.getAlivePlants();
  const { cardType, quality, rank } = world.battle.world.tables.card(hatched!.plantType)!;
  expect([quality, rank, cardType === PlantCategories.Ke, hatched!.isSuperPlant()]).toEqual([
    1,
    1,
    false,
    eatNum === 3,
  ]);
  expect(behind!.getHp()).toBe(9);
});
