import { expect, test } from 'vitest';
import { skills } from '#content/battle/skills/index';
import { readLineup } from '#src/battle/units/readLineup';
import type { UnitRecord } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK, type ServerUnit } from '#src/battle/units/serverRecords';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { type FightWorld, fight, type UnitSpec } from '#tests/kit/fight';

/** Everything that a unit can carry through a run. */
const travelled = {
  eatNum: 2,
  eatLSJNum: 1,
  cultivateLV: 7,
  buffData: { hp: 4, att: 3 },
  tempData: { hp: 2, att: 1 },
  baseOtherData: { hp: 6, att: 5 },
  foodBuff: [{ foodSkillTime: FoodSkillTime.PlantAtt, foodState: 'kele', parameter: [3] }],
  tempFoodBuff: [
    { foodSkillTime: FoodSkillTime.None, foodState: 'criticalHit', parameter: [2, 100, 3] },
    { foodSkillTime: FoodSkillTime.None, foodState: 'guantou_lhlj', parameter: [3] },
  ],
  isHaveGuoKe: true,
  isHaveGuoKe_forever: true,
  zengYiGuanTouData: { start: 3, interval: 2, hp: 1, att: 2 },
  agaveSputtering: {
    percent: 50,
    attCount: 2,
    reducePercent: 10,
    maxAtt: 9,
    isValid: true,
    isForever: true,
    rune: 12,
    validCount: 4,
    totalValidCount: 5,
  },
  isIntoxicatedForever: true,
  permanentFoodIdSet: [FoodType.xiguazi],
  parasiticStar: 3,
  parasiticTimes: 2,
  parasiticAdd: [7, 8],
  runePupleCount: 2,
  protectHP_forever: 11,
  hurtSubPercent: 15,
  plantSkin: 1,
  other: 1,
} satisfies Omit<UnitRecord, 'name'>;

const remake = ({ battle }: FightWorld, record: UnitRecord) => battle.createUnit(record, true)!;

test.each([
  ['a run, plants wear the looks that their player has chosen', GAMEMODE.nomal, [101, 102]],
  ['a match that is watched, they don’t wear those of the spectator', GAMEMODE.peak_replay, [0, 102]],
])('in %s', (_where, mode, looks) => {
  const world = fight({ mode, world: { cards: { skin: () => 101 } } });
  const records: UnitRecord[] = [{ name: 'pitaya' }, { name: 'pitaya', plantSkin: 102 }];
  expect(records.map((record) => remake(world, record).skin)).toEqual(looks);
});

test('a unit comes back as it was, from a saved run and from a server', () => {
  const world = fight({ left: [{ whiteMG: travelled }, { apple: { eatNum: 1 } }, { apple: { eatNum: 1 } }] });
  const [mushroom, apple, other] = [0, 1, 2].map((place) => world.unit(place));
  // Two that have grown before bring less strength than three eaten one by one.
  world.battle.clock.run(apple!.eatSelfToLevelUp(other!, false));
  world.prepare().run();
  for (const unit of [mushroom!, apple!]) {
    const saved = JSON.parse(JSON.stringify(unit.getSaveData())) as UnitRecord;
    const served = JSON.parse(JSON.stringify(unit.changeToServeData(3))) as ServerUnit;
    const [fromServer] = PLANT_INFO_to_SAVEPLANTSTAUCK([served]);
    for (const again of [remake(world, saved), remake(world, fromServer!)]) {
      expect(again.getPlatData()).toEqual(unit.getPlatData());
      expect(again.getSaveData()).toMatchObject({ ...unit.getSaveData(), eatNumTmp: 0 });
      expect(again.changeToServeData(3)).toEqual(served);
    }
  }
  expect(mushroom!.getSaveData()).toMatchObject({ foodBuff: [{ foodState: 'kele' }], isHaveGuoKe: true });
  const foods = { battleFoodSet: [35], tempBattleFoodSet: [67, 84] };
  expect(mushroom!.changeToServeData(3)).toMatchObject({ index: 3, lv: 1, copyIndex: -1, ...foods });
});

test('where a server computes the fight, the shield that a convallaria shares counts once, beside any other', () => {
  const left: UnitSpec[] = [{ convallaria: { cultivateLV: 6, protectHP_forever: 7 } }, 'apple', 'apple'];
  const world = fight({ left, isFromServer: true }).prepare();
  const { battle } = world;
  battle.left.buyedPlants[2]!.updateProtecHP(20);
  world.tell({ eventTime: SkillTime.EndBeiZhan });
  const row = battle.left.buyedPlants.map((unit, place) => unit!.changeToServeData(place));
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(row), true);
  battle.resetAllPlantProtectHP();
  expect(battle.left.buyedPlants.map((unit) => unit!.getProtectHP())).toEqual([7, 7, 27]);
});

