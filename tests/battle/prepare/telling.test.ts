import { expect, test } from 'vitest';
import { cssColor, Label, type Node, RichText, ScrollView } from '#engine';
import { factsOfPlant, tellFacts } from '#src/battle/prepare/facts';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { RoundResult } from '#src/enums/RoundResult';
import { owned } from '#tests/player/fixture';
import { preparation } from './fixture';

const textOf = (node: Node): string =>
  (node.getComponentInChildren(RichText) ?? node.getComponentInChildren(Label))!.text.replace(/<[^>]*>/g, '');
const shown = (node: Node): string[] => node.children.filter(({ active }) => active).map(textOf);

test('the info of a unit tells the skill of its form, and whether its talent is unlocked', async () => {
  const { node, panel, battle } = await preparation({
    row: [{ hg: { eatNum: 3 } }, 'baihe', 'lotus'],
    server: owned({ [ActionPlant.lotus]: 16 }),
  });
  const box = node.descendant('infoBg')!;
  const facts = [0, 1, 2].map((place) => {
    panel.showPlantInfo(battle.left.buyedPlants[place]!);
    return shown(box);
  });
  expect(facts.map(([name, , talent]) => [name, talent])).toEqual([
    ['黄瓜/中立', undefined],
    ['百合/花系', '【天赋】花之怨（未解锁）'],
    ['睡莲/花系', '【天赋】静水'],
  ]);
  expect(facts[0]![1]).toBe('队友登场时，使其+2攻击、+2生命，持续到战斗结束');
  panel.hideAll();
  expect(box.active).toBe(false);
});

