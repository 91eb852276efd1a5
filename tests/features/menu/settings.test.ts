import { expect, test, vi } from 'vitest';
import { services, Toggle, toWorld } from '#engine';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';
import { bootWorld } from '#tests/start/boot/fixture';

test('music and sound follow their switches, also after the next start', async () => {
  const game = bootWorld();
  const play = vi.spyOn(services.audio, 'playMusic');
  const stop = vi.spyOn(services.audio, 'stopMusic');
  const click = vi.spyOn(services.audio, 'playEffect');
  const isOn = (name: string) => game.node(name).needComponent(Toggle).checked;
  const openSettings = async () => {
    await game.reach('MainUI');
    await game.pass(1);
    game.tap('btnSet');
    await game.reach('Setting');
  };

  game.start();
  await openSettings();
  expect([isOn('_music'), isOn('_sound'), play.mock.calls.length]).toEqual([true, true, 1]);
  game.tap('_music');
  expect(stop).toHaveBeenCalled();
  game.tap('_sound');
  click.mockClear();
  game.tap('_btCopy');
  expect(click).not.toHaveBeenCalled();

  game.start();
  await openSettings();
  expect([isOn('_music'), isOn('_sound'), play.mock.calls.length]).toEqual([false, false, 1]);
  game.tap('_music');
  expect(play.mock.lastCall?.[0]).toContain('main/BJBGMMAIN');
});

test('operators hear that a volume was moved, and that the finger has left it', async () => {
  const { open, tap } = await panelWorld();
  const panel = await open(PanelConfigs.gameSettingPanel);
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  tap(panel.descendant('_soundVolume')!);
  expect(reports.mock.calls).toEqual([[ReportDef.P20905], [ReportDef.P20905]]);
});

test('a double tap opens the user agreement', async () => {
  const { isOpen, open, run, tap } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.ProtocolPanel);
  const panel = await open(PanelConfigs.gameSettingPanel);
  const spot = toWorld(panel.descendant('_btProtocol#0')!);
  tap(spot);
  await run(0.15);
  tap(spot);
  await run(1);
  expect(isOpen(PanelConfigs.ProtocolPanel)).toBe(true);
});

test('the settings close as they always do when the tower-climbing game takes their place', async () => {
  const { isOpen, open, run, tap } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.ClimbingTower);
  const panel = await open(PanelConfigs.gameSettingPanel);
  tap(panel.descendant('miniGames')!);
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  tap(panel.descendant('_btClimbingTower')!);
  await run(1);
  expect([isOpen(PanelConfigs.ClimbingTower), isOpen(PanelConfigs.gameSettingPanel)]).toEqual([true, false]);
  expect(reports).toHaveBeenCalledWith(ReportDef.P20906);
});
