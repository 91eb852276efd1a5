import { expect, test, vi } from 'vitest';
import { sheets } from '#content/sheets';
import { battleTables } from '#src/battle/core/tables';
import type { World } from '#src/battle/core/World';
import type { FoodName, FoodRecord } from '#src/battle/foods/Food';
import { giveTalent } from '#src/battle/talents/matchTalents';
import type { Plant } from '#src/battle/units/Plant';
import { PlantTool } from '#src/battle/units/PlantTool';
import { ActionPlant } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import type { CardSkillRow } from '#src/tables/rows/index';
import { fight, type UnitSpec } from '#tests/kit/fight';

const eater: UnitSpec = { apple: { baseData: { hp: 10, att: 4 } } };

interface Meal {
  /** The food's numbers, in the form of its table. */
  numbers?: string;
  /** What the can's plant does with two stars, as a normal and as a super unit. */
  skill?: [id: ActionPlant, normal: string, asSuper: string, superType?: 1 | 2];
  row?: UnitSpec[];
  world?: Partial<World>;
}

/** A preparation in which somebody is fed. */
function kitchen({ numbers = '', skill, row = [eater], world: more }: Meal = {}) {
  const [id = 0, Lv3Skill = '', Lv3SupSkill = '', SuperType = 1] = skill ?? [];
  const tables = battleTables({
    ...sheets,
    Fightitem_fight: sheets.Fightitem_fight.map((food) => ({ ...food, parameter: numbers || String(id) })),
    cardSkill_cardSkill: [{ SkillID: id, SuperType, Lv3Skill, Lv3SupSkill } as CardSkillRow],
  });
  const world = fight({ left: row, world: { tables, tool: new PlantTool(tables), ...more } }).prepare();
  const feed = (name: FoodName, record: Partial<FoodRecord> = {}, unit = world.unit(0)) => {
    unit.eatShopFood(world.battle.createFood({ name, ...record }));
    world.run();
  };
  return { ...world, world, feed, unit: world.unit(0) };
}

const strength = (unit: Plant): [hp: number, att: number] => [unit.getHp(), unit.getAtt()];

/** What the eater gains at once, and what is left of that after a fight. */
const meals: [name: FoodName, meal: Meal, now: [hp: number, att: number], later: [hp: number, att: number]][] = [
  ['qiuyin', { numbers: '2|3' }, [3, 2], [0, 0]],
  ['mifeng', { numbers: '2|3' }, [3, 2], [0, 0]],
  ['shuazi', { numbers: '2|3' }, [3, 2], [3, 2]],
  ['huasa', { numbers: '2|3' }, [3, 2], [3, 2]],
  ['feiliao', { numbers: '2|3' }, [3, 2], [3, 2]],
  ['jinkela', { numbers: '2|3' }, [3, 2], [3, 2]],
  ['huafen', { numbers: '2|3' }, [2, 3], [0, 0]],
  ['jin_huasa', { numbers: '10' }, [1, 1], [1, 1]],
  ['quantao', { numbers: '2' }, [0, 8], [0, 0]],
  ['liuShengJi', {}, [1, 1], [1, 1]],
  ['pifeng', {}, [3, 3], [0, 0]],
  ['guantou_power', { numbers: '2|3' }, [3, 2], [3, 2]],
  ['guantou_shengxing', {}, [3, 3], [3, 3]],
  ['guantou_tomato', { skill: [ActionPlant.tomato, '5', '7'] }, [0, 5], [0, 0]],
  ['guantou_tudou', { skill: [ActionPlant.potato, '5', '7'] }, [5, 0], [0, 0]],
  ['guantou_suan', { skill: [ActionPlant.dasuan, '2|3', ''] }, [3, 2], [0, 0]],
  ['guantou_yangcong', { skill: [ActionPlant.yangcong, '2|3', ''] }, [3, 2], [0, 0]],
  ['guantou_lucky', { skill: [ActionPlant.gtMachine, '2|3|9', ''] }, [3, 2], [3, 2]],
];

