import { expect, test, vi } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { FoodType, SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec, withNumbers } from '#tests/kit/fight';
import { type Garden, garden, unit } from './garden';

test('vegetables fill cans as long as there is room', () => {
  const { buy, cans, moment } = garden([{ tomato: { eatNum: 3 } }, 'yangcong', 'hg']);
  buy('spinach', 3);
  expect(cans()).toEqual(['guantou_bocai']);
  moment(SkillTime.BeginBeiZhan);
  buy('spinach');
  expect(cans()).toEqual(['guantou_bocai', 'guantou_tomato+', 'guantou_yangcong', 'guantou_bocai', 'guantou_bocai']);
  moment(SkillTime.BeginBeiZhan);
  expect(cans()).toHaveLength(5);
});

test('a cabbage makes cans of the vegetables in the shop, but not of frozen or higher-tier ones', () => {
  const { battle, cans, left, moment } = garden([unit('cabbage')]);
  const { cabbage } = ActionPlant;
  battle.world.tool.getCfg(ActionPlant.agave)!.rank = 3;
  withNumbers(left.isHavePlant(cabbage)!, { rank: 2, uses: 0 });
  for (const [place, name] of (['tomato', 'agave', 'dasuan', 'potato'] as const).entries())
    left._putOffer(place, ActionPlant[name]);
  left.lockPlant(3, true);
  moment(SkillTime.BeginBeiZhan);
  expect([cans(), left.shopCards.length]).toEqual([['guantou_tomato', 'guantou_suan'], 4]);
});

interface Case {
  what: string;
  row: UnitSpec[];
  numbers: Record<string, number>;
  M?: number;
  act: (garden: Garden) => void;
  board: string;
}

/** Feeds one can after the other; each gives 3/3 for the whole run. */
const eat =
  (...places: number[]) =>
  ({ feed }: Garden) => {
    for (const place of places) feed('guantou_power', place);
  };

test.each<Case>([
  {
    what: 'Rluobo grows with the cans of its row, a limited number of times',
    row: [unit('Rluobo'), unit('nut')],
    numbers: { hp: 2, att: 1, uses: 2 },
    act: eat(0, 1, 1),
    board: 'Rluobo 12/6, nut 11/7',
  },
  {
    what: 'dacong strengthens other units that eat cans, a limited number of times',
    row: [unit('dacong'), unit('nut'), unit('hg')],
    numbers: { hp: 2, att: 1, uses: 2 },
    act: eat(0, 1, 2, 1),
    board: 'dacong 8/4, nut 13/8, hg 10/5',
  },
  {
    what: 'broccoli strengthens other vegetables, and keeps its uses without any',
    row: [unit('broccoli'), unit('nut')],
    numbers: { hp: 2, att: 1, uses: 1 },
    M: 2,
    act(made) {
      eat(1)(made);
      made.buy('tomato', 2);
      eat(0, 0)(made);
    },
    board: 'broccoli 11/7, nut 8/4, tomato 4/3',
  },
  {
    what: 'beet throws cans at vegetables, and others answer them',
    row: [unit('beet'), unit('tomato'), unit('nut'), unit('Rluobo')],
    numbers: { hp: 2, att: 1 },
    M: 2,
    act({ buy, world }) {
      withNumbers(world.unit(3), { hp: 1, att: 0, uses: 9 });
      buy('beet');
    },
    board: 'beet 6/2, tomato 7/2, nut 5/1, Rluobo 6/1',
  },
  {
    what: 'two gtMachines answer each other until they are tired',
    row: [unit('gtMachine'), unit('gtMachine'), unit('nut')],
    numbers: { hp: 2, att: 1, uses: 3 },
    act(made) {
      withNumbers(made.world.unit(1), { hp: 2, att: 1, uses: 2 });
      eat(2)(made);
    },
    board: 'gtMachine 11/4, gtMachine 9/3, nut 8/4',
  },
])('$what', ({ row, numbers, M, act, board }) => {
  const made = garden(row);
  withNumbers(made.world.unit(0), numbers, M);
  act(made);
  expect(made.board()).toBe(board);
});

