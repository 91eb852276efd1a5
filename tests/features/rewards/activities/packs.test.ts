import { expect, test, vi } from 'vitest';
import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { Label } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import type { PurchaseRequest } from '#src/features/shop/buying/PurchaseFlow';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { GoodsReward } from '#src/tables/server/index';
import { chooseReward } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { panelWorld } from '#tests/kit/panelWorld';

const { ChoseRunePopup, CommonChosePlantPopup, buyGiftPopover, commonGotTips, optionalPlant } = PanelConfigs;
const { optionalCard, props, runeChoose } = ERewardTypes;
const gold: GoodsReward = { itemType: props, itemId: 2, itemNum: 500 };

/** A pack on sale, in a shop that answers when the test says so. */
async function sell(...rewards: GoodsReward[]) {
  const world = await panelWorld({ server: {} });
  world.server.answer('rune/getConfigV1', { error: 0, runeConfig, runeSkillValueConfig });
  const orders: PurchaseRequest[] = [];
  vi.spyOn(MallRequest.getInstance(), 'toPay').mockImplementation((order) => void orders.push(order));
  // Modules take real time to load.
  for (const panel of [ChoseRunePopup, CommonChosePlantPopup, commonGotTips, optionalPlant] as PanelRecord[])
    await gg.panelRouter.loadAsync(panel);
  const callback = vi.fn();
  const popover = await world.open(buyGiftPopover, { rewards, other: { goodsId: 901, payNum: 30 }, callback });
  const pay = async () => {
    world.tap(popover.descendant('_btPay')!);
    await world.run(0.5);
  };
  return { ...world, callback, orders, pay, popover };
}

test.each([
  ['plant', optionalPlant, '自选稀有精灵', '请选择精灵', { itemType: optionalCard, itemId: 2, itemNum: 5 }],
  ['rune', ChoseRunePopup, '自选橙色符文', '请选择符文', { itemType: runeChoose, itemId: 3, itemNum: 1 }],
] as const)(
  'a pack is paid only after its %s is chosen, and keeps the choice when the payment fails',
  async (...row) => {
    const [, choice, title, toast, open] = row;
    const { callback, isOpen, orders, panelOf, pay, popover, run, tap, toasts } = await sell(gold, open);
    expect(popover.descendant('_rewards')!.children.filter(({ active }) => active).length).toBe(1);
    expect(popover.descendant('_copies')!.needComponent(Label).text).toBe(open.itemType === optionalCard ? 'x5' : '');
    await pay();
    expect([toasts, orders, isOpen(choice)]).toEqual([[toast], [], false]);
    tap(popover.descendant('_btChoose')!.need('rewardItemNew'));
    await run(0.5);
    const window = panelOf(choice);
    expect(window.descendant('title')!.needComponent(Label).text).toBe(title);
    const [, second] = window.descendant('plants')!.need('view/content').children;
    const { value } = second!.data as { value: number };
    tap(second!);
    tap(window.descendant('_btConfirm')!);
    await run(0.5);
    await pay();
    orders[0]!.fail?.();
    await run(0.5);
    await pay();
    expect(orders.map(({ channel, configId, goodsId }) => [goodsId, channel, configId])).toEqual([
      [901, 6, value],
      [901, 6, value],
    ]);
    expect([callback.mock.calls.length, isOpen(buyGiftPopover)]).toEqual([0, true]);
    orders[1]!.success?.({ error: 0, rewards: [{ rewardType: props, detailRewardType: 2, rewardNum: 500 }] });
    await run(1);
    expect([callback.mock.calls.length, isOpen(buyGiftPopover), isOpen(commonGotTips)]).toEqual([1, false, true]);
  },
);

test('a purchase reaches the opener’s callback though the popover was closed meanwhile', async () => {
  const { callback, isOpen, orders, pay, popover, run, tap } = await sell(gold);
  await pay();
  expect(orders[0]!.configId).toBeUndefined();
  tap(popover.descendant('_btClose')!);
  await run(0.5);
  orders[0]!.success?.({ error: 0, rewards: [{ rewardType: props, detailRewardType: 2, rewardNum: 500 }] });
  await run(1);
  expect([callback.mock.calls.length, isOpen(commonGotTips)]).toEqual([1, true]);
});

test('choices of plants and runes open one after the other until the player closes one', async () => {
  const { isOpen, panelOf, run, tap } = await sell(gold);
  const [plant, rune] = [optionalCard, runeChoose].map((rewardType) => ({
    rewardType,
    detailRewardType: 2,
    rewardNum: 1,
  }));
  const chosen: (number | null)[] = [];
  const ask = async (): Promise<void> => {
    for (const reward of [plant!, plant!, rune!, rune!, plant!]) {
      const id = await chooseReward(reward);
      chosen.push(id);
      if (!id) return;
    }
  };
  void ask();
  for (const popup of [CommonChosePlantPopup, CommonChosePlantPopup, ChoseRunePopup]) {
    await run(1);
    tap(panelOf(popup).descendant('plants')!.need('view/content').children[0]!);
    tap(panelOf(popup).descendant('_btConfirm')!);
  }
  await run(1);
  tap(panelOf(ChoseRunePopup).descendant('_btClose')!);
  await run(1);
  expect(chosen.map((id) => id !== null)).toEqual([true, true, true, false]);
  expect([CommonChosePlantPopup, ChoseRunePopup].some((popup) => isOpen(popup as PanelRecord))).toBe(false);
});
