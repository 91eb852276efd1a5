import { expect, test, vi } from 'vitest';
import { newYearExchanges, newYearSigns } from '#content/rewards/activities/newYear';
import type { Node } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { NewYearActivityMgr } from '#src/features/rewards/newYear/NewYearActivityMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { Preload } from '#src/framework/loading/Preload';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { panelWorld } from '#tests/kit/panelWorld';

const [PLANT, OTHER, RARE] = [3, 4, 8];

/** A player on their fourth day in the event, who has taken a day's gift and has some bags. */
async function celebration(seconds = DAY / 1000) {
  const world = await panelWorld();
  const { now } = vq_common.servertime;
  const home = (bags: number, days = 4) =>
    world.server.answer('newYear/homePageV1', {
      newYearActivityOpenState: true,
      newYearActivityOpenTime: now,
      newYearActivityCloseTime: now + seconds * 1000,
      newYearSignInDay: days,
      newYearSignInRewardStateMap: { 1: 1 },
      userNewYearExchangeNumMap: {},
      userLimitGoodsBuyNumMap: { 501: 1 },
      userRedLantern: bags,
    });
  world.server.answer('newYear/getConfigV1', {
    newYearSignInConfig: newYearSigns,
    newYearShopConfig: newYearExchanges,
  });
  home(6);
  // Modules take real time to load.
  for (const panel of [PanelConfigs.commonGotTips, PanelConfigs.NewYearActivity]) await gg.panelRouter.loadAsync(panel);
  return { ...world, home };
}

test('a gift with a plant of choice asks for it first, and then gives it once', async () => {
  const { catchOpenings, open, run, server, tap, toasts } = await celebration();
  const panel = await open(PanelConfigs.NewYearActivity);
  // The part of a cell beside the reward: a tap on the reward would choose a plant.
  const card = (i: number) => panel.descendant('_signs')!.children[i]!.descendant('_day')!;
  tap(card(0));
  expect(toasts.at(-1)).toBe('奖励已领取');
  const opened = catchOpenings();
  await run(0.5);
  tap(card(3));
  await run(0.5);
  expect(opened.map((popup) => popup.panel)).toEqual([PanelConfigs.CommonChosePlantPopup]);
  (opened[0]!.data as { callback(plant: number): void }).callback(PLANT);
  server.answer('newYear/getSignInRewardV1', {
    signInDay: 4,
    newYearSignInRewardStateMap: { 1: 1, 4: 1 },
    rewards: [{ rewardType: ERewardTypes.card, detailRewardType: PLANT, rewardNum: 10 }],
  });
  tap(card(3));
  await run(0.5);
  expect(server.to('newYear/getSignInRewardV1').map(({ body }) => [body.id, body.cardId])).toEqual([[4, PLANT]]);
  expect(opened[1]?.panel).toBe(PanelConfigs.commonGotTips);
  expect(NewYearActivityMgr.Inst.mianBtnRedPoint).toBe(true);
});

test('at midnight, the open page shows the new day’s gift', async () => {
  const { home, open, run } = await celebration();
  const panel = await open(PanelConfigs.NewYearActivity);
  const isDue = (): boolean => panel.descendant('_signs')!.children[4]!.descendant('red')!.active;
  expect(isDue()).toBe(false);
  home(6, 5);
  gg.eventManager.emit('TransskyUpdate');
  await run(0.5);
  expect(isDue()).toBe(true);
});

/** The picture of the chosen plant on a cell, if there is one. */
const headOn = (cell: Node): string | undefined =>
  cell.needComponent(RewardItemNew).plantIcon.picture?.path.split('/').at(-1);