test.each(meals)('%s strengthens the unit that eats it, for the fight or for the run', (name, meal, now, later) => {
  const { battle, feed, unit } = kitchen(meal);
  const [hp, att] = strength(unit);
  const gain = () => [unit.getHp() - hp, unit.getAtt() - att];
  feed(name, { gtlv: 2 });
  expect(gain()).toEqual(now);
  battle.left.clearTempPlant();
  expect(gain()).toEqual(later);
});

test('a luoshi gains more from a cape than others, though not yet as a super one, and keeps the extra strength', () => {
  const { battle, feed, unit } = kitchen({
    skill: [ActionPlant.luoshi, '10|0', '50|0'],
    row: [{ luoshi: { baseData: { hp: 10, att: 4 }, cultivateLV: 3 } }],
  });
  feed('pifeng');
  expect(strength(unit)).toEqual([14, 8]);
  battle.left.clearTempPlant();
  expect(strength(unit)).toEqual([11, 5]);
});

test('a super can has the numbers of a super plant, and a spinach can counts the vegetables of the row', () => {
  const tomato = kitchen({ skill: [ActionPlant.tomato, '5', '7'] });
  tomato.feed('guantou_tomato', { gtlv: 2, isSuperPlant: true });
  expect(strength(tomato.unit)).toEqual([10, 11]);
  const spinach = kitchen({ skill: [ActionPlant.spinach, '1|3', '2|4', 2], row: [eater, 'tomato', 'potato', 'hg'] });
  spinach.feed('guantou_bocai', { gtlv: 2 });
  expect(strength(spinach.unit)).toEqual([10 + 3 + 4, 4 + 1 + 4]);
});

test('what a can gives lasts for the run if its eater or a talent for the first can says so', () => {
  const { battle, feed, unit } = kitchen({ skill: [ActionPlant.dasuan, '2|3', ''] });
  giveTalent(battle, true, { name: 'guanTouDaShi', numbers: [] });
  feed('guantou_suan', { gtlv: 2 });
  feed('guantou_suan', { gtlv: 2 });
  battle.createFood({ name: 'guantou_suan', gtlv: 2 }).useFood(unit, 1, { isChangeTempToBuff: true, showEff: false });
  expect(strength(unit)).toEqual([19, 10]);
  battle.left.clearTempPlant();
  expect([strength(unit), unit.isHaveGuoKeBuff()]).toEqual([[16, 8], true]);
});

test('fertilizer strengthens two units of a full row, pollen one unit of each of three schools', () => {
  const row: UnitSpec[] = ['apple', 'pear', 'hg', 'pugongying', 'tomato'];
  const { battle, feed, world } = kitchen({ numbers: '1|1', row });
  const grown = () => world.battle.left.buyedPlants.filter((unit) => unit!.getPlatData().tempData.hp > 0);
  feed('feiliao');
  expect(battle.left.buyedPlants.filter((unit) => unit!.getPlatData().buffData.hp === 1)).toHaveLength(2);
  feed('huafen');
  expect(new Set(grown().map((unit) => unit!.plantCategories)).size).toBe(3);
  expect(grown()).toHaveLength(3);
});

test.each([
  ['shuazi', 0],
  ['feiliao', 0],
  ['guantou_power', 0],
  ['huafen', 1],
  ['guantou_yangcong', 1],
] as const)('a unit that gains from %s shows its numbers, and bounces %i times', (name, times) => {
  const { battle, feed } = kitchen(
    name === 'guantou_yangcong' ? { skill: [ActionPlant.yangcong, '1|1', ''] } : { numbers: '1|1' },
  );
  const [bounce, labels] = [vi.spyOn(battle.stage, 'bounce'), vi.spyOn(battle.stage, 'labels')];
  feed(name, { gtlv: 2 });
  expect([bounce.mock.calls.length, labels.mock.calls.length]).toEqual([times, 1]);
});

