import { expect, test } from 'vitest';
import type { BattleOptions } from '#src/battle/core/BattleState';
import type { UnitRecord } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { fight } from '#tests/kit/fight';

const { battle1v1, dispatch } = GAMEMODE;
const computed = { isFromServer: true };

const cards = {
  level: () => 7,
  skin: () => 0,
  runes: () => [],
  rune: () => null,
  isInTeam: () => true,
  isTimeCard: () => false,
};
const make = (name: PlantName, record: Omit<UnitRecord, 'name'>, isLeft: boolean, options: BattleOptions = {}) =>
  fight({ [isLeft ? 'left' : 'right']: [{ [name]: record }], ...options, world: { cards } }).unit(0, isLeft);

test('the player’s units have the stars of their cards, other units and all in the arena those of the record', () => {
  const stars = [make('apple', { cultivateLV: 2 }, true), make('apple', { cultivateLV: 2 }, false)];
  expect([...stars, make('apple', { cultivateLV: 2 }, true, { mode: battle1v1 })].map(({ star }) => star)).toEqual([
    7, 2, 2,
  ]);
  expect(make('apple', {}, false).getHp()).toBe(2);
});

test('copies strengthen a unit and at last make it super; a record with a strength of its own includes them', () => {
  const base = make('pear', { cultivateLV: 1 }, false).getBasicHpAndAtt();
  const grown = make('pear', { eatNum: 2, eatLSJNum: 1 }, false);
  expect(grown.isSuperPlant()).toBe(true);
  expect(grown.getBasicHpAndAtt()).toEqual({ hp: base.hp + 5, att: base.att + 5 });
  const given = { baseData: { hp: 10, att: 4 }, eatNum: 1 };
  expect(make('yezi', given, false).getBasicHpAndAtt()).toEqual({ hp: 10, att: 4 });
  expect(make('yezi', given, false, computed).getBasicHpAndAtt()).toEqual({ hp: 13, att: 7 });
});

test('a new unit gets its bonuses once, also when it is created again from its record', () => {
  const { battle } = fight();
  const add = { hp: 3, att: 1 };
  const bought = battle.createUnit({ name: 'yinghua', cultivateLV: 6 }, true, add)!;
  // the shop's bonus, and the talent that the sixth level opens
  expect(bought.getPlatData().baseOtherData).toEqual({ hp: 5, att: 2 });
  const { baseOtherData } = bought.getPlatData();
  const again = battle.createUnit({ name: 'yinghua', cultivateLV: 6, baseOtherData }, true, add)!;
  expect(again.getPlatData()).toEqual(bought.getPlatData());
});

test('a unit never changes the record that it was created from', () => {
  const record: UnitRecord = Object.freeze({
    name: 'apple',
    cultivateLV: 3,
    buffData: Object.freeze({ hp: 1, att: 1 }),
    foodBuff: Object.freeze([{ foodSkillTime: -98, foodState: 'kele' as const, parameter: [2] }]),
  });
  const unit = fight().battle.createUnit(record, true)!;
  unit.addBuffData(5, 5);
  unit.clearAllFoodData();
  expect(record.buffData).toEqual({ hp: 1, att: 1 });
  expect(record.foodBuff).toHaveLength(1);
});

test.each([
  ['in a preparation', {}, true],
  ['on a mission', { mode: dispatch }, false],
  ['in a fight that a server computes', computed, false],
])('whether a shell plant has its shell at once: %s', (_, options, hasShell) => {
  expect(make('nut', {}, true, options).isHaveGuoKeBuff()).toBe(hasShell);
});
