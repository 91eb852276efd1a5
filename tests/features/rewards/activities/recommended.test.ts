import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { keepPlant } from '#localserver/accounts/plants';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RecommonPlantActivityMgr } from '#src/features/rewards/activities/recommended/RecommonPlantActivityMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { plantRows } from '#src/player/plants/plantRows';
import { newPlant } from '#src/player/record/ServerRecord';
import { servedWorld } from '#tests/kit/servedWorld';

const panel = PanelConfigs.RecommonPlantActivity;

/** A player whose plants lack copies, and the game's own server. */
async function gardener(own?: (account: Account) => void) {
  const world = await servedWorld({ own });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  return { ...world, packs: RecommonPlantActivityMgr.getInstance() };
}

test('a bought pack brings its plant’s copies and goes; with the last one the window closes', async () => {
  const { isOpen, open, packs, run, tap, user } = await gardener();
  const window = await open(panel);
  await run(1);
  for (let left = 3; left > 0; left--) {
    const { cardId } = packs.recommonDataArray[0]!;
    const copies = user.getOwnPlant(cardId)!.excessCardsNum;
    expect(packs.recommonDataArray.length).toBe(left);
    tap(window.descendant('_btBuy')!);
    await run(1);
    expect(user.getOwnPlant(cardId)!.excessCardsNum).toBe(copies + 10);
    gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
    await run(1);
  }
  expect(isOpen(panel)).toBe(false);
});

test('the window begins with the wished plant, and tells how many copies the pack holds', async () => {
  const { pear } = ActionPlant;
  const { open, run } = await gardener((account) => keepPlant(account, { ...newPlant(pear), level: 6 }));
  const window = await open(panel, { cardId: pear });
  await run(1);
  expect(window.descendant('_name')!.needComponent(Label).text).toBe('鸭梨将军 x3');
});

test('the window shows packs that the server has offered since the lobby opened', async () => {
  const { open, packs, run } = await gardener();
  await packs.getRecommonPlantHomeData();
  packs.deleteRecommonGift(packs.recommonDataArray[0]!.cardId);
  const window = await open(panel);
  await run(1);
  expect(window.descendant('_tabs')!.children.filter(({ active }) => active).length).toBe(3);
});

test('who taps the tab of a pack that is gone buys the pack that they see', async () => {
  const { open, packs, run, tap, user } = await gardener();
  const window = await open(panel);
  await run(1);
  packs.deleteRecommonGift(packs.recommonDataArray[1]!.cardId);
  tap(window.descendant('_tabs')!.children[1]!.descendant('_btTab')!);
  const [seen] = window.descendant('_name')!.needComponent(Label).text.split(' ');
  const { id } = plantRows().find(({ name }) => name === seen)!;
  const copies = user.getOwnPlant(id)!.excessCardsNum;
  tap(window.descendant('_btBuy')!);
  await run(1);
  expect(user.getOwnPlant(id)!.excessCardsNum).toBeGreaterThan(copies);
});

test('the window counts down, and closes when the day is over', async () => {
  const { isOpen, open, packs, run, clock } = await gardener();
  const window = await open(panel, { cardId: ActionPlant.strawberry });
  await run(1);
  expect(window.descendant('_time')!.needComponent(Label).text).toMatch(/^23:59:5\d后消失$/);
  vq_common.servertime.setServertime(vq_common.servertime.now + DAY);
  clock.advance(1000);
  await run(0.5);
  expect([packs.isRecommonGiftOpen(), isOpen(panel)]).toEqual([false, false]);
});

test('the window closes if there are no packs', async () => {
  const { isOpen, open, run, server } = await gardener();
  server.game = () => ({ error: 1 });
  await open(panel, { showAction: true }).catch(() => {});
  await run(3);
  expect(isOpen(panel)).toBe(false);
});
