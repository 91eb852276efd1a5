import { expect, test } from 'vitest';
import { VideoPlayer } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const { gbaVideo } = PanelConfigs;

test('the player is told that a film isn’t there, and closes its window', async () => {
  const { isOpen, open, run, tap, toasts } = await panelWorld();
  const window = await open(gbaVideo, { teachUrl: 'pitaya' });
  window.getComponentsInChildren(VideoPlayer)[0]!.node.emit('videoFailed');
  await run(0.5);
  expect([isOpen(gbaVideo), toasts]).toEqual([true, ['暂无视频']]);
  tap(window.descendant('_btClose')!);
  await run(0.5);
  expect(isOpen(gbaVideo)).toBe(false);
});
