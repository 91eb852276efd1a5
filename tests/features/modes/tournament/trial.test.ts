import { expect, test, vi } from 'vitest';
import type { GameFighting_BossRun } from '#src/battle/fight/GameFighting_BossRun';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import type { GameFighting_PeakQualifier } from '#src/features/modes/tournament/trial/GameFighting_PeakQualifier';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plug } from '#src/upper/index';
import { lineup } from '#tests/kit/fight';
import { panelWorld } from '#tests/kit/panelWorld';

test('a trial’s row is sent at its end, also if the player closes the page at the last round’s result', async () => {
  const rounds = Array(7).fill(RoundResult.lost);
  const run = { roundData: rounds, tempRoundData: rounds, lifeNum: 10, jbNum: 3, peakQualifierHarm: 800 };
  const world = await panelWorld({
    mode: GAMEMODE.peak_qualifier,
    save: { gameData_peakQualifier: { ...run, plantLeftData: lineup(['hg', 'nut']) } },
  });
  world.server.answer('peakBattlefield/getPreliminaryLineupV1', { error: 0 });
  world.server.answer('peakBattlefield/syncPreliminaryLineupV1', { error: 0 });
  const mgr = PeakBattleMgr.Inst;
  plug({ peakBattle: mgr });
  await world.open(PanelConfigs.GameView_PeakQualifier);
  await vi.dynamicImportSettled();
  await world.run(0.2);
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_PeakQualifier;
  mgr.updateQualifierLineup();
  expect([gg.gameMgr.getRound(), mgr.qualifierHarm, mgr.hasTrial, mgr.waitingRow]).toEqual([7, 800, true, null]);
  fight.clearTempData(RoundResult.lost);
  expect(gg.gameMgr.getRound()).toBe(8);
  expect([mgr.waitingRow?.damage, mgr.waitingRow?.lineup.filter(Boolean).length, mgr.hasTrial]).toEqual([
    800,
    2,
    false,
  ]);
  await world.run(0.2);
  expect([mgr.waitingRow, mgr.battleLineupList.filter(Boolean).length]).toEqual([null, 2]);
  await world.open(PanelConfigs.peakBattleActivity);
  expect(world.toasts.at(-1)).toBe('恭喜获得预选赛资格');
});

test.each([
  ['the trial', GAMEMODE.peak_qualifier, PanelConfigs.GameView_PeakQualifier, 'preliminary'],
  ['the run that builds a row for the arena', GAMEMODE.prepare1v1, PanelConfigs.GameView_1v1Prepare, 'sky'],
])('%s is fought on its mode’s ground, not on the one chosen for adventures', async (_what, mode, panel, ground) => {
  const { open, run } = await panelWorld({ mode });
  vi.spyOn(gg.userMgr, 'getCurrUsedMap').mockReturnValue(2);
  await open(panel);
  await vi.dynamicImportSettled();
  await run(1);
  const { map } = gg.gameMgr.getGameFightCom() as GameFighting_BossRun;
  expect(map.children[0]?.name).toBe(ground);
});

test.each([
  ['the second try stores the row', ['lose'], ['网络异常!', '恭喜获得预选赛资格'], false],
  ['the player is asked once the second try fails, too', ['lose', 'lose'], ['网络异常!'], true],
] as const)('without an answer to a trial’s row, %s', async (_what, troubles, told, isAsked) => {
  const { isOpen, open, run, server, toasts } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  server.answer('championships/getRankV1', { error: 0, isCan: false, isGet: false });
  server.answer('peakBattlefield/syncPreliminaryLineupV1', { error: 0 });
  server.spoil('peakBattlefield/syncPreliminaryLineupV1', ...troubles);
  const mgr = PeakBattleMgr.Inst;
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  await open(PanelConfigs.peakBattleActivity);
  await run(20);
  expect([toasts, isOpen(PanelConfigs.nomalTipWIndow), !!mgr.waitingRow]).toEqual([told, isAsked, isAsked]);
});

test('a trial’s row that couldn’t be sent is sent as soon as the server is back', async () => {
  const { run, server } = await panelWorld();
  server.answer('peakBattlefield/getPreliminaryLineupV1', { error: 0 });
  server.answer('peakBattlefield/syncPreliminaryLineupV1', { error: 0 });
  server.spoil('peakBattlefield/getPreliminaryLineupV1', 'lose', 'lose');
  const mgr = PeakBattleMgr.Inst;
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  void mgr.getPreliminaryLineup();
  await run(15);
  const isWaiting = [!!mgr.waitingRow];
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  expect([...isWaiting, !!mgr.waitingRow]).toEqual([true, false]);
});

test('a trial’s row that a new connection has brought to the server isn’t sent again', async () => {
  const { open, run, server, toasts } = await panelWorld();
  server.answer('championships/getRankV1', { error: 0, isCan: false, isGet: false });
  server.answer('peakBattlefield/getPreliminaryLineupV1', { error: 0 });
  server.answer('peakBattlefield/syncPreliminaryLineupV1', { error: 0 });
  server.spoil('peakBattlefield/syncPreliminaryLineupV1', 'refuse');
  const mgr = PeakBattleMgr.Inst;
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  await open(PanelConfigs.peakBattleActivity);
  await run(1);
  const send = vi.spyOn(mgr, 'sendQualifierLineupToServer');
  await mgr.getPreliminaryLineup();
  await run(5);
  expect([send.mock.calls.length, toasts]).toEqual([1, ['网络异常!', '恭喜获得预选赛资格']]);
});

test('a trial’s row that has reached the server isn’t offered as another one, though the answer was lost', async () => {
  const { isOpen, open, run, server, toasts } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  server.answer('championships/getRankV1', { error: 0, isCan: false, isGet: false });
  server.answer('peakBattlefield/getPreliminaryLineupV1', { error: 0 });
  server.answer('peakBattlefield/syncPreliminaryLineupV1', { error: 0 });
  server.spoil('peakBattlefield/syncPreliminaryLineupV1', 'lose');
  const mgr = PeakBattleMgr.Inst;
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  void mgr.getPreliminaryLineup();
  await run(20);
  server.answer('peakBattlefield/getPreliminaryLineupV1', { error: 0, lineup: [null] });
  await mgr.getPreliminaryLineup();
  await open(PanelConfigs.peakBattleActivity);
  expect([toasts, isOpen(PanelConfigs.nomalTipWIndow)]).toEqual([['恭喜获得预选赛资格'], false]);
});
