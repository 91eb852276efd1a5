import { expect, test } from 'vitest';
import { sheets } from '#content/sheets';
import type { Battle } from '#src/battle/core/Battle';
import { battleTables } from '#src/battle/core/tables';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { CardEnergyRow, CardHelpRow } from '#src/tables/rows/index';
import { type FightSpec, fight, type UnitSpec } from '#tests/kit/fight';

const { Flower, Guo } = PlantCategories;

const bond = (CardTypr: PlantCategories, lvHelp: number, HelpEnergy: number, Help: number) =>
  ({ CardTypr, lvHelp, HelpEnergy, Help, AttackHp: `${lvHelp}|${lvHelp * 10}` }) as CardHelpRow;

/** Tables in which every unit brings 10 energy for the bonds of schools, and each copy that it has eaten 1. */
const tables = battleTables({
  ...sheets,
  cardEnergy_cardEnergy: [0, 1, 2, 3, 4, 5, 6].flatMap((rank) =>
    [1, 2, 3].map((quality) => ({ rank, quality, energy1: rank === 0 ? 10 : 1 }) as CardEnergyRow),
  ),
  cardHelp_cardHelp: [Guo, Flower].flatMap((school) => [
    bond(school, 1, 20, 2),
    bond(school, 2, 30, 3),
    bond(school, 3, 31, 4),
  ]),
});

const row = (left: UnitSpec[], more: FightSpec = {}) => {
  const world = fight({ left, world: { tables }, ...more }).prepare();
  const { trammelsMgr } = world.battle.left;
  trammelsMgr.update();
  const bonds = () => trammelsMgr.trammelsDatas.map(({ type, conf }) => `${PlantCategories[type]} ${conf.lvHelp}`);
  return { battle: world.battle, world, bonds };
};

test.each<[UnitSpec[], string[]]>([
  [['apple'], []],
  [['apple', 'pear'], ['Guo 1']],
  // an all-round unit joins the largest school, of equal ones the first
  [
    ['apple', 'lotus', 'luoshi', 'pear', 'baihe'],
    ['Guo 2', 'Flower 1'],
  ],
  [['lotus', 'luoshi', 'baihe'], ['Flower 2']],
  // enough energy for the third bond, but too few units
  [['apple', 'pear', { taozi: { eatNum: 1 } }], []],
])('bonds of %j', (left, expected) => {
  expect(row(left).bonds()).toEqual(expected);
});

test('a unit that was merged away or sold no longer counts for a bond', () => {
  const { battle, bonds, world } = row(['apple', 'pear', 'apple', 'taozi']);
  expect(bonds()).toEqual(['Guo 3']);
  battle.clock.run(world.unit(0).eatSelfToLevelUp(world.unit(2), false));
  world.run();
  expect(bonds()).toEqual([]);
  battle.PlantEvent({ eventTime: SkillTime.Sell, plant: battle.left.delBuyedItemData(3) });
  world.run();
  expect(bonds()).toEqual(['Guo 1']);
});

test('a grass that has joined another unit no longer counts for a bond', () => {
  const { battle, bonds, world } = row(['apple', 'pear', null]);
  battle.left.givePlant(ActionPlant.parasiticgrass, 1);
  world.run();
  expect(bonds()).toEqual(['Guo 1']);
});

test('merging and raising units takes no bond away', () => {
  const grow: UnitSpec[] = [
    { pear: { cultivateLV: 3 } },
    { pear: { cultivateLV: 3, eatNum: 3 } },
    { pear: { cultivateLV: 16, eatNum: 3 } },
  ];
  const levels = grow.map((pear) => {
    const left = [pear, { taozi: { cultivateLV: 3 } }, { bale: { cultivateLV: 3 } }];
    const { trammelsMgr } = fight({ left }).prepare().battle.left;
    trammelsMgr.update();
    return trammelsMgr.trammelsDatas.map(({ conf }) => conf.lvHelp);
  });
  expect(levels).toEqual([[2], [3], [3]]);
});

test('a bond strengthens each unit of its school once in a fight, and not at all in the tower', () => {
  const strengths = ({ battle }: { battle: Battle }) => battle.getAllPlants().map((unit) => unit?.getHp());
  for (const mode of [GAMEMODE.nomal, GAMEMODE.tower]) {
    const { world } = row(['apple', 'hg', 'pear'], { mode });
    const before = strengths(world);
    const begin = () => {
      for (const param of [[0], [1, 2], [3, 4]]) world.battle.PlantEvent({ eventTime: SkillTime.GameBeginPre, param });
      world.run();
    };
    begin();
    const gain = mode === GAMEMODE.nomal ? 10 : 0;
    expect(strengths(world)).toEqual([before[0]! + gain, before[1], before[2]! + gain]);
    world.battle.left.clearTempPlant();
    expect(strengths(world)).toEqual(before);
    begin();
    expect(strengths(world)[0]).toBe(before[0]! + gain);
  }
});

test('the more units a school has, the later its bond begins; only the first never waits', () => {
  const left: UnitSpec[] = ['apple', 'pear', 'taozi', 'lotus', 'baihe'];
  const { battle, bonds, world } = row(left);
  expect(bonds()).toEqual(['Guo 2', 'Flower 1']);
  const begun: [PlantCategories, number][] = [];
  const from = battle.clock.now;
  battle.stage.bondBegins = (school) => begun.push([school, Number((battle.clock.now - from).toFixed(2))]);
  world.tell({ eventTime: SkillTime.GameBeginPre, param: [0] });
  expect(begun).toEqual([
    [Guo, 0],
    [Flower, 0.4],
  ]);
});
