import { expect, test } from 'vitest';
import { sheets } from '#content/sheets';
import { battleTables } from '#src/battle/core/tables';
import type { Plant } from '#src/battle/units/Plant';
import { PlantTool } from '#src/battle/units/PlantTool';
import { checkShopRefreshParasiticgrassLimit } from '#src/battle/units/parasiticLimit';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { CardTalentRow } from '#src/tables/rows/index';

const tables = battleTables(sheets);
const tool = new PlantTool(tables, { level: (id) => (id === ActionPlant.apple ? 4 : 0) });

test.each<[string | number | undefined, number[]]>([
  ['5|', [5]],
  ['3|4', [3, 4]],
  ['1,2|3', [1, 2, 3]],
  ['1|2|', [1, 2, 0]],
  [7, [7]],
  [0, []],
  [undefined, []],
])('a cell of skill numbers: %j', (text, numbers) => {
  expect(tool._fixSkillStr(text)).toEqual(numbers);
});

/** The apple with a talent of its own. */
const withTalent = (talent: Partial<CardTalentRow>): PlantTool => {
  const row = { talentInformation: '', lv1Start: 3, lv2Start: 7, lv3Start: 11, lv1Talent: '7|8', ...talent };
  const card = { ...tables.card(ActionPlant.apple)!, talentID: 1 };
  return new PlantTool({ ...tables, card: () => card, talent: () => row as CardTalentRow });
};

test.each<[string | number, number[], number[]]>([
  ['15|1|2,3', [1, 2, 3], [1, 7, 8]],
  ['15|1|3,2', [5], [7]],
  ['15|2', [1, 2, 3], [1, 2, 3]],
  ['8|1', [1, 2, 3], [1, 2, 3]],
  [14, [1, 2, 3], [1, 2, 3]],
])('talent %s and the numbers %j of a skill', (talent, numbers, changed) => {
  const own = withTalent({ talent: talent as string });
  const numbersAt = (star: number) =>
    own.getSkillTalentFixData(false, own.getCfg(ActionPlant.apple)!, star, Array(16).fill(numbers));
  expect([numbersAt(3), numbersAt(4)]).toEqual([numbers, changed]);
});

test.each([
  ['+n攻击、+n生命', '7|8', '+7攻击、+8生命'],
  ['[+n攻击][、+n生命]', '99|5', '、+5生命'],
  ['[+n攻击][、+n生命]', '4|0', '+4攻击'],
  ['一级n$二级n', '3', '一级3'],
])('a talent text: %s', (talentInformation, lv1Talent, shown) => {
  expect(withTalent({ talentInformation, lv1Talent }).plantTalentShow(ActionPlant.apple, 4)).toBe(shown);
});

test('the forms of a boss, and units of the tower, share prefabs', () => {
  const places = ['apple', 'corn', 'towerMonsterYmzs_224', 'yangcongboss_hard', 'boss_Nien'] as const;
  expect(places.map((name) => tool.getPlantIdInMode(ActionPlant[name]).path)).toEqual([
    'resFirstLoadHalvex/prefabs/plants/apple',
    'resLaterLoad/prefabs/plants/corn',
    'resTowerGame/prefabs/plants/towerMonsterYmzs',
    'resChanllenge/prefabs/plants/yangcongboss',
    'resWorldBoss/prefabs/plants/boss_Nien',
  ]);
});

test('a boss has a card and numbers like a plant', () => {
  const boss = tool.getCfg(ActionPlant.boss_Nien)!;
  expect(tool.getStrength(boss, 9)).toEqual({ hp: 0, att: 60 });
  expect(tool.getShowInfo(boss, false, 1)).toMatchObject({ cardname: '年兽', categoriesName: '中立', rank: 6 });
});

test('strength labels shrink with the longer number, and a card’s strength follows the player’s stars', () => {
  expect([tool.getPlantShowHpAttSize(1234, 56), tool.getPlantShowHpAttSize(1, 1e13)]).toEqual([28, 8]);
  expect(tool.getPlantAttribute(ActionPlant.apple)).toEqual(tool.getStrength(tool.getCfg(ActionPlant.apple)!, 4));
});

test.each([
  [20, { 993002: 1, 3: 1 }, 993002],
  [21, { 993002: 1, 3: 1 }, 3],
  [21, { 993002: 1, 3: 0 }, 993002],
])('the shop’s offer once %i parasitic grasses have joined, with the weights %o', (joined, weights, offered) => {
  const row = [null, { parasiticTimes: joined } as Plant];
  expect(checkShopRefreshParasiticgrassLimit(ActionPlant.parasiticgrass, weights, row)).toBe(offered);
});
