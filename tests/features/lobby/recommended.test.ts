import { expect, test, vi } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { inLobby } from './fixture';

const { juzi, strawberry } = ActionPlant;

/** Opens the lobby, where these plants are recommended. */
async function inShopWindow(...plants: number[]) {
  const world = await inLobby();
  await gg.panelRouter.preload(PanelConfigs.RecommonPlantActivity);
  const recommend = (...ids: number[]) => {
    const expireTime = vq_common.servertime.now + 10_000;
    const packs = ids.map((cardId) => JSON.stringify({ cardId, triggerPackId: 3010, expireTime }));
    world.server.answer('shop/triggerPackHomePageV1', { error: 0, userTriggerPackList: packs });
  };
  recommend(...plants);
  const leavePlants = async () => {
    world.tap(world.lobby.at('btnCardView'));
    await world.run(1);
    const { closed, shown } = world.asked.pop()!;
    shown?.();
    closed?.();
    await world.run(1);
    return world.asked.splice(0).map(({ data }) => data);
  };
  return { ...world, leavePlants, recommend };
}

test('a player who closes the collection is shown each recommended plant once', async () => {
  const { leavePlants, recommend } = await inShopWindow(strawberry);
  expect(await leavePlants()).toEqual([{ cardId: strawberry, showAction: true }]);
  expect(await leavePlants()).toEqual([]);
  recommend(strawberry, juzi);
  expect(await leavePlants()).toEqual([{ cardId: juzi, showAction: true }]);
  vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(false);
  recommend(ActionPlant.grape);
  expect(await leavePlants()).toEqual([]);
});

test('a recommendation waits until the next time if another panel has opened meanwhile', async () => {
  const { leavePlants, run } = await inShopWindow(strawberry);
  await gg.panelRouter.loadAsync(PanelConfigs.task);
  vi.spyOn(gg.panelRouter, 'preload').mockImplementationOnce(async () => {
    gg.panelRouter.show({ panel: PanelConfigs.task });
    return true;
  });
  expect(await leavePlants()).toEqual([]);
  gg.panelRouter.hide({ panel: PanelConfigs.task });
  await run(1);
  expect(await leavePlants()).toHaveLength(1);
});

test('the button for recommended packs shows as long as there is one', async () => {
  const { leavePlants, lobby, run } = await inShopWindow(strawberry);
  const button = lobby.at('btnRecommond');
  expect(button.active).toBe(false);
  await leavePlants();
  expect(button.active).toBe(true);
  await run(12);
  expect(button.active).toBe(false);
});

test('a recommendation that opened by itself flies to its button when it is closed', async () => {
  const { isOpen, leavePlants, run, tap } = await inShopWindow(strawberry);
  await leavePlants();
  vi.restoreAllMocks();
  await gg.panelRouter.loadAsync(PanelConfigs.RecommonPlantActivity);
  gg.panelRouter.show({ panel: PanelConfigs.RecommonPlantActivity, data: { showAction: true } });
  await run(4);
  const window = gg.panelRouter.getPanel(PanelConfigs.RecommonPlantActivity)!;
  tap(window.descendant('_btClose')!);
  await run(0.3);
  expect(isOpen(PanelConfigs.RecommonPlantActivity)).toBe(true);
  await run(0.5);
  expect(isOpen(PanelConfigs.RecommonPlantActivity)).toBe(false);
});
