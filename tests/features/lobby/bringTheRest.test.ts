import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { bringTheRest } from '#src/features/lobby/bringTheRest';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { inLobby } from './fixture';

test('a short outage costs one page that comes ahead, not all of them', async () => {
  const { run } = await inLobby();
  services.whenQuiet = (load) => load();
  let isAway = true;
  const brought = vi.spyOn(gg.panelRouter, 'preload').mockImplementation(async () => !isAway);
  void bringTheRest(() => true);
  // The pages follow it.
  await vi.waitFor(() => expect(brought).toHaveBeenCalledWith(PanelConfigs.mall));
  await run(5);
  isAway = false;
  expect(brought).not.toHaveBeenCalledWith(PanelConfigs.gba);
  await run(10);
  expect(brought).toHaveBeenCalledWith(PanelConfigs.gba);
});
