import { expect, test, vi } from 'vitest';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { GAMEMODE } from '#src/enums/run';
import { peakDuel } from '#src/features/modes/tournament/match/peakDuel';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

test('the finals don’t announce what a defeat costs, since the winner’s units count, too', async () => {
  vi.spyOn(peakDuel, 'look').mockReturnValue(new Promise(() => {}));
  const { open, run } = await panelWorld({ mode: GAMEMODE.peak_finals });
  const node = await open(PanelConfigs.GameView_PeakFinals);
  await vi.dynamicImportSettled();
  await run(0.2);
  const panel = gg.gameMgr.getGamePlayCom() as unknown as GamePlay;
  expect(panel.showCurrentOpenAni(3)).toBe(false);
  expect(node.descendant('hpLabel')!.active).toBe(false);
});
