import { expect, test } from 'vitest';
import { Label, type Node } from '#engine';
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