test('a chosen plant is shown on its gift and its pack, and a tap on it changes it', async () => {
  const { catchOpenings, open, run, server, tap } = await celebration();
  vi.spyOn(Preload.instance, 'getCachReslPic').mockImplementation(async (path) => ({ path, width: 9, height: 9 }));
  const panel = await open(PanelConfigs.NewYearActivity);
  const opened = catchOpenings();
  const choose = (plant: number): void => {
    expect(opened.at(-1)?.panel).toBe(PanelConfigs.CommonChosePlantPopup);
    (opened.pop()!.data as { callback(plant: number): void }).callback(plant);
  };
  const day = panel.descendant('_signs')!.children[3]!;
  const gift = day.descendant('_rewards')!.children[0]!;
  for (const plant of [PLANT, OTHER]) {
    tap(gift);
    await run(0.5);
    choose(plant);
    await run(0.5);
    expect(headOn(gift)).toBe(`tx_tj_${plant}`);
  }
  expect(server.to('newYear/getSignInRewardV1')).toEqual([]);

  tap(panel.descendant('gift')!);
  await run(0.5);
  const pack = panel.descendant('_packs')!.children[2]!;
  tap(pack.descendant('_btBuy')!);
  await run(0.5);
  choose(RARE);
  await run(0.5);
  const contents = pack.descendant('_contents')!;
  const rewards = ['_rewards0', '_rewards1'].map((line) => contents.need(line).children.map(headOn));
  expect(rewards).toEqual([[`tx_tj_${RARE}`], [undefined, undefined]]);
  const isOpened = (): boolean[] => [contents.active, pack.descendant('_picture')!.active];
  expect(isOpened()).toEqual([true, false]);
  tap(pack.descendant('_btInfo')!);
  expect(isOpened()).toEqual([false, true]);
});

test('goods say why they can’t be bought, and the lobby says how many bags battles have brought', async () => {
  const { home, open, run, tap, toasts } = await celebration();
  const panel = await open(PanelConfigs.NewYearActivity);
  tap(panel.descendant('exchange')!);
  await run(0.5);
  tap(panel.descendant('_goods')!.descendant('_btExchange')!);
  expect(toasts.at(-1)).toBe('新春福袋不足');
  tap(panel.descendant('gift')!);
  await run(0.5);
  const pack = panel.descendant('_packs')!.children[0]!;
  tap(pack.descendant('_btBuy')!);
  expect([pack.descendant('_got')!.active, toasts.at(-1)]).toEqual([true, '礼包已达购买上限']);
  home(8);
  void NewYearActivityMgr.Inst.init();
  await run(0.1);
  expect(toasts.at(-1)).toBe('战斗中获得新春福袋x2');
});

test.each([0, 0.5])(
  'bags from a pack are counted once, and aren’t announced as won in battles (%#)',
  async (credited) => {
    const { home, run, toasts } = await celebration();
    const mgr = NewYearActivityMgr.Inst;
    await mgr.loadAll();
    home(16);
    mgr.addGiftBuyNum(502);
    // The popup credits the bags when it opens.
    await run(credited);
    mgr.addUserRedLantern(10);
    await run(0.5);
    expect([mgr.bags, toasts]).toEqual([16, []]);
  },
);

test('the event has its gifts though the server sent no tables before it began', async () => {
  const { server } = await celebration();
  const mgr = NewYearActivityMgr.Inst;
  const tables = { newYearSignInConfig: newYearSigns, newYearShopConfig: newYearExchanges };
  server.answer('newYear/getConfigV1', {});
  await mgr.loadAll();
  server.answer('newYear/getConfigV1', tables);
  await mgr.loadAll();
  expect([mgr.signs, mgr.exchanges]).toEqual(Object.values(tables));
});

test('the panel closes with the event, and says so to a player who comes later', async () => {
  const { isOpen, open, run, toasts } = await celebration(3);
  await open(PanelConfigs.NewYearActivity);
  expect(isOpen(PanelConfigs.NewYearActivity)).toBe(true);
  await run(4);
  expect([isOpen(PanelConfigs.NewYearActivity), toasts]).toEqual([false, []]);
  // It has closed again before `open` can return it.
  await open(PanelConfigs.NewYearActivity).catch(() => {});
  expect([isOpen(PanelConfigs.NewYearActivity), toasts]).toEqual([false, ['活动已结束']]);
});