test('Wluobo keeps what its first cans give, also thrown ones, and one more can counts once it is super', () => {
  const { battle, feed, left, world } = garden([unit('Wluobo')]);
  const Wluobo = world.unit(0);
  const [can = 0] = battle.createFood({ name: 'guantou_tomato' }).skillData;
  withNumbers(Wluobo, { uses: 2, att: 10, hp: 0 });
  Wluobo.eatThrownGT(0, 1);
  feed('guantou_tomato', 0);
  feed('guantou_tomato', 0);
  world.tell({ eventTime: SkillTime.SelfLevelUp, plant: Wluobo });
  feed('guantou_tomato', 0);
  left.clearTempPlant();
  expect(Wluobo.getAtt()).toBe(1 + 1 + 3 * 10 + 2 * can);
});

test.each([
  ['while it still keeps what cans give', 1, 0.75],
  ['as soon as it has eaten a can that it doesn’t keep', 0, 0],
])('others answer the can of a Wluobo once it has chewed: %s', (_, uses, seconds) => {
  const { battle, feed, world } = garden([unit('Rluobo'), unit('Wluobo')]);
  withNumbers(world.unit(1), { uses: 1, att: 1, hp: 1 });
  if (uses === 0) world.unit(1).takeUse();
  const start = battle.clock.now;
  let answered = -1;
  vi.spyOn(world.unit(0), 'playSkillSkeAni').mockImplementation(() => {
    answered = battle.clock.now - start;
    return 0;
  });
  feed('guantou_tomato', 1);
  // Actions follow one another after a tenth of a second.
  expect(answered).toBeCloseTo(seconds && seconds + 0.1);
});

test('a cabbage adds to the cans of vegetables alone, a limited number of times', () => {
  const { feed, world } = garden([unit('cabbage'), unit('nut')]);
  withNumbers(world.unit(0), { rank: 1, att: 0, hp: 2, uses: 1 });
  feed('guantou_power', 1);
  feed('guantou_tomato', 1);
  feed('guantou_tomato', 1);
  expect(world.unit(1).getHp()).toBe(5 + 3 + 2);
});

test('gtMachine with its talent gets a shell, then a splash, then luck as others eat more cans', () => {
  const world = fight({ left: [{ gtMachine: { cultivateLV: 16 } }, 'nut'] }).prepare();
  const machine = world.unit(0);
  const has = () => [
    machine.isHaveGuoKeBuff(),
    ...[FoodType.xiguazi, FoodType.criticalHit].map((state) => machine.getFoodData(state) !== null),
  ];
  const seen = [3, 2, 2].map((cans) => {
    for (let i = 0; i < cans; i++) {
      world.unit(1).eatThrownGT(0, 0);
      world.run();
    }
    return has();
  });
  expect(seen).toEqual([
    [true, false, false],
    [true, true, false],
    [true, true, true],
  ]);
});

test('okra makes cans of units that fall on either side, unless it is silenced', () => {
  const world = fight({ left: ['okra', 'nut', 'nut'], right: Array<'nut'>(5).fill('nut') }).stand();
  const okra = world.unit(0);
  withNumbers(okra, { count: 2, kinds: 1 }, 3);
  const fall = (place: number, isLeft: boolean) => {
    world.battle.clock.run(world.unit(place, isLeft).chuSi(okra));
    world.run();
  };
  okra.addSilence(1, null);
  fall(0, false);
  okra.removeSilenceBuff();
  for (const place of [1, 2, 3]) fall(place, false);
  fall(1, true);
  world.battle.left.clearTempPlant();
  world.prepare().tell({ eventTime: SkillTime.BeginBeiZhan });
  world.tell({ eventTime: SkillTime.BeginBeiZhan });
  expect(world.battle.left.guanTouFoods.map((can) => can?.name)).toEqual(['guantou_tomato', 'guantou_tomato']);
});
