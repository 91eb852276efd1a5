import { expect, test } from 'vitest';
import { Label, type Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PackKind } from '#src/enums/PackKind';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { packsOf } from '#src/player/purchases/GiftPacks';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

/** Name of the plant whose skill the window describes; null when it describes none. */
function toldOf(window: Node): string | null {
  const about = window.descendant('_about')!;
  return about.active ? about.need('_name').needComponent(Label).text : null;
}

test('each pack of the first charge describes its plant', async () => {
  const { open, run, tap } = await panelWorld();
  const window = await open(PanelConfigs.firstCharge);
  const daily = toldOf(window);
  tap(window.descendant('_tabs')!.children[1]!);
  await run(0.3);
  expect([daily, toldOf(window)]).toEqual(['桃太郎', '火龙果']);
});

test.each([
  ['with the wished pack', {}, '鸭梨将军', 4],
  ['with the first one as soon as another row is bought up', { 1134: '1', 1135: '1', 1136: '1' }, '桃太郎', 3],
])('the window begins %s', async (_what, firstPurchaseGiftPackStateMap, plant, tabs) => {
  const { open } = await panelWorld({ server: { monthlyCardState: { firstPurchaseGiftPackStateMap } } });
  const window = await open(PanelConfigs.firstCharge, { id: ActionPlant.pear });
  const shown = window.descendant('_tabs')!.children.filter(({ active }) => active);
  expect([toldOf(window), shown.length]).toEqual([plant, tabs]);
});

test('a pack that comes with an old order isn’t on sale any more', async () => {
  const { open, run, tap } = await servedWorld({ save: regular });
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const window = await open(PanelConfigs.firstCharge);
  tap(window.descendant('_tabs')!.children[1]!);
  const mall = MallRequest.getInstance();
  const { id } = packsOf(PackKind.firstPurchase).find(({ groupId }) => groupId === 1)!;
  const claim = (orderId: string) => void mall.requestPayFinishOrderAward(mall.getOrderInfo([{ orderId }]));
  mall.createOrderId(id, undefined, claim);
  await run(2);
  expect(window.descendant('_note')!.needComponent(Label).text).toContain('2/3');
});
