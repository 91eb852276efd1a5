import { expect, test, vi } from 'vitest';
import { Button, wait } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { network } from '#src/network/http/send';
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

test('once everything is taken, the button that takes it all rests', async () => {
  const { isOpen, open, run, tap, toasts } = await servedWorld({
    save: regular,
    own: ({ userExpInfo }) => {
      userExpInfo.userRating = 6;
    },
  });
  const { commonGotTips, levelPackage } = PanelConfigs;
  for (const panel of [commonGotTips, levelPackage]) await gg.panelRouter.loadAsync(panel as PanelRecord);
  const page = await open(levelPackage);
  for (let i = 0; i < 2; i++) {
    tap(page.descendant('_btGet')!);
    await run(1);
    expect(isOpen(commonGotTips)).toBe(i === 0);
    if (i === 0) gg.panelRouter.hide({ panel: commonGotTips });
    await run(1);
  }
  expect(toasts).toEqual([]);
});

test('a late answer from before a claim doesn’t offer the rewards again', async () => {
  const { open, run, server, tap } = await servedWorld({
    save: regular,
    own: ({ userExpInfo }) => {
      userExpInfo.userRating = 6;
    },
  });
  const { commonGotTips, levelPackage } = PanelConfigs;
  for (const panel of [commonGotTips, levelPackage]) await gg.panelRouter.loadAsync(panel as PanelRecord);
  const { fetch } = network;
  vi.spyOn(network, 'fetch').mockImplementationOnce(async (...request) => {
    const reply = await fetch(...request);
    await wait(3000);
    return reply;
  });
  const page = await open(levelPackage);
  tap(page.descendant('_btGet')!);
  await run(5);
  expect(server.to('levelPackage/homepageV1')).toHaveLength(2);
  expect(page.descendant('_btGet')!.needComponent(Button).interactable).toBe(false);
});
