import { expect, test } from 'vitest';
import type { SunshineChange } from '#src/battle/core/World';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec, withNumbers } from '#tests/kit/fight';
import { type Garden, garden, unit } from './garden';

interface Case {
  what: string;
  /** The player's row. Its first unit acts. */
  row: UnitSpec[];
  numbers?: Record<string, number>;
  M?: number;
  act: (garden: Garden) => void;
  board: string;
}

const end = ({ moment }: Garden) => moment(SkillTime.EndBeiZhan);

test.each<Case>([
  {
    what: 'taozi grows with other fruits that come or merge, a limited number of times',
    row: [unit('taozi')],
    numbers: { att: 1, hp: 2, uses: 2 },
    act({ buy }) {
      buy('nut', 1);
      for (let i = 0; i < 3; i++) buy('apple', 2);
    },
    board: 'taozi 9/3, nut 4/1, apple 4/4',
  },
  {
    what: 'bale swallows half a plant of the shop',
    row: [unit('bale')],
    numbers: { percent: 50, uses: 1 },
    act({ buy, left }) {
      left.shopPlants[1]!.plantData = null;
      buy('apple', 2);
      buy('apple', 2);
    },
    board: 'bale 6/2, apple 3/3',
  },
  {
    what: 'baoCai takes nothing frozen',
    row: [],
    act({ buy, left }) {
      left.lockPlant(1, true);
      buy('baoCai', 0);
    },
    board: 'baoCai 5/2',
  },
  {
    what: 'baoCai pulls out one more when it becomes super',
    row: [{ baoCai: { baseData: { hp: 5, att: 1 }, eatNum: 2 } }],
    numbers: { percent: 100 },
    act({ buy, left }) {
      left.lockPlant(1, true);
      buy('baoCai', 0);
      expect(left.shopPlants.some(({ muteTouch }) => muteTouch)).toBe(false);
    },
    board: 'baoCai 8/4',
  },
  {
    what: 'baoCai leaves the plant that it brings by becoming super, also when others act before it',
    row: [{ baoCai: { baseData: { hp: 5, att: 1 }, eatNum: 2 } }, unit('taozi')],
    numbers: { percent: 100 },
    act({ buy, left }) {
      for (const place of [0, 1]) left.lockPlant(place, true);
      left._putOffer(2, ActionPlant.apple);
      left.buyPlant(2, 4, 0);
      buy('baoCai', 0);
    },
    board: 'baoCai 6/2, taozi 6/2, apple 2/2',
  },
  {
    what: 'strawberry strengthens units that eat, a limited number of times',
    row: [unit('strawberry'), unit('nut')],
    numbers: { att: 1, hp: 2, uses: 2 },
    act({ feed }) {
      feed('sanjitou', 1);
      feed('guantou_guoke', 0);
      feed('sanjitou', 1);
    },
    board: 'strawberry 7/2, nut 7/2',
  },
  {
    what: 'a sold bbseed leaves its strength to others of its row',
    row: [unit('bbseed'), unit('nut'), unit('bbseed')],
    numbers: { count: 2, att: 1, hp: 2, mostAtt: 3, mostHp: 9 },
    act({ sell, world }) {
      world.unit(0).gain(20, 20);
      sell(0);
    },
    board: 'nut 16/5, bbseed 5/1',
  },
  {
    what: 'blueberry reaches other fruits',
    row: [unit('blueberry'), unit('nut'), unit('apple'), unit('mht')],
    numbers: { count: 3, att: 2 },
    act: end,
    board: 'blueberry 5/1, nut 5/1, apple 5/3, mht 5/3',
  },
  {
    what: 'ganzhe reaches other fruits and all-round units',
    row: [unit('ganzhe'), unit('nut'), unit('apple'), unit('parasiticgrass')],
    numbers: { att: 1, hp: 2 },
    act: end,
    board: 'ganzhe 5/1, nut 5/1, apple 7/2, parasiticgrass 7/2',
  },
  {
    what: 'juzi in front strengthens the next unit behind it',
    row: [unit('juzi'), null, unit('nut'), unit('apple')],
    numbers: { att: 1, hp: 2 },
    act: end,
    board: 'juzi 5/1, nut 7/2, apple 5/1',
  },
  {
    what: 'pear feeds the foremost fruits, each with a plant of its own',
    row: [unit('pear'), unit('nut'), unit('apple'), unit('apple')],
    numbers: { percent: 100 },
    act(made) {
      made.left._putOffer(1, ActionPlant.apple);
      end(made);
    },
    board: 'pear 7/3, nut 5/1, apple 7/3, apple 5/1',
  },
  {
    what: 'mandela reaches ghosts, itself among them, also those bought later',
    row: [unit('mandela'), unit('nut'), unit('seaweed')],
    numbers: { att: 2 },
    act(made) {
      end(made);
      made.buy('pansy', 4);
    },
    board: 'mandela 5/3, nut 5/1, seaweed 5/3, pansy 7/10',
  },
  {
    what: 'qsh counts schools, but not too many',
    row: [unit('qsh'), unit('nut'), unit('apple'), unit('nut')],
    numbers: { att: 1, hp: 2 },
    M: 2,
    act: end,
    board: 'qsh 9/3, nut 5/1, apple 5/1, nut 5/1',
  },
  {
    what: 'youlan keeps a part of the flowers that are sold, a limited number of times',
    row: [unit('youlan'), unit('yinghua'), unit('nut'), unit('yinghua')],
    numbers: { percent: 50, uses: 1 },
    act({ sell }) {
      for (const place of [2, 1, 3]) sell(place);
    },
    board: 'youlan 8/2',
  },
  {
    what: 'nepenthe strengthens a flower with every second one from the shop, a limited number of times',
    row: [unit('nepenthe'), unit('yinghua'), unit('nut')],
    numbers: { att: 10, hp: 20, uses: 1 },
    M: 2,
    act({ buy }) {
      for (const name of ['nut', 'yinghua'] as const) buy(name, name === 'nut' ? 2 : 1);
      for (let i = 0; i < 3; i++) buy('yinghua', 1);
    },
    board: 'nepenthe 5/1, yinghua 29/15, nut 6/2',
  },
  {
    what: 'walnut reaches shells, itself among them, and again for each two more',
    row: [unit('walnut'), unit('apple')],
    numbers: { count: 2, att: 1, hp: 2, more: 1 },
    M: 2,
    act: end,
    board: 'walnut 7/2, apple 5/1',
  },
  {
    what: 'walnut with two more shells acts twice',
    row: [unit('walnut'), unit('guazi'), unit('guazi')],
    numbers: { count: 3, att: 1, hp: 2, more: 1 },
    M: 2,
    act: end,
    board: 'walnut 9/3, guazi 9/3, guazi 9/3',
  },
  {
    what: 'guazi leaves a part of itself to another shell',
    row: [unit('guazi', 5, 3), unit('apple'), unit('nut')],
    numbers: { percent: 50 },
    act: ({ sell }) => sell(0),
    board: 'apple 5/1, nut 8/3',
  },
  {
    what: 'qiezi counts super units',
    row: [unit('qiezi'), { nut: { eatNum: 3 } }, { nut: { eatNum: 3 } }],
    numbers: { att: 1, hp: 2 },
    act: end,
    board: 'qiezi 9/3, nut 7/4, nut 7/4',
  },
  {
    what: 'jtg grows once, however much sunshine is left',
    row: [unit('jtg')],
    numbers: { att: 1, hp: 2 },
    act: end,
    board: 'jtg 7/2',
  },
])('$what', ({ row, numbers, M, act, board }) => {
  const made = garden(row);
  if (numbers) withNumbers(made.world.unit(0), numbers, M);
  act(made);
  expect(made.board()).toBe(board);
  // All of it stays for the run.
  made.left.clearTempPlant();
  expect(made.board()).toBe(board);
});

