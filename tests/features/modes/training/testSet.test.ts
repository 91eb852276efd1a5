import { expect, test } from 'vitest';
import { Toggle } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';

test('stars for holders of the lifetime card stay locked for all others', async () => {
  const { open, run, tap, toasts } = await panelWorld();
  const node = await open(PanelConfigs.testSet);
  const stars = node.descendant('_stars')!;
  tap(stars.children[3]!);
  await run(0.3);
  expect(toasts).toEqual(['开启终生卡即可体验!']);
  expect(stars.children.map((star) => star.needComponent(Toggle).checked)).toEqual([true, false, false, false]);
  tap(node.descendant('btnOk')!);
  await run(0.5);
  expect(upper.testGame.getTestSetMode().star).toBe(0);
});
