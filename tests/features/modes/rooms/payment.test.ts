import { expect, test, vi } from 'vitest';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { TalentMgr } from '#src/features/modes/rooms/TalentMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { grownPlayer } from '#tests/kit/busyDay';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { openSocket } from '#tools/runs/month/openSocket';
import { Page } from '#tools/runs/month/Page';
import { PlayedGame } from '#tools/runs/PlayedGame';

const NOON = Date.UTC(2026, 4, 20, 4);

test('a player who reloads before the room has opened pays once, and sees the stamina that is left', async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  const game = new PlayedGame(1, 0, NOON, openSocket);
  const page = new Page(game, loadedPrefabs, grownPlayer(NOON));
  await page.open(true, 0);
  await page.until(TalentMgr.Inst.refreshTalent(false));
  await page.until(TalentMgr.Inst.chooseArenaTalent(TalentMgr.Inst.offer[0]!));
  await page.until(PVPMgr.Inst.requestMatch(() => true));
  const before = gg.userMgr.TL;

  await game.reopen(loadedPrefabs, 1000);
  await page.when(() => gg.panelRouter?.isShow({ panel: PanelConfigs.GameView_pvp }));
  await page.until(PVPMgr.Inst.requestGiveUp());
  await game.pass(2);
  const left = gg.userMgr.TL;
  const { physicalStrengthData, secrets } = await game.account();
  expect([left, physicalStrengthData.userPhysicalStrength, secrets.paidAhead]).toEqual([before - 5, before - 5, 0]);
  await game.end();
});