test('a saved row can be read back, whatever units stand in it', () => {
  for (const name of Object.keys(skills)) {
    const { battle } = fight({ left: [{ apple: {} }, { [name]: travelled }] });
    const row = JSON.parse(JSON.stringify(battle.getSaveData().plantLeftData));
    battle.setRow(readLineup(row)!, true);
    expect(JSON.parse(JSON.stringify(battle.getSaveData().plantLeftData)), name).toEqual(row);
  }
});

test.each([
  ['a number for a list', { foodBuff: 5 }],
  ['a text for a number', { buffData: { hp: '9', att: 1 } }],
  ['half of its strength', { tempData: { hp: 9 } }],
  ['a food that nobody knows', { foodBuff: [{ foodSkillTime: -1, foodState: 'toString' }] }],
  ['a splash without its numbers', { other: { splash: 5 } }],
  ['no name of a unit', { name: 'toString' }],
  ['something carried within what is carried', { other: { carried: { carried: 1 } } }],
  ['a state that acts when it can’t', { foodBuff: [{ foodSkillTime: -98, foodState: 'suckBlood' }] }],
])('%s makes a row unreadable', (_what, wrong) => {
  expect(readLineup([{ name: 'luoshi', ...wrong }])).toBeNull();
});

/** A unit's record with every field that it may have. `Required` makes sure that new fields are added here. */
const whole: Required<UnitRecord> = {
  ...travelled,
  name: 'whiteMG',
  baseName: 'whiteMG',
  baseData: { hp: 1, att: 1 },
  challengeBoss_condition: 1,
  eatNumTmp: 1,
  eatGrowth: 1,
  isHaveZhongDu: true,
  shield: 1,
  silenceRemainingRounds: 1,
  runeRandomNum: 1,
  talentGifts: [{ hp: 1, att: 1, from: 1 }],
  runes: [{ incrementId: 1, id: 1, level: 1 }],
  other: { all: 1, splash: { time: 1, attOff: [50], attNum: 1, maxAtt: -1 }, carried: 1 },
};
const ids = ['id', 'incrementId', 'from', 'rune', 'plantSkin', 'permanentFoodIdSet', 'challengeBoss_condition'];

/** The same value with one number far too high, or one list far too long: for each of them. */
function* swollen(value: unknown, name: string): Generator<readonly [where: string, value: unknown]> {
  if (typeof value === 'number' && !ids.includes(name)) yield [name, 1e9];
  if (Array.isArray(value)) yield [`${name} as a list`, Array(10_000).fill(value[0])];
  if (typeof value !== 'object' || !value) return;
  for (const [key, held] of Object.entries(value))
    for (const [where, more] of swollen(held, Array.isArray(value) ? name : key))
      yield [where, Array.isArray(value) ? value.with(Number(key), more) : { ...value, [key]: more }];
}

test('a unit with one number or one list beyond all bounds is refused', () => {
  expect(readLineup([whole])).toEqual([whole]);
  const cases = [
    ...swollen([whole], 'row'),
    ['counts', [{ name: 'nut', other: { ...Array(10_000).fill(1) } }]] as const,
  ];
  expect(cases.length).toBeGreaterThan(50);
  expect(cases.filter(([, row]) => readLineup(row)).map(([where]) => where)).toEqual([]);
});

test('fields that no unit has are left out of a record', () => {
  expect(readLineup([{ name: 'nut', film: 'x'.repeat(9) }])).toEqual([{ name: 'nut' }]);
});

test('a saved unit shares nothing with the living one', () => {
  const unit = fight({ left: [{ whiteMG: travelled }] }).unit(0);
  const before = JSON.stringify(unit.getSaveData());
  const record = unit.getSaveData()!;
  record.buffData!.hp = 99;
  (record.foodBuff![0]!.parameter as number[])[0] = 99;
  record.agaveSputtering!.percent = 99;
  (record.permanentFoodIdSet as FoodType[]).push(1);
  expect(JSON.stringify(unit.getSaveData())).toBe(before);
});

test('the server’s form of a unit is translated into a record', () => {
  const [none, unit, unknown] = PLANT_INFO_to_SAVEPLANTSTAUCK([
    null,
    {
      id: 30,
      lv: 1,
      eatSelfNum: 1,
      eatLSJNum: 1,
      basicHp: 9,
      copyIndex: 2,
      sputteringMoreCnt: 2,
      battleFoodSet: [84],
      tempBattleFoodSet: [{ name: 'guantou_lhlj', skillData: [3, 1] }],
    },
    { id: 424242 as ActionPlant },
  ]);
  expect([none, unknown]).toEqual([null, null]);
  expect(unit).toMatchObject({
    name: 'tomato',
    eatNumTmp: 1,
    baseData: { hp: 9, att: 0 },
    other: { copyIndex: 2 },
    agaveSputtering: null,
    foodBuff: [{ foodState: 84, parameter: null }],
    tempFoodBuff: [{ foodState: 84, parameter: [3, 1] }],
  });
});
