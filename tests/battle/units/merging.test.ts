import { expect, test } from 'vitest';
import type { BattleNews } from '#src/battle/core/World';
import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec } from '#tests/kit/fight';

/** A preparation, and the news that its battle reports. */
function preparation(...left: UnitSpec[]) {
  const news: { [K in keyof BattleNews]?: BattleNews[K][] } = {};
  const tell = <K extends keyof BattleNews>(what: K, ...facts: BattleNews[K]) => {
    ((news[what] ??= []) as BattleNews[K][]).push(facts);
  };
  const world = fight({ left, world: { tell } }).prepare();
  const moments = () => (news.eventOver ?? []).map(([moment]) => SkillTime[moment]);
  return { world, news, moments };
}

test('a merge in the row ends once, after everything that it has set off', () => {
  const eaten = { eatNum: 1, buffData: { hp: 3, att: 4 }, isHaveGuoKe_forever: true };
  const { world, news, moments } = preparation('hg', { apple: { eatNum: 1, buffData: { hp: 5, att: 2 } } }, 'hg', {
    apple: eaten,
  });
  const [unit, other] = [world.unit(1), world.unit(3)];
  const before = unit.getPlatData().basicData.hp;
  const ends: unknown[] = [];
  world.battle.clock.run(unit.eatSelfToLevelUp(other, false), () =>
    ends.push([unit.isLevelUp, moments().includes('SelfLevelUp') || moments().includes('SelfHeCheng')]),
  );
  expect([ends, unit.isLevelUp]).toEqual([[], true]);
  world.run();
  expect(ends).toEqual([[false, true]]);
  expect(unit.getPlatData()).toMatchObject({ lv: 1, eatSelfNum: 3, buffData: { hp: 5, att: 4 } });
  expect(unit.getPlatData().basicData.hp).toBe(before + 1);
  expect(unit.isHaveGuoKeBuff()).toBe(true);
  expect([other.isValid, world.battle.left.buyedPlants[3]]).toEqual([false, null]);
  expect(moments()).toEqual(['SelfHeChengToDisappear', 'SelfHeCheng', 'SelfLevelUp']);
  expect(news.eventOver![0]![1]).toEqual({ index_eat: 3, index_self: 1 });
  expect([news.merged, news.levelUp]).toEqual([[[unit, true]], [[unit]]]);
});

test('a bought copy strengthens its kind by the tier of the card', () => {
  const { world, news, moments } = preparation('apple', 'pear');
  for (const [place, growth] of [
    [0, 1],
    [1, 2],
  ] as const) {
    const unit = world.unit(place);
    const { hp } = unit.getPlatData().basicData;
    const copy = world.battle.createUnit({ name: unit.name }, true)!;
    const places = { s_index: 2, t_index: place, fromShop: true };
    world.battle.clock.run(unit.eatSelfToLevelUp(copy, true, places));
    world.run();
    expect(unit.getPlatData()).toMatchObject({ lv: 0, eatSelfNum: 1, basicData: { hp: hp + growth } });
    expect(news.eventOver!.at(-1)![1]).toEqual(places);
  }
  expect(moments()).toEqual(['SelfHeCheng', 'SelfHeCheng']);
});

test('a unit can also become super without copies; what a cloak lends ends with the fight', () => {
  const { world, moments } = preparation({ apple: { eatNum: 1 } }, { apple: { eatNum: 2 } }, 'pear', {
    pear: { eatNum: 1 },
  });
  const units = [0, 1, 2, 3].map((place) => world.unit(place)) as [Plant, Plant, Plant, Plant];
  const [risen, musical, complete, cloaked] = units;
  const before = units.map((unit) => unit.getHp());
  risen.levelUpToTop();
  musical.eatLSJToLevelUp();
  complete.eatFoeverToSuperPlant(complete.getMissingCopies());
  cloaked.eatTmpNumToSuperPlant(cloaked.getMissingCopies());
  world.run();
  risen.levelUpToTop();
  const isSuper = () => units.map((unit) => unit.isSuperPlant());
  expect(isSuper()).toEqual([true, true, true, true]);
  expect(units.map((unit, i) => unit.getHp() - before[i]!)).toEqual([2, 1, 6, 0]);
  expect(moments().filter((moment) => moment === 'SelfLevelUp')).toHaveLength(4);
  world.battle.left.clearTempPlant();
  expect(isSuper()).toEqual([true, true, true, false]);
});
