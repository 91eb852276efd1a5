import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { bringTheRest } from '#src/features/lobby/bringTheRest';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { inLobby } from './fixture';

test('a panel that can’t be preloaded during a short outage doesn’t stop the others', async () => {
  const { adventure, commonGotTips, gba, ShopEntrance } = PanelConfigs;
  const { run } = await inLobby();
  services.whenQuiet = (load) => load();
  const lost: PanelRecord[] = [commonGotTips, ShopEntrance];
  const brought = vi.spyOn(gg.panelRouter, 'preload').mockImplementation(async (panel) => !lost.includes(panel));
  void bringTheRest(() => true);
  for (const [last, next] of [
    [commonGotTips, adventure],
    [ShopEntrance, gba],
  ] as const) {
    await vi.waitFor(() => expect(brought).toHaveBeenLastCalledWith(last));
    await run(5);
    expect(brought).toHaveBeenLastCalledWith(last);
    await run(10);
    await vi.waitFor(() => expect(brought).toHaveBeenCalledWith(next));
  }
});
