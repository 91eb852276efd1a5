import { expect, test, vi } from 'vitest';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

test('the level package is charged once, however long the server takes to confirm it', async () => {
  const { open, run, server, tap } = await servedWorld({ save: regular });
  const pay = vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  await gg.panelRouter.loadAsync(PanelConfigs.levelPackage);
  const button = (await open(PanelConfigs.levelPackage)).descendant('_btPay')!;
  server.spoil('levelPackage/homepageV1', 'delay');
  for (let i = 0; i < 3; i++) {
    tap(button);
    await run(1);
  }
  expect(pay).toHaveBeenCalledTimes(1);
});