test('a talent is told in black once it is unlocked, and in grey before', async () => {
  const { node, panel, battle } = await preparation({
    row: ['baihe', 'lotus'],
    server: owned({ [ActionPlant.lotus]: 16 }),
  });
  const box = node.descendant('infoBg')!;
  const colors = [0, 1].map((place) => {
    panel.showPlantInfo(battle.left.buyedPlants[place]!);
    const [, ink] = /<color=(#\w+)>/.exec(box.need('talent').getComponentInChildren(RichText)!.text)!;
    return [cssColor(box.need('talentName').needComponent(Label).color), ink];
  });
  expect(colors).toEqual([
    ['#656565', '#656565'],
    ['#000000', '#000000'],
  ]);
});

test('a long skill stays legible, and scrolls where its talent leaves room', async () => {
  const { node } = await preparation();
  const box = node.descendant('infoBg')!;
  const talent = { name: '【天赋】余烬', text: '小鬼倒下时，获得攻击和生命', ink: '#000000' };
  tellFacts(box, { name: '燃烧果', rarity: 3, tier: 6, skill: '灼烧最强的敌人，造成伤害；'.repeat(20), talent });
  const scroll = box.need('skill').needComponent(ScrollView);
  expect(scroll.content.children[0]!.scale).toBeGreaterThanOrEqual(0.7);
  expect(scroll.room.y).toBeGreaterThan(100);
  expect(box.height).toBeLessThan(320);
  // A tap on a text that fits reaches what lies below.
  expect([scroll.enabled, box.need('talent').needComponent(ScrollView).enabled]).toEqual([true, false]);
});

test('a unit that only skills bring is told about without a tier', async () => {
  const { node } = await preparation();
  const box = node.descendant('infoBg')!;
  const isShown = [ActionPlant.apple, ActionPlant.pandas].map((id) => {
    tellFacts(box, factsOfPlant(id, 1, false));
    return box.need('topNode/lvType').active;
  });
  expect(isShown).toEqual([true, false]);
});

test('the star of a plant tells its levels above the first, also when there are none; foods have no star', async () => {
  const { node, panel, battle } = await preparation({
    row: ['baihe', 'lotus'],
    server: owned({ [ActionPlant.lotus]: 16 }),
  });
  const box = node.descendant('infoBg')!;
  const star = box.need('topNode/star');
  const levels = [0, 1].map((place) => {
    panel.showPlantInfo(battle.left.buyedPlants[place]!);
    return star.active && textOf(star);
  });
  expect(levels).toEqual(['0', '15']);
  tellFacts(box, { name: '蜂蜜', rarity: 0, tier: 1, skill: '' });
  expect(star.active).toBe(false);
});

test('the tier of a food is told in the shop, and not that of a can', async () => {
  const { node, panel, battle } = await preparation();
  const [food, can] = (['shuazi', 'guantou_tomato'] as const).map((name) => battle.createFood({ name }));
  const badge = node.descendant('infoBg')!.need('topNode/lvType');
  panel.showPlantInfo(food!);
  expect(badge.active).toBe(true);
  panel.showGTInfo(can!);
  expect(badge.active).toBe(false);
});

test('the info of a copying plant tells the copied skill, but its own talent', async () => {
  const other = { copyIndex: 0 };
  const { node, panel, battle } = await preparation({ row: ['juzi', { copy: { other } }] });
  panel.showPlantInfo(battle.left.buyedPlants[1]!);
  const [name, , talent] = shown(node.descendant('infoBg')!);
  expect([name, talent]).toEqual(['橘子/果系', '【天赋】百面（未解锁）']);
});

test('up to two blessings are shown, and a used-up one frees its place', async () => {
  const kept = { type: BuffCardType.GunXueQiu, times: -1, totalTimes: -1, param: null };
  const { node, battle } = await preparation({ run: { buffCardDataArr: [kept] } });
  const slots = node.descendant('slots')!;
  const { buffCards } = battle;
  buffCards.addBuff(BuffCardType.ZiZhuCan);
  buffCards.addBuff(BuffCardType.YangGuangJiJin);
  expect(shown(slots)).toEqual(['', '3/3']);
  buffCards.useBuff(BuffCardType.ZiZhuCan);
  expect(shown(slots)).toEqual(['', '2/3']);
  for (let i = 0; i < 2; i++) buffCards.useBuff(BuffCardType.ZiZhuCan);
  expect(shown(slots)).toEqual(['']);
  buffCards.addBuff(BuffCardType.MianFeiShuaXin);
  expect(shown(slots)).toEqual(['', '5/5']);
});

test('the text of a blessing that was picked twice tells what both bring together', async () => {
  const { node, battle, tap } = await preparation();
  for (let i = 0; i < 2; i++) battle.buffCards.addBuff(BuffCardType.YangGuangJiJin);
  tap(node.descendant('_btBuffCard#0')!);
  expect(shown(node.descendant('buffCardInfo')!).join()).toContain('2');
});

test.each([
  [1, '(下一级:4攻6血)'],
  [16, ''],
])('a bond of units of level %i tells what comes next: "%s"', async (level, next) => {
  const row = ['baihe', 'lbh', 'yinghua', 'lotus', 'bwh'] as const;
  const server = owned(Object.fromEntries(row.map((name) => [ActionPlant[name], level])));
  const { node, panel, battle, tap, run } = await preparation({ row, server });
  battle.left.trammelsMgr.update();
  panel._updateTrammels();
  const bond = node.descendant('_btTrammels#2')!;
  const info = node.descendant('trammelsInfo')!;
  tap(bond);
  expect([
    info.active,
    shown(info)
      .at(-1)!
      .replace(/^.*生命\+\d+/, ''),
  ]).toEqual([true, next]);
  await run(0.3);
  tap(bond);
  expect(info.active).toBe(false);
});

test.each([
  [2, '-第3回合\n解锁-'],
  [3, null],
])('the fourth place of the shop in round %i: %s', async (round, sign) => {
  const rounds = Array(round - 1).fill(RoundResult.won);
  const { node } = await preparation({ run: { roundData: rounds, tempRoundData: rounds } });
  const closed = node.descendant('shopNode')!.need('cell3/closed');
  expect(closed.active ? textOf(closed) : null).toBe(sign);
});