test('nepenthe counts on when the player has left the preparation and comes back', () => {
  const made = garden(['nepenthe', 'yinghua']);
  made.buy('yinghua', 1);
  const again = garden([], { save: made.battle.getSaveData() });
  for (const { buy } of [made, again]) buy('yinghua', 1);
  expect(again.board()).toBe(made.board());
});

test('jtg doesn’t grow without sunshine', () => {
  const made = garden([unit('jtg')], { world: { run: { getJBNum: () => 0 } } });
  end(made);
  expect(made.board()).toBe('jtg 5/1');
});

test.each([
  [4, 0],
  [14, 2],
])('an apple with %i stars is sold for %i more, which is paid at once', (cultivateLV, more) => {
  const sunshine: number[] = [];
  const run = { subJBNum: ({ subNum }: SunshineChange) => void sunshine.push(-subNum) };
  const { battle } = fight({ left: [{ apple: { cultivateLV } }], world: { random: () => 0.1, run } }).prepare();
  battle.left.sellUnit(0);
  expect(sunshine).toEqual([1, ...Array(more).fill(1)]);
});

test('superSunFlower brings sunshine for flowers bought in the shop, a limited number of times', () => {
  const { buy, left, sunshine, world } = garden([unit('superSunFlower'), unit('yinghua'), unit('yinghua')]);
  withNumbers(world.unit(0), { sunshine: 2, uses: 2 });
  left.moveUnit(2, 1);
  buy('nut', 3);
  expect(sunshine).toEqual([]);
  buy('yinghua');
  buy('lotus', 4);
  buy('lotus');
  expect(sunshine).toEqual([1, 1, 1, 1]);
});

