import { expect, test, vi } from 'vitest';
import { type ClickEvent, Label, type Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { EShowType } from '#src/enums/EShowType';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { EmojiClient_Config } from '#src/tables/configs';
import type { CardConfigRow } from '#src/tables/server/index';
import { CommonItemInfo } from '#src/ui/popups/commonItemInfo/CommonItemInfo';
import { CommonPlantInfo } from '#src/ui/popups/commonPlantInfo/CommonPlantInfo';
import { ruleText } from '#src/ui/popups/commonRuleTips/CommonRuleTips';
import { BookType, From } from '#src/ui/popups/ways/menus';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { owned } from '#tests/player/fixture';

const { commonItemInfo: itemInfo, commonPlantInfo: plantInfo } = PanelConfigs;

const itemRow = (itemId: number, way: string, itemDesc = '说明') => ({
  itemId,
  itemName: `物品${itemId}`,
  itemDesc,
  background: 2,
  way,
});
const itemConfig = [
  itemRow(EAwardType.GOLD, '5|8|99|16'),
  itemRow(EAwardType.PERFECTSTART, '1', '头|中|#尾#'),
  itemRow(EAwardType.perfectAdCard, '6'),
];
const cardConfig = [
  { id: 1, name: '草莓', quality: 1, type: 1, rank: 1, way: '1|12|3|4|2|11', attackHp1: '1|2' },
] as unknown as CardConfigRow[];

const waysOf = (list: { node: Node }) => list.node.children.filter((row) => row.active);
const textOf = (row: Node): string => row.need('_labWay').needComponent(Label).text;

const wholeWorld = () => panelWorld({ tables: { itemConfig, cardConfig } });

async function showItem(id: number = EAwardType.GOLD, type = EShowType.prop, from = From.nomal) {
  const world = await wholeWorld();
  const jumpCB = vi.fn();
  const node = await world.open(itemInfo, { showData: { type, id }, from, jumpCB });
  const popup = node.needComponent(CommonItemInfo);
  const follow = (way: number) => popup.onBtItem({ target: waysOf(popup.layout)[way]! } as ClickEvent);
  return { ...world, popup, jumpCB, follow, ways: waysOf(popup.layout).map(textOf) };
}

async function showPlant(from = From.nomal) {
  const world = await wholeWorld();
  const node = await world.open(plantInfo, { cardId: 1, from });
  const popup = node.needComponent(CommonPlantInfo);
  const follow = (text: string) => {
    const target = waysOf(popup.layout).find((row) => textOf(row) === text);
    popup.onBtItem({ target } as ClickEvent);
  };
  return { ...world, popup, follow, ways: waysOf(popup.layout).map(textOf) };
}

test('an item lists where to get it; the entry "none" only closes the popup, one without a page does nothing', async () => {
  const { ways, follow, isOpen, jumpCB, catchOpenings } = await showItem();
  expect(ways).toEqual(['随机商店', '神树召唤', '无', '世界BOSS']);
  const asked = catchOpenings();
  follow(3);
  expect([isOpen(itemInfo), jumpCB.mock.calls.length]).toEqual([true, 0]);
  follow(2);
  expect([isOpen(itemInfo), jumpCB.mock.calls.length, asked]).toEqual([false, 1, []]);
});

test('a way to get an item opens its shop; a locked one tells why, and the popup stays', async () => {
  const { follow, isOpen, toasts, catchOpenings } = await showItem();
  const asked = catchOpenings();
  follow(1);
  expect([toasts.length, isOpen(itemInfo)]).toEqual([1, true]);
  follow(0);
  expect(asked).toMatchObject([{ panel: PanelConfigs.ShopEntrance, data: { entranceType: 0, mallType: 4 } }]);
  expect(isOpen(itemInfo)).toBe(false);
});

test.each([
  ['an item', itemInfo, { showData: { type: EShowType.prop, id: EAwardType.GOLD } }],
  ['a plant', plantInfo, { cardId: 1 }],
] as const)('a double tap on the picture of %s opens its info, and leads no further', async (_what, panel, data) => {
  const { catchOpenings, panelOf, run, tap, toasts } = await wholeWorld();
  await gg.panelRouter.loadAsync(panel);
  ViewMgr.Inst.showResViewWindow<object>(panel, null, data);
  const asked = catchOpenings();
  /** Taps the first place that offers it. One that is locked tells so. */
  const follow = () => {
    tap(panelOf(panel).descendant('go')!);
    return asked.length + toasts.length;
  };
  await run(0.2);
  expect(follow()).toBe(0);
  await run(0.3);
  expect(follow()).toBe(1);
});

test('the way to the adventure’s pass opens that pass, and no other whose mode may still be locked', async () => {
  const { follow, catchOpenings } = await showItem(EAwardType.perfectAdCard);
  const asked = catchOpenings();
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  follow(0);
  expect(asked).toMatchObject([{ panel: PanelConfigs.ValuableBookEntrance, data: BookType.LuandouBook }]);
});

test('in the open shop the way to get an item leads to its section', async () => {
  const { follow, catchOpenings } = await showItem();
  const asked = catchOpenings();
  const turnTo = vi.fn();
  plug({ mall: { turnTo } });
  vi.spyOn(gg.panelRouter, 'isShow').mockImplementation(({ panel }) => panel === PanelConfigs.ShopEntrance);
  follow(0);
  expect([turnTo.mock.calls, asked]).toEqual([[[{ entranceType: 0, mallType: 4 }, 0]], []]);
});

test('the ways to get an emoji lead where an item’s ways with the same numbers do', async () => {
  vi.spyOn(EmojiClient_Config, 'getDataByKey').mockReturnValue({ Name: '扔垃圾', Text: '', EmojiSource: '3' } as never);
  const { ways, follow, catchOpenings } = await showItem(9, EShowType.emoji);
  const asked = catchOpenings();
  follow(0);
  expect(ways).toEqual(['黄金通行证获得']);
  expect(asked).toMatchObject([{ panel: PanelConfigs.ShopEntrance, data: { entranceType: 0, mallType: 6 } }]);
});

const { ShopEntrance, task, worldBossAward: rewards } = PanelConfigs;
const seen = () => [ShopEntrance, task, rewards].filter((panel) => gg.panelRouter.isSeen({ panel }));

async function shopping() {
  const { open, run } = await servedWorld();
  const follow = async (id: EAwardType, way: string): Promise<void> => {
    const popup = (await open(itemInfo, { showData: { type: EShowType.prop, id } })).needComponent(CommonItemInfo);
    popup.onBtItem({ target: waysOf(popup.layout).find((row) => textOf(row) === way) } as ClickEvent);
    await vi.dynamicImportSettled();
    await run(1);
  };
  return { follow, open };
}

test('nothing hides the place that offers a reward: the window that shows it lies below a page, and closes for a window', async () => {
  const { follow, open } = await shopping();
  await open(rewards);
  await follow(EAwardType.GOLD, '钻石商店');
  expect(seen()).toEqual([ShopEntrance]);
  await follow(EAwardType.JEWEL, '任务');
  for (const panel of [task, ShopEntrance]) gg.panelRouter.hide({ panel });
  expect(seen()).toEqual([rewards]);
  await follow(EAwardType.JEWEL, '任务');
  expect(seen()).toEqual([task]);
});

test('a window of the shop from which a reward leads back to the shop doesn’t outlast it', async () => {
  const { follow, open } = await shopping();
  await follow(EAwardType.GOLD, '钻石商店');
  await open(rewards);
  await follow(EAwardType.GOLD, '钻石商店');
  expect(seen()).toEqual([ShopEntrance]);
  gg.panelRouter.hide({ panel: ShopEntrance });
  expect(seen()).toEqual([]);
});

test('the way to the summoning tree doesn’t hide the plants that are being revealed above it', async () => {
  const { isOpen, open, user } = await servedWorld();
  const { CommonCardDetails: reveal, drawCard } = PanelConfigs;
  vi.spyOn(user, 'getAllRoundNum').mockReturnValue(1);
  await open(drawCard);
  await open(reveal, { cardData: [{ rewardType: DrawRewardType.plant, rewardDetailType: 1, rewardNum: 1 }] });
  const popup = (await open(plantInfo, { cardId: 1 })).needComponent(CommonPlantInfo);
  popup.onBtItem({ target: waysOf(popup.layout)[0]! } as ClickEvent);
  expect([isOpen(plantInfo), gg.panelRouter.isSeen({ panel: reveal })]).toEqual([false, true]);
});

test('a place that takes long to load doesn’t close the page of a battle that the player begins meanwhile', async () => {
  const { isOpen, open, run } = await servedWorld();
  const { gameLoad, task } = PanelConfigs;
  const popup = (await open(itemInfo, { showData: { type: EShowType.prop, id: EAwardType.JEWEL } })).needComponent(
    CommonItemInfo,
  );
  await gg.panelRouter.loadAsync(task);
  const load = gg.panelRouter.loadAsync.bind(gg.panelRouter);
  let arrive = (): void => {};
  const late = new Promise<void>((loaded) => (arrive = loaded));
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementation((panel) => (panel === task ? late : load(panel)));
  popup.onBtItem({ target: waysOf(popup.layout).find((row) => textOf(row) === '任务') } as ClickEvent);
  await open(gameLoad, { loadOverCb: () => {} });
  arrive();
  await run(0.1);
  expect([isOpen(task), isOpen(gameLoad)]).toEqual([true, true]);
});

test('the ways to get an item don’t lead away from a result or the team editor, or where payments are closed', async () => {
  const result = await showItem(EAwardType.GOLD, EShowType.prop, From.gameResult);
  result.follow(0);
  expect([result.toasts, result.isOpen(itemInfo)]).toEqual([['结算界面不可跳转'], true]);
  const editor = await showPlant(From.teamEditor);
  editor.follow('神树召唤');
  expect(editor.toasts).toEqual(['编队页面不可跳转']);
  vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(false);
  editor.follow('神树召唤');
  expect(editor.toasts).toEqual(['编队页面不可跳转', 'ios暂未开放']);
});

const { GameView_worldBoss, worldBossGameOver } = PanelConfigs;
test.each([
  { where: 'in a run', panel: GameView_worldBoss, way: '随机商店', type: EShowType.prop, told: ['此界面不可跳转'] },
  { where: 'in a run', panel: GameView_worldBoss, way: '无', type: EShowType.fightProp, told: [] },
  { where: 'on a result', panel: worldBossGameOver, way: '随机商店', type: EShowType.prop, told: ['结算界面不可跳转'] },
])('$where, the way $way doesn’t lead out of it', async ({ panel, way, type, told }) => {
  const { follow, isOpen, toasts, ways } = await showItem(type === EShowType.prop ? EAwardType.GOLD : 1, type);
  gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
  const isShow = gg.panelRouter.isShow.bind(gg.panelRouter);
  vi.spyOn(gg.panelRouter, 'isShow').mockImplementation((wanted) => wanted.panel === panel || isShow(wanted));
  follow(ways.indexOf(way));
  expect([toasts, isOpen(itemInfo)]).toEqual([told, told.length > 0]);
});

test('the middle piece of a description is left out, the marked words are coloured', async () => {
  const { popup } = await showItem(EAwardType.PERFECTSTART);
  expect(popup.labDetail.text).toMatch(/<color=#000000>头<color=#ec5e00>尾/);
  expect(ruleText('第一/n#第二#')).toMatch(/第一\n<color=#EE6D17>第二/);
});

test('very many ways scroll, and a long text keeps to its part of the window', async () => {
  const allWays = Array.from({ length: 17 }, (_, i) => i + 1).join('|');
  const row = itemRow(EAwardType.GOLD, allWays, '很长的说明'.repeat(40));
  const { open } = await panelWorld({ tables: { itemConfig: [row] } });
  const node = await open(itemInfo, { showData: { type: EShowType.prop, id: EAwardType.GOLD } });
  const { content, labDetail } = node.needComponent(CommonItemInfo);
  expect(content.height).toBeLessThan(660);
  const { width, height, scale } = labDetail.node;
  expect([width * scale <= 390, width * scale > 350, height * scale <= 100]).toEqual([true, true, true]);
});

test('the info of a battle prop tells its numbers', async () => {
  const { popup, ways } = await showItem(1, EShowType.fightProp);
  expect([popup.labDetail.text, ways]).toEqual([expect.stringContaining('攻击+2，生命+2'), ['无']]);
});

test('a plant lists only the ways that exist, and the sign-in page stays open', async () => {
  const { ways, follow, isOpen, catchOpenings } = await showPlant();
  expect(ways).toEqual(['神树召唤', '七日签到', '新手福利', '首冲奖励', '奖杯指南']);
  const asked = catchOpenings();
  const shown = new Set<unknown>([plantInfo]);
  vi.spyOn(gg.panelRouter, 'isShow').mockImplementation(({ panel }) => shown.has(panel));
  const hide = vi.spyOn(gg.panelRouter, 'hide').mockImplementation(({ panel }) => void shown.delete(panel));
  follow('七日签到');
  expect(isOpen(plantInfo)).toBe(true);
  shown.add(PanelConfigs.welfareCenter);
  asked[0]!.shown?.();
  expect(hide.mock.calls.map(([{ panel }]) => panel)).toEqual([plantInfo]);
});

test.each([
  ['stands in the season’s boxes', ActionPlant.heiwuchang, ['竞技场商店']],
  ['is also what an activity is about', ActionPlant.luoshi, ['竞技场商店', '运营活动']],
])('the info of a plant names an activity only if that brings the plant: one that %s', async (_what, cardId, ways) => {
  const { open } = await panelWorld();
  const node = await open(plantInfo, { cardId });
  expect(waysOf(node.needComponent(CommonPlantInfo).layout).map(textOf)).toEqual(ways);
});

test.each([
  ['isOpenHylsActivity', PanelConfigs.rechargeActivity, 1],
  ['isOpenTotalTopUp', PanelConfigs.totalTopUp, 0],
])('an event plant’s info leads to the prizes of the open round: %s', async (activity, panel, toggleIndex) => {
  const { catchOpenings, open, tap } = await panelWorld({ upper: { recharge: { [activity]: () => true } } });
  const node = await open(plantInfo, { cardId: ActionPlant.luoshi });
  const asked = catchOpenings();
  tap(waysOf(node.needComponent(CommonPlantInfo).layout).find((way) => textOf(way) === '运营活动')!);
  expect(asked).toMatchObject([{ panel, data: { toggleIndex } }]);
});

test('neither a choice among plants nor its pack stays in the way to the activity that brings them', async () => {
  const { open, run, tap } = await servedWorld({ upper: { recharge: { isOpenHylsActivity: () => true } } });
  const { buyGiftPopover, CommonChosePlantPopup, rechargeActivity } = PanelConfigs;
  const reward = { itemType: ERewardTypes.optionalLimitedCard, itemId: 3, itemNum: 1 };
  await open(rechargeActivity);
  await open(buyGiftPopover, { rewards: [reward], other: { goodsId: 415, payNum: 68 } });
  await open(CommonChosePlantPopup, { callback() {}, itemData: reward });
  const node = await open(plantInfo, { cardId: ActionPlant.luoshi });
  tap(waysOf(node.needComponent(CommonPlantInfo).layout).find((way) => textOf(way) === '运营活动')!);
  await run(1);
  const panels = [rechargeActivity, buyGiftPopover, CommonChosePlantPopup, plantInfo];
  expect(panels.filter((panel) => gg.panelRouter.isSeen({ panel }))).toEqual([rechargeActivity]);
});

test.each([
  ['another player’s', 11, true],
  ['the player’s own', undefined, false],
])('whether the info of %s plant says that the badge counts the player’s own stars', async (_, level, isSaid) => {
  const { open, user } = await wholeWorld();
  Object.assign(user.getServerData(), owned({ 1: 4 }));
  const node = await open(plantInfo, { cardId: 1, level });
  expect(node.descendant('_mine')!.active).toBe(isSaid);
});