test('eating reports the kind of food, and changes the run’s sunshine, its shop and its count of capes', () => {
  const told: unknown[] = [];
  const { battle, feed, unit } = kitchen({ numbers: '2|3' });
  Object.assign(battle.world.run, {
    subJBNum: ({ subNum }: { subNum: number }) => told.push(subNum),
  });
  battle.world.tell = (what, ...[event]) => {
    if (what === 'event') told.push((event as { param: unknown }).param);
  };
  feed('nongyao');
  feed('guantou_sun');
  expect(told).toEqual([{ foodType: FoodType.nongyao }, -2, { foodType: FoodType.guantou_sun }]);
  expect(battle.left._addShopPlantBuffData).toEqual({ hp: 3, att: 2 });
  feed('pifeng');
  feed('pifeng');
  expect([battle.world.run.refreshPiFengOffData[1], unit.isSuperPlant()]).toEqual([1, true]);
});

test('a growth can strengthens every few rounds, also when one of them was missed', () => {
  const { battle, feed, unit } = kitchen({ numbers: '2|3|1' });
  let round = 3;
  battle.world.run.getRound = () => round;
  feed('guantou_zengyi');
  feed('guantou_zengyi');
  const grown = [4, 5, 6, 8, 9, 10].map((next) => {
    round = next;
    unit.checkZengYiGuanTou();
    return unit.getAtt() - 4;
  });
  expect(grown).toEqual([0, 6, 6, 12, 12, 18]);
});

test('an agave can acts on vegetables alone, and a lasting one isn’t replaced by the next', () => {
  const skill: Meal['skill'] = [ActionPlant.agave, '60|2|10|9|4', ''];
  const { battle, feed, unit, world } = kitchen({ skill, row: ['tomato', 'apple'] });
  feed('guantou_agave', { gtlv: 2 }, world.unit(1));
  expect(world.unit(1).agaveSputtering).toBeNull();
  const can = battle.createFood({ name: 'guantou_agave', gtlv: 2, param: 12 });
  can.useFood(unit, 1, { isChangeTempToBuff: true });
  feed('guantou_agave', { gtlv: 2, param: 13 });
  battle.left.clearTempPlant();
  expect(unit.agaveSputtering).toMatchObject({ percent: 60, attCount: 2, isValid: true, isForever: true, rune: 12 });
});

test('one cabbage at most adds to a can', () => {
  const { feed, world, unit } = kitchen({ skill: [ActionPlant.tomato, '5', ''], row: [eater, 'hg', 'hg', 'hg'] });
  const asked: number[] = [];
  for (const place of [1, 2, 3]) world.unit(place).eatGTExtraAdd = (whom) => asked.push(place) > 1 && whom === unit;
  feed('guantou_tomato', { gtlv: 2 });
  expect(asked).toEqual([1, 2]);
});

test('every food has its numbers in its text and can be stored; unknown foods become earthworms', () => {
  const { battle } = fight();
  for (const { itemid, iteminfo, itemname } of sheets.Fightitem_fight) {
    const name = FoodType[itemid] as FoodName;
    const food = battle.createFood({ name, gtlv: 3, isSuperPlant: true, param: 5 });
    if (food.name !== name) continue;
    const { data } = food.getShowInfoOb();
    // What a parasitic grass leaves on its host has numbers, but no text.
    if (name !== 'link') expect([itemname, iteminfo.split('n').length - 1]).toEqual([itemname, data.length]);
    expect(battle.createFood(food.getSaveData()).getSaveData()).toEqual(food.getSaveData());
  }
  expect(battle.createFood({ name: 'nobody' as FoodName }).name).toBe('qiuyin');
});

test('a stored earthworm can be fed even when the table no longer has any', () => {
  const { tables } = fight().battle.world;
  const { battle } = fight({ left: ['apple'], world: { tables: { ...tables, food: () => undefined } } });
  battle.createFood({ name: 'qiuyin' }).useFood(battle.left.buyedPlants[0]!);
  expect(battle.createFood({ name: 'qiuyin' }).info).toBe(sheets.Fightitem_fight[0]);
});
