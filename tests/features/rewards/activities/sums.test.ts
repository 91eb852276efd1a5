import { expect, test, vi } from 'vitest';
import { director, type Node } from '#engine';
import { RechargeActivityMgr } from '#src/features/rewards/activities/recharge/RechargeActivityMgr';
import { FREE_PACK } from '#src/features/rewards/activities/recharge/rounds';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

const { ChoseRunePopup, CommonChosePlantPopup, buyGiftPopover, commonGotTips } = PanelConfigs;
const pages = [PanelConfigs.RechargeDiscount, PanelConfigs.RechargeTotal, PanelConfigs.TotalTopUpTotalCom];
const CLAIM = 'activity/getRechargeRewardV1';

/** Somebody who has paid 68 yuan in this round, at a page of its panel. */
async function payer(toggleIndex: number, activity: PanelRecord = PanelConfigs.totalTopUp) {
  const world = await servedWorld({ save: regular });
  const { answer } = world.game;
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const { indent } = answer('shop/generateOrderV1', { index: 104, configId: 0 }) as { indent: string };
  answer('shop/giftPackBuyV1', { index: 104, configId: 0, cpOrderNo: indent, sessionKey: '' });
  // Modules take real time to load.
  for (const panel of [...pages, ChoseRunePopup, CommonChosePlantPopup, buyGiftPopover, commonGotTips] as PanelRecord[])
    await gg.panelRouter.loadAsync(panel);
  const panel = await world.open(activity, { toggleIndex });
  await world.run(1);
  const { isOpen, panelOf, run, tap } = world;
  return {
    ...world,
    /** The button in the row of a sum, or of goods. */
    buttonOf(id: number): Node {
      const rows = panel.getComponentsInChildren(BaseClass);
      const idOf = ({ gearId, row }: { gearId?: number; row?: { goodsId: number } }) => gearId ?? row?.goodsId;
      const row = rows.find((one) => idOf(one.getData() ?? {}) === id)!;
      return row.node.getComponentsInChildren(PriceButton)[0]!.node;
    },
    async press(button: Node) {
      tap(button);
      await run(1);
    },
    /** Takes the first of what a popup offers. */
    async choose(popup: PanelRecord): Promise<number> {
      const [first] = panelOf(popup).descendant('plants')!.need('view/content').children;
      tap(first!);
      tap(panelOf(popup).descendant('_btConfirm')!);
      await run(1);
      return (first!.data as { value: number }).value;
    },
    async thank() {
      expect(isOpen(commonGotTips)).toBe(true);
      gg.panelRouter.hide({ panel: commonGotTips });
      await run(1);
    },
  };
}

test('the choice that a reward leaves open is made first, and sent only with that reward’s claim', async () => {
  const { buttonOf, choose, isOpen, press, run, server, thank } = await payer(1);
  await press(buttonOf(3));
  const rune = await choose(ChoseRunePopup);
  await press(buttonOf(2));
  const plantId = await choose(CommonChosePlantPopup);
  expect(server.to(CLAIM)).toEqual([]);

  // A claim is asked for again until the server has spoken, and the screen stays free.
  server.spoil(CLAIM, 'lose', 'refuse');
  await press(buttonOf(3));
  expect([isOpen(commonGotTips), director.scene!.descendant('_bkNode_block')?.active ?? false]).toEqual([false, false]);
  await run(30);
  await thank();
  await press(buttonOf(2));
  await thank();
  const told = server.to(CLAIM).map(({ body: { id, plantId: plant, selectIdMap } }) => ({ id, plant, selectIdMap }));
  expect(told[0]).toEqual({ id: 3, plant: undefined, selectIdMap: { 3: rune } });
  expect(told.at(-1)).toEqual({ id: 2, plant: plantId, selectIdMap: {} });
  expect([2, 3, 4].map((id) => buttonOf(id).needComponent(PriceButton).offer)).toEqual([
    'taken',
    'taken',
    { locked: '未达成' },
  ]);
});

test('among runes, a reward is taken as soon as its choice is made', async () => {
  const { buttonOf, choose, press, server, thank } = await payer(2, PanelConfigs.RuneActivity);
  await press(buttonOf(3));
  const rune = await choose(ChoseRunePopup);
  await thank();
  expect(server.to(CLAIM).map(({ body }) => body.selectIdMap)).toEqual([{ 3: rune }]);
});

test('packs are sold as often as their limit says, and the free one is there once a day', async () => {
  const { buttonOf, isOpen, panelOf, press, thank } = await payer(2);
  const offer = (id: number) => buttonOf(id).needComponent(PriceButton).offer;
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  for (const _ of [1, 2]) {
    expect(offer(411)).toEqual({ yuan: 6 });
    await press(buttonOf(411));
    await press(panelOf(buyGiftPopover).descendant('_btPay')!);
    await thank();
    expect(isOpen(buyGiftPopover)).toBe(false);
  }
  expect(offer(411)).toBe('soldOut');
  await press(buttonOf(FREE_PACK));
  await thank();
  expect(offer(FREE_PACK)).toBe('taken');
});

test('the panel closes when the round is over, and the lobby no longer offers it', async () => {
  const { isOpen, run, user } = await payer(1);
  vq_common.servertime.setServertime(RechargeActivityMgr.Inst.getRechageEndTime() - 2000);
  await run(1);
  expect(isOpen(PanelConfigs.totalTopUp)).toBe(true);
  await run(2);
  expect([isOpen(PanelConfigs.totalTopUp), user.getServerData().activityOpen]).toEqual([false, false]);
});
