import { expect, test, vi } from 'vitest';
import { Label, type Node } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { servedWorld } from '#tests/kit/servedWorld';

/** A player who once had so many trophies, and the game's own server. */
async function champion(trophies: number) {
  const own = (account: Account) => Object.assign(account, { userCupNum: 0, userMaxCupNum: trophies });
  const world = await servedWorld({ own });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const { CommonChosePlantPopup, commonGotTips, mall } = PanelConfigs;
  for (const panel of [CommonChosePlantPopup, commonGotTips, mall]) await gg.panelRouter.loadAsync(panel);
  const thank = async (): Promise<void> => {
    await world.run(2);
    world.tap(world.panelOf(commonGotTips).descendant('confirm')!);
    await world.run(1);
  };
  return { ...world, thank };
}

const shownIn = (panel: Node): string => panel.descendant('_trophies')!.needComponent(Label).text;

test('trophies reveal packs, the richest first, and a reward of choice is chosen before the payment', async () => {
  const { isOpen, open, panelOf, run, tap, thank, user } = await champion(1500);
  const window = await open(PanelConfigs.chapterGifts, { sortType: 0 });
  const [left, right] = [window.descendant('_btLeft')!, window.descendant('_btRight')!];
  expect([shownIn(window), left.active, right.active]).toEqual(['1500', false, true]);
  tap(right);
  tap(right);
  expect([shownIn(window), left.active]).toEqual(['1000', true]);
  await run(0.3);
  tap(left);
  tap(window.descendant('_btPay')!);
  await run(1);
  const choice = panelOf(PanelConfigs.CommonChosePlantPopup);
  tap(choice.descendant('plants')!.need('view/content').children[0]!);
  tap(choice.descendant('_btConfirm')!);
  await run(1);
  expect(user.getChapterGifts().length).toBe(4);
  tap(window.descendant('_btPay')!);
  await run(1);
  expect(user.getChapterGifts().map(({ groupId }) => groupId)).toEqual([200, 500, 1000]);
  expect(shownIn(window)).toBe('1500');
  await thank();
  expect(isOpen(PanelConfigs.chapterGifts)).toBe(false);
  await open(PanelConfigs.chapterGifts, { sortType: 0 });
  tap({ x: 60, y: 360 });
  expect(isOpen(PanelConfigs.chapterGifts)).toBe(false);
});

test('the mall begins with the cheapest pack, and hides the section when all are bought', async () => {
  const { open, run, tap, thank } = await champion(200);
  const shop = await open(PanelConfigs.ShopEntrance, {
    entranceType: ShopType.ShopNormal,
    mallType: EShopMenuIndex.discount,
  });
  await run(2);
  const board = shop.descendant('_chapterGift')!;
  expect([shownIn(board), board.descendant('_btRight')!.active]).toEqual(['200', false]);
  tap(board.descendant('_btPay')!);
  await run(1);
  await thank();
  expect(board.active).toBe(false);
});