test.each([
  [0.1, [1, 1, 1], 'sunFlower 7/2'],
  [0.9, [1, 1], 'sunFlower 5/1'],
])('sunFlower brings sunshine, and more on lucky days (%d)', (luck, expected, board) => {
  const sunFlower: UnitSpec = { sunFlower: { baseData: { hp: 5, att: 1 }, baseOtherData: { hp: 0, att: 0 } } };
  const made = garden([sunFlower], { world: { random: () => luck } });
  withNumbers(made.world.unit(0), { sunshine: 2, chance: 50, more: 1 });
  Object.defineProperty(made.world.unit(0), 't', { value: { att: 1, hp: 2 } });
  made.moment(SkillTime.BeginBeiZhan);
  expect([made.sunshine, made.board()]).toEqual([expected, board]);
});

test('sunshine counts before its animation ends, so a run that is left at that moment has it', () => {
  const { battle, sunshine } = garden([unit('sunFlower')]);
  battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
  battle.clock.advance(0.01);
  expect([sunshine.length > 0, battle.isActionBegin()]).toEqual([true, true]);
});

test('of the free refreshes that plants bring only the most counts, while free foods are added up', () => {
  const made = garden([unit('freeRefreshFruit'), unit('freeRefreshFruit'), unit('grape'), unit('grape')]);
  const { run } = made.battle.world;
  for (const place of [0, 1, 2, 3]) withNumbers(made.world.unit(place), { times: 2, free: 2, uses: 1 });
  made.moment(SkillTime.BeginBeiZhan);
  expect([run.freeRefreshShopCount, run.skillFreeNum]).toEqual([2, 4]);
});

test.each([0, 1, 2])('a sold grape takes its free foods back, except for the %i that were eaten', (eaten) => {
  const { battle, feed, moment, sell, world } = garden([unit('grape'), unit('nut')]);
  const { run } = battle.world;
  withNumbers(world.unit(0), { free: 2, att: 0, hp: 1, uses: 1 });
  moment(SkillTime.BeginBeiZhan);
  for (let i = 0; i < eaten; i++) {
    run.skillFreeNum--;
    feed('sanjitou', 1);
  }
  expect(world.unit(0).getHp()).toBe(eaten > 0 ? 6 : 5);
  run.skillFreeNum++;
  sell(0);
  expect(run.skillFreeNum).toBe(1);
});

test.each<[PlantName, (garden: Garden) => void]>([
  ['pear', end],
  ['luoshi', ({ world }) => world.unit(0).gain(5, 5)],
])('the skill of %s brings more as its card rises', (name, act) => {
  for (const eatNum of [0, 3]) {
    const brought = [1, 5, 13].map((cultivateLV) => {
      const made = garden([{ [name]: { cultivateLV, eatNum } }]);
      for (const place of [0, 1]) made.left._putOffer(place, ActionPlant.bale);
      const unit = made.world.unit(0);
      const before = unit.getHp() + unit.getAtt();
      act(made);
      return unit.getHp() + unit.getAtt() - before;
    });
    for (const [i, points] of brought.entries()) expect(points).toBeGreaterThan(brought[i - 1] ?? 0);
  }
});

test.each([
  [[1, 2, 0], 'taozi 5/1'],
  [[1, 2, 1], 'taozi 7/2'],
  // Without the number there is no limit.
  [[1, 2], 'taozi 9/3'],
])('taozi with the numbers %j grows as often as the last one says', (numbers, grown) => {
  const made = garden([unit('taozi'), null, null]);
  made.left.buyedPlants[0]!._skillData = [numbers];
  for (const place of [1, 2]) made.buy('apple', place);
  expect(made.board()).toContain(grown);
});
