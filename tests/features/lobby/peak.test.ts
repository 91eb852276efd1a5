import { expect, test, vi } from 'vitest';
import broadcast from '#assets/resComm/prefabs/notice/broadcast';
import { boundingRect, instantiate } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { SyncStatus } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { inLobby } from './fixture';

const { battleEnd, notOpen, preconcentration, preconcentrationBreak, rencounter, round64 } = PeakBattleOpenType;

test('the tournament’s button names the stage of the week, and is hidden while there is none', async () => {
  const { lobby } = await inLobby({ cups: 900 });
  const button = lobby.at('btnPeakGame');
  const captions = [
    [preconcentration, 1],
    [preconcentrationBreak, 1],
    [round64, 1],
    [rencounter, 2],
    [rencounter, 3],
    [battleEnd, 6],
    [notOpen, 1],
  ].map(([openPageState, rounds]) => {
    Object.assign(PeakBattleMgr.Inst, { openPageState, peakBattleState: { rounds, round: 1 } });
    gg.eventManager.emit('PeakBattleStateChange');
    return (
      button.active &&
      lobby
        .at('btnPeakGame')
        .need('label')
        .components.flatMap((part) => ('text' in part ? part.text : []))[0]
    );
  });
  expect(captions).toEqual([false, '预选赛', '淘汰赛', '淘汰赛', '决赛', '决赛', false]);
});

test('a strip counts down to the next match, and goes when it begins', async () => {
  const { lobby, run } = await inLobby({ cups: 900 });
  const strip = lobby.at('peakBattleTime');
  const startTime = vq_common.servertime.now + 3000;
  PeakBattleMgr.Inst.status = new SyncStatus({ id: 1, startTime, status: PeakFinalsState.downTime });
  gg.eventManager.emit('PeakBattleStateChange');
  expect(strip.active).toBe(true);
  await run(4);
  expect(strip.active).toBe(false);
});

test('the countdown can be read below a notice, and doesn’t cover the drawer’s buttons', async () => {
  const { lobby, run, tap, opened } = await inLobby({ cups: 900 });
  PeakBattleMgr.Inst.status = new SyncStatus({
    id: 1,
    startTime: vq_common.servertime.now + MINUTE,
    status: PeakFinalsState.downTime,
  });
  gg.eventManager.emit('PeakBattleStateChange');
  const bar = instantiate(broadcast);
  lobby.node.parent!.addChild(bar);
  const { y, height } = boundingRect(lobby.at('peakBattleTime'));
  expect(boundingRect(bar).y).toBeGreaterThan(y + height);

  lobby.at('layoutNode').active = true;
  await run(0.1);
  const button = boundingRect(lobby.at('miniGameMain'));
  tap({ x: button.x + button.width / 2, y: button.y + 4 });
  await run(0.3);
  expect(opened()).toEqual(['miniGameMain']);
});

test.each([
  ['looks at another page', true],
  ['has just logged in', false],
])('a finalist who %s is called to the match in the lobby', async (_what, isIn) => {
  const status = (status: PeakFinalsState): void => {
    const obj = new SyncStatus({ id: 1, rounds: 1, round: 1, allStopTime: 9, status });
    gg.eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
  };
  const letter = vi.spyOn(PeakBattleMgr.prototype, 'checkOpenNoticeWin');
  const { run } = await inLobby({ cups: 900 }, () => {
    gg.gameMgr.setGameMode(GAMEMODE.main);
    PeakBattleMgr.Inst.init();
    if (!isIn) status(PeakFinalsState.downTime);
  });
  const enter = vi.spyOn(PeakBattleMgr.Inst, 'toGameplay').mockResolvedValue(true);
  await run(2);
  if (isIn) {
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    status(PeakFinalsState.downTime);
    expect(letter).not.toHaveBeenCalled();
    gg.gameMgr.setGameMode(GAMEMODE.main);
    gg.eventManager.emit('backMain');
  }
  expect(letter).toHaveBeenCalledOnce();

  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  status(PeakFinalsState.prepare);
  expect(enter).not.toHaveBeenCalled();
  gg.gameMgr.setGameMode(GAMEMODE.main);
  gg.eventManager.emit('backMain');
  expect(enter).toHaveBeenCalledOnce();
});

test('a finalist whom the first lobby has led into another match at once is called after that one', async () => {
  const { run } = await inLobby({ cups: 900 }, () => PeakBattleMgr.Inst.init());
  const peak = PeakBattleMgr.Inst;
  const enter = vi.spyOn(peak, 'toGameplay').mockResolvedValue(true);
  peak.isOpenMain = false;
  gg.gameMgr.setGameMode(GAMEMODE.battle1v1);
  gg.panelRouter.hide({ panel: PanelConfigs.mainUiPanel });
  const obj = new SyncStatus({ id: 1, rounds: 1, round: 1, allStopTime: 9, status: PeakFinalsState.prepare });
  gg.eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
  await run(1);
  expect(enter).not.toHaveBeenCalled();
  // On the page of that match, above a new lobby.
  gg.gameMgr.setGameMode(GAMEMODE.main);
  await run(1);
  expect(enter).toHaveBeenCalledOnce();
});

test('a finalist whose ranked room is out of reach is called to the match in the lobby', async () => {
  const { run } = await inLobby({ cups: 900, server: { battleState: serverBattleState.pvp } }, () => {
    PeakBattleMgr.Inst.init();
    upper.pvp.enterPVP = async () => {};
  });
  const enter = vi.spyOn(PeakBattleMgr.Inst, 'toGameplay').mockResolvedValue(true);
  await run(2);
  const obj = new SyncStatus({ id: 1, rounds: 1, round: 1, allStopTime: 9, status: PeakFinalsState.prepare });
  gg.eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
  await run(2);
  expect(enter).toHaveBeenCalledOnce();
});

test('a finalist whose match is entered while the lobby still opens isn’t greeted there', async () => {
  const { lobby, opened, run } = await inLobby({ cups: 900 }, () => PeakBattleMgr.Inst.init());
  vi.spyOn(PeakBattleMgr.Inst.duel, 'look').mockResolvedValue(PeakFinalsState.prepare);
  const enter = vi.spyOn(ViewMgr.Inst, 'goGame').mockReturnValue();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  const obj = new SyncStatus({ id: 1, rounds: 1, round: 1, allStopTime: 9, status: PeakFinalsState.prepare });
  gg.eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
  // The player is looked for once a second.
  await run(0.9);
  gg.gameMgr.setGameMode(GAMEMODE.main);
  lobby.show({ data: { isGameOver: true }, onShowed: () => {} });
  await run(1);
  expect([enter.mock.calls.length, opened()]).toEqual([1, []]);
});
