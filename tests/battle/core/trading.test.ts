import { expect, test } from 'vitest';
import type { BuffCardData } from '#src/battle/cards/BuffCard';
import type { BattleEvent } from '#src/battle/core/events';
import type { SunshineChange } from '#src/battle/core/World';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { type FoodType, SkillTime } from '#src/enums/skill';
import { type Market, market } from './market';

const { apple } = ActionPlant;
const names = ['apple', 'hg', 'nut', null] as const;

/** A shop with an apple, an hg and a nut, and a purse. */
function stall(sunshine: number, { save, world, ...more }: Market = {}) {
  let purse = sunshine;
  const made = market({
    ...more,
    save: { plantLeftData: [{ name: 'apple' }], ...save },
    world: {
      ...world,
      run: {
        getJBNum: () => purse,
        subJBNum({ subNum, plant }: SunshineChange) {
          purse -= subNum;
          made.battle.PlantEvent({ eventTime: SkillTime.CostSunshine, plant, param: subNum });
        },
        ...world?.run,
      },
    },
  });
  const { battle, left } = made;
  for (const [place, name] of names.entries()) if (name) left._putOffer(place, ActionPlant[name]);
  return {
    ...made,
    purse: () => purse,
    row: () => left.buyedPlants.map((unit) => unit && `${unit.name}+${unit.getAllEatNum()}`),
    heard: made.world.events(),
    food: (place: number, name: keyof typeof FoodType) => {
      left.shopFoods[place] = { suo: false, food: battle.createFood({ name }) };
    },
  };
}

const moments = (heard: readonly BattleEvent[]) => heard.map(({ eventTime }) => SkillTime[eventTime]);

test('two quick purchases never share sunshine or a place', () => {
  const { left, purse, row } = stall(5);
  expect(left.buyPlant(1, 1)).toMatchObject({ place: 1, cost: 3, host: null });
  expect([left.buyPlant(2, 1), left.buyPlant(2, 2), left.buyPlant(1, 2)]).toEqual(['place', 'sunshine', 'gone']);
  expect([purse(), row()]).toEqual([2, ['apple+0', 'hg+0', null, null, null]]);
});

test('a plant joins its own kind wherever it is put; four copies make a super one', () => {
  const { left, purse, row, world, heard } = stall(9);
  for (let i = 0; i < 3; i++) {
    left._putOffer(0, apple);
    expect(left.buyPlant(0, 3)).toMatchObject({ place: 0, host: world.unit(0) });
  }
  expect([purse(), row()[0], world.unit(0).isSuperPlant()]).toEqual([0, 'apple+3', true]);
  world.run();
  expect(moments(heard)).not.toContain('Buy');
  expect(moments(heard).filter((name) => name === 'SelfLevelUp')).toHaveLength(1);
});

test('a new unit raises the events of its purchase and then of its birth; a free one costs nothing', () => {
  const { left, purse, heard, world } = stall(0);
  left.shopPlants[1]!.isFree = true;
  let isOver = false;
  left.buyPlant(1, 4, undefined, () => {
    isOver = true;
  });
  expect(isOver).toBe(false);
  world.run();
  expect([purse(), isOver, moments(heard)]).toEqual([0, true, ['Buy', 'TeamOneBorn']]);
});

test('units change places, and join their own kind unless one is super', () => {
  const plantLeftData = [{ name: 'apple' }, { name: 'nut' }, { name: 'apple', eatNum: 1 }, null, null] as const;
  const { left, row, world } = stall(0, { save: { plantLeftData: [...plantLeftData] } });
  expect([left.moveUnit(1, 3), left.moveUnit(0, 2), left.moveUnit(0, 2), left.moveUnit(2, 7)]).toEqual([
    'moved',
    'merged',
    null,
    null,
  ]);
  world.run();
  expect(row()).toEqual([null, null, 'apple+2', 'nut+0', null]);
  const supers = stall(0, { save: { plantLeftData: [{ name: 'apple' }, { name: 'apple', eatNum: 3 }] } });
  expect([supers.left.moveUnit(0, 1), supers.row().slice(0, 2)]).toEqual(['moved', ['apple+3', 'apple+0']]);
});

test('a sale takes the unit and pays at once, and only once', () => {
  const { left, purse, row, world, heard } = stall(0, { save: { plantLeftData: [{ name: 'apple', eatNum: 3 }] } });
  const unit = world.unit(0);
  expect(left.sellUnit(0)).toEqual({ unit, sunshine: 2 });
  expect([left.sellUnit(0), purse(), row()[0], unit.isValid]).toEqual([null, 2, null, true]);
  world.run();
  expect([unit.isValid, moments(heard)]).toEqual([false, ['CostSunshine', 'Sell']]);
});

test('foods cost sunshine, unless a blessing or a skill pays; capes are not for super units', () => {
  const { left, battle, purse, food, world } = stall(4, {
    save: { plantLeftData: [{ name: 'apple' }, { name: 'nut', eatNum: 3 }] },
    world: { run: { skillFreeNum: 1 } },
  });
  food(0, 'pifeng');
  expect([left.feed(0, 1), left.feed(0, 2), left.feed(1, 0)]).toEqual(['place', 'place', 'gone']);
  expect([left.foodPrice, left.feed(0, 0)]).toMatchObject([0, { cost: 0 }]);
  expect([battle.world.run.skillFreeNum, world.unit(0).isSuperPlant(), purse()]).toEqual([0, true, 4]);
  for (const expected of [{ cost: 3 }, 'sunshine']) {
    food(1, 'shuazi');
    if (typeof expected === 'string') expect(left.feed(1, 0)).toBe(expected);
    else expect(left.feed(1, 0)).toMatchObject(expected);
  }
  expect([purse(), left.shopFoods.map((slot) => !!slot.food)]).toEqual([1, [false, true]]);
});

test('a refresh is paid by blessing, by skill or with sunshine, and never when everything is frozen', () => {
  const blessing: BuffCardData = { type: BuffCardType.MianFeiShuaXin, times: -1, totalTimes: -1, param: 2 };
  const { left, purse, heard, world } = stall(2, {
    world: { run: { freeRefreshShopCount: 1, buffCardDataArr: [blessing] }, customer: { refreshShop_count: 0 } },
  });
  const costs = [1, 2, 3, 4, 5].map(() => {
    const done = left.buyRefresh();
    return typeof done === 'string' ? done : done.cost;
  });
  expect([costs, purse()]).toEqual([[0, 0, 1, 1, 'sunshine'], 0]);
  world.run();
  expect(moments(heard).filter((name) => name === 'RefreshShopPlant')).toHaveLength(4);

  const frozen = stall(9);
  frozen.left.refreshShop();
  for (const place of frozen.left.shopPlants.keys()) frozen.left.lockPlant(place, true);
  for (const place of frozen.left.shopFoods.keys()) frozen.left.lockFood(place, true);
  expect([frozen.left.buyRefresh(), frozen.purse()]).toEqual(['gone', 9]);
});

test('what a talent has copied from an opponent can not be frozen', () => {
  const { left } = stall(0);
  left.shopPlants[0]!.isReplicator = true;
  expect([left.lockPlant(0, true), left.lockPlant(1, true), left.lockPlant(3, true)]).toEqual([false, true, false]);
  expect(left.shopPlants.map(({ suo }) => suo).slice(0, 2)).toEqual([false, true]);
});
