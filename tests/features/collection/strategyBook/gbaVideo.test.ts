import { expect, test } from 'vitest';
import { VideoPlayer } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const { gbaVideo } = PanelConfigs;

test('a film that isn’t there closes its window', async () => {
  const { isOpen, open, run, toasts } = await panelWorld();
  const window = await open(gbaVideo, { teachUrl: 'pitaya' });
  window.getComponentsInChildren(VideoPlayer)[0]!.node.emit('videoFailed');
  await run(0.5);
  expect([isOpen(gbaVideo), toasts]).toEqual([false, ['暂无视频']]);
});
