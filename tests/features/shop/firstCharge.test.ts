import { expect, test } from 'vitest';
import { Label, type Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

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
