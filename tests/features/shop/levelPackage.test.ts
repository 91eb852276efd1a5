import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { gameServer } from '#tests/kit/gameServer';
import { headless } from '#tests/kit/headless';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

test('the level package is charged once, however long the server takes to confirm it', async () => {
  headless();
  const { answer, data } = gameServer(() => services.wall.now());
  const { open, run, server, tap } = await panelWorld({ save: regular, server: data });
  server.game = answer;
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
