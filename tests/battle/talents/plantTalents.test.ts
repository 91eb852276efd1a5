import { expect, test, vi } from 'vitest';
import { sheets } from '#content/sheets';
import type { BattleEvent } from '#src/battle/core/events';
import { battleTables } from '#src/battle/core/tables';
import { giveUp } from '#src/battle/talents/giveUp';
import { luncherTalentWithId } from '#src/battle/talents/launching';
import type { Plant } from '#src/battle/units/Plant';
import { PlantTool } from '#src/battle/units/PlantTool';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { FoodType, SkillTime } from '#src/enums/skill';
import type { CardTalentRow } from '#src/tables/rows/index';
import { fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

/** Kind, mode and school as the table has them, and the numbers. */
type Talents = { readonly [K in PlantName]?: [talent: string, numbers: string] };

/** A preparation in which only these talents act; every unit has 100 health and 10 attack. */
function row(talents: Talents, ...left: (PlantName | null)[]) {
  const told = Object.entries(talents).map(([name, [talent, numbers]]) => ({
    talentID: ActionPlant[name as PlantName],
    talent,
    talentName: '',
    talentInformation: '',
    lv1Start: 0,
    lv2Start: 15,
    lv3Start: 15,
    lv1Talent: numbers,
    lv2Talent: '',
    lv3Talent: '',
  })) satisfies CardTalentRow[];
  const tables = battleTables({
    ...sheets,
    cardTalent_cardTalent: told,
    Card_card: sheets.Card_card.map((card) => ({ ...card, talentID: card.cardID })),
    cardHelp_cardHelp: [],
  });
  const record = { baseData: { hp: 100, att: 10 } };
  const world = fight({
    left: left.map((name): UnitSpec => name && { [name]: record }),
    world: { tables, tool: new PlantTool(tables) },
  }).prepare();
  const { battle } = world;
  const tell = (event: BattleEvent) => {
    battle.PlantEvent(event);
    world.run();
  };
  const strengths = () => battle.getAlivePlants().map((unit) => [unit.getHp(), unit.getAtt()]);
  return {
    battle,
    world,
    tell,
    strengths,
    /** Adds a unit at the end of the row. */
    buy(name: PlantName): Plant {
      const plant = battle.createUnit({ name, ...record }, true)!;
      battle.left.buyedPlants.push(plant);
      tell({ eventTime: SkillTime.TeamOneBorn, plant });
      return plant;
    },
    sell(place: number): void {
      tell({ eventTime: SkillTime.Sell, plant: battle.left.delBuyedItemData(place) });
    },
  };
}

test.each([
  ['9|1|1', '2|3', [3, 2]],
  ['9|2|1', '50|50', [50, 5]],
] as const)(
  'what a talent gives a school (%s %s) goes when its unit is sold, and nothing more',
  (talent, numbers, [hp, att]) => {
    const { buy, sell, strengths } = row({ taozi: [talent, numbers] }, 'apple', 'nut');
    buy('taozi');
    const given = [100 + hp, 10 + att];
    expect(strengths()).toEqual([given, [100, 10], given]);
    buy('pear');
    expect(strengths()[3]).toEqual(given);
    sell(2);
    expect(strengths()).toEqual([
      [100, 10],
      [100, 10],
      [100, 10],
    ]);
  },
);

test('a sacrificed unit takes away what its talent has given', () => {
  const { battle, buy, strengths, world } = row({ taozi: ['9|1|1', '2|3'], pear: ['10|1', '4|7'] }, 'apple');
  for (const name of ['taozi', 'pear'] as const) buy(name);
  for (const place of [1, 2]) battle.clock.run(giveUp(world.unit(place), () => undefined));
  world.run();
  expect([strengths(), battle.left._addShopPlantBasicData]).toEqual([
    [[100, 10]],
    { att: 0, hp: 0, dotAtt: 0, dotHp: 0 },
  ]);
});

test('a unit that shirenhua lets out is as strong as before, since talents count only once', () => {
  const { battle, buy, strengths, world } = row({ apple: ['8|1', '2|3'], taozi: ['9|1|1', '20|30'] });
  for (const name of ['taozi', 'apple'] as const) buy(name);
  const eater = buy('shirenhua');
  withNumbers(eater, { percent: 0, mostAtt: 0, mostHp: 0 }, 100);
  const before = strengths()[1];
  expect(before).toEqual([133, 32]);
  world.stand().tell({ eventTime: SkillTime.GameBegin, param: [2] });
  battle.clock.run(eater.chuSi(null));
  world.run();
  expect(strengths()[1]).toEqual(before);
});

test('a talent strengthens the shop exactly as long as its unit stands in the row', () => {
  const { battle, buy, sell } = row({ apple: ['10|2', '1|1'], pear: ['10|2', '2|2'], hg: ['10|1|2', '4|7'] });
  for (const name of ['apple', 'pear', 'hg'] as const) buy(name);
  expect(battle.left._addShopPlantBasicData).toEqual({ att: 4, hp: 0, dotAtt: 0.03, dotHp: 0.03 });
  for (const place of [0, 1, 2]) sell(place);
  expect(battle.left._addShopPlantBasicData).toEqual({ att: 0, hp: 0, dotAtt: 0, dotHp: 0 });
});

test('talents give units states for the coming fight, and shields at each wave of its beginning', () => {
  const talents: Talents = {
    apple: ['1', '-1|40|2|0'],
    pear: ['2', '30|2'],
    taozi: ['3', '2|50'],
    hg: ['4', '10|20'],
    nut: ['5', '15'],
  };
  const { battle, tell } = row(talents, 'apple', 'pear', 'taozi', 'hg', 'nut');
  tell({ eventTime: SkillTime.BeginBeiZhan });
  const units = battle.getAlivePlants();
  expect(
    units.map((unit) => unit._tmpBuffData.map(({ foodState, parameter }) => [FoodType[foodState], parameter])),
  ).toEqual([
    [['xiguazi', [-1, 40, 40, 2, 0, 3]]],
    [['criticalHit', [2, 30, 0]]],
    [['suckBlood', [2, 50]]],
    [['KuWei', [10, 20]]],
    [],
  ]);
  expect(units[4]!.getSelfHurtSubPercent()).toBe(15);

  const shields = row({ apple: ['7|1', '5'], pear: ['7|2', '3'] }, 'apple', 'pear', 'hg');
  for (const param of [[0], [1, 2]]) shields.tell({ eventTime: SkillTime.GameBegin, param });
  expect(shields.battle.getAlivePlants().map((unit) => unit.getProtectHP())).toEqual([16, 6, 6]);
});

test('kills and the damage of skills make a unit grow', () => {
  const { strengths, tell, world } = row({ apple: ['6|1', '3|2|4'], pear: ['12|1', '10|1|2'] }, 'apple', 'pear');
  const [apple, pear] = [world.unit(0), world.unit(1)];
  for (let i = 0; i < 4; i++)
    tell({ eventTime: SkillTime.KilledEnemy, plant: apple, param: { diePlant: pear, dieOtherPlant: null } });
  const param = { skillAttackTimes: 3, attNum: 10, isPlantSkill: true };
  tell({ eventTime: SkillTime.SkillHurt, plant: pear, param });
  expect(strengths()).toEqual([
    [104, 12],
    [106, 13],
  ]);
});

test('a unit whose skill has done too little damage to grow by it doesn’t glow', () => {
  const { battle, tell, world } = row({ pear: ['12|1', '10|1|2'] }, 'pear');
  const seen = vi.spyOn(battle.stage, 'effect');
  const param = { skillAttackTimes: 1, attNum: 4, isPlantSkill: true };
  tell({ eventTime: SkillTime.SkillHurt, plant: world.unit(0), param });
  expect(seen).not.toHaveBeenCalled();
});

test('a unit that falls with its enemy stays dead, and gains by the kill only for the next fight', () => {
  const { battle, strengths, tell, world } = row({ apple: ['6|1', '1|2|4'] }, 'apple', 'pear');
  const [apple, pear] = [world.unit(0), world.unit(1)];
  apple.addTempData(-100, 0);
  tell({ eventTime: SkillTime.KilledEnemy, plant: apple, param: { diePlant: pear, dieOtherPlant: null } });
  expect(battle.getAlivePlants()).toEqual([pear]);
  battle.left.clearTempPlant();
  expect(strengths()[0]).toEqual([104, 12]);
});

test('a unit that falls before the damage of its skill is reported stays dead', () => {
  const { battle, tell, world } = row({ apple: ['12|1', '10|1|2'] }, 'apple', 'pear');
  const [apple, pear] = [world.unit(0), world.unit(1)];
  apple.addTempData(-100, 0);
  const param = { skillAttackTimes: 3, attNum: 10, isPlantSkill: true };
  tell({ eventTime: SkillTime.SkillHurt, plant: apple, param });
  expect(battle.getAlivePlants()).toEqual([pear]);
});

test('in a played back fight talents use the numbers of the record', () => {
  const { strengths, world } = row({ apple: ['12|1', '10|1|2'] }, 'apple', 'pear');
  const [apple, pear] = [world.unit(0), world.unit(1)];
  luncherTalentWithId(apple, PlantTalentType.hurtTurn, { hp: 7, att: 1 });
  luncherTalentWithId(apple, PlantTalentType.plantCategoriesAdd, { targets: [pear], hp: 2, att: 3 });
  expect(strengths()).toEqual([
    [107, 11],
    [102, 13],
  ]);
});
