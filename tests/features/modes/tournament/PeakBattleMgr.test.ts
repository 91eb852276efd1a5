import { expect, onTestFinished, test, vi } from 'vitest';
import { director, Label, services, wait } from '#engine';
import { tellFacts } from '#src/battle/prepare/facts';
import { GAMEMODE } from '#src/enums/run';
import { GameFighting_PeakFinals } from '#src/features/modes/tournament/match/GameFighting_PeakFinals';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { PeakBattlePlaybackFight } from '#src/features/modes/tournament/playback/PeakBattlePlaybackFight';
import type { PanelRecord } from '#src/framework/contracts';
import { DAY, MINUTE } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { network } from '#src/network/http/send';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType, TrialCode } from '#src/network/messages/tournament';
import {
  BattleInfo,
  NoticeOpen,
  NoticeStopRank,
  PlayerInfo,
  ResData,
  ResFightData,
  ResPrepareData,
  SyncBattleLineup,
  SyncStatus,
} from '#src/network/proto/messages';
import { ReqPrepareDataC2S, RunningC2S } from '#src/network/proto/ProtoChampionships';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { panelWorld } from '#tests/kit/panelWorld';
import { fight, row } from '../arena/samples';
import { tournamentNeeds } from './samples';

const { battle, downTime, prepare } = PeakFinalsState;
const { preconcentration, rencounter, round64 } = PeakBattleOpenType;

/** A player in the lobby, and a server that gives only the answers that a test sets. */
async function tournament() {
  const world = await panelWorld();
  const { server } = world;
  server.answer('peakBattlefield/getPreliminaryLineupV1', { error: 0, lineup: [] });
  server.answer('peakBattlefield/getPreliminaryResultV1', { error: 0, state: false, data: [] });
  server.answer('championships/getRankV1', { error: 0, isCan: false, isGet: false });
  const mgr = PeakBattleMgr.Inst;
  mgr.init();
  mgr.isOpenMain = true;
  gg.gameMgr.setGameMode(GAMEMODE.main);
  const { peakBattleActivity, peakBattleInfo } = PanelConfigs;
  for (const panel of [peakBattleActivity, peakBattleInfo]) await gg.panelRouter.loadAsync(panel);
  const sent: string[] = [];
  vi.spyOn(NetMgr.instance, 'send').mockImplementation(({ route }) => {
    const name = { 2: 'join', 5: 'quit', 24: 'seen' }[route];
    if (name) sent.push(name);
    return true;
  });
  const goGame = vi.spyOn(mgr, 'toGameplay').mockImplementation(async () => {
    gg.gameMgr.setGameMode(GAMEMODE.peak_finals);
    return true;
  });
  const { eventManager } = gg;
  const hall = async (data: Partial<ResData>) => {
    eventManager.emit('ProtoChampionshipsResDataS2C', { errorCode: 0, obj: new ResData(data as never) });
    await world.run(1);
  };
  const status = async (status: PeakFinalsState, more: Partial<SyncStatus> = {}) => {
    const obj = new SyncStatus({ id: 7, rounds: 1, round: 1, allStopTime: 9 * MINUTE, status, ...more });
    eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
    await world.run(1);
  };
  const stage = async (status: PeakBattleOpenType, rounds = 1) => {
    eventManager.emit('ProtoChampionshipsNoticeOpenS2C', { errorCode: 0, obj: new NoticeOpen({ status, rounds }) });
    await world.run(1);
  };
  return { ...world, mgr, sent, goGame, hall, status, stage };
}

/** A finalist looks at the trial's page when the preliminary ends, and is shown their fights. */
async function freshPreliminary(below: PanelRecord | null = null) {
  const world = await tournament();
  const { hall, mgr, open, panelOf, server, stage } = world;
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  await open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true });
  if (below) await open(below);
  gg.eventManager.on('backMain', mgr.quitBattleHome, mgr);
  const panel = PanelConfigs.peakBattlePlaybackFight;
  await gg.panelRouter.loadAsync(panel);
  vq_common.servertime.setServertime(new Date(2026, 4, 22, 20, 5).getTime());
  mgr.openPeakBattleActivity();
  await hall({ status: preconcentration, rounds: 1 });
  const { record } = fight();
  server.answer('peakBattlefield/getPreliminaryResultV1', { error: 0, state: true, data: [record, record] });
  await stage(round64);
  await hall({ status: round64, rounds: 1, isCompetitor: true });
  await vi.dynamicImportSettled();
  return { ...world, panel, node: panelOf(panel) };
}

test('a spectator stays in the hall while its pages change, and leaves it with the last one', async () => {
  const { hall, isOpen, mgr, run, sent, stage } = await tournament();
  mgr.openPeakBattleActivity();
  await hall({ status: preconcentration, rounds: 1 });
  expect(isOpen(PanelConfigs.peakBattleActivity)).toBe(true);

  await stage(round64);
  await hall({ status: round64, rounds: 1 });
  expect([PanelConfigs.peakBattleActivity, PanelConfigs.peakBattleInfo].map(isOpen)).toEqual([false, true]);

  gg.eventManager.emit('ProtoAccountLoginResultS2C', { errorCode: 0, obj: {} as never });
  expect(sent).toEqual(['join', 'join', 'join']);
  mgr.quitBattleHome();
  expect(sent).not.toContain('quit');
  gg.panelRouter.hide({ panel: PanelConfigs.peakBattleInfo });
  mgr.quitBattleHome();
  mgr.quitBattleHome();
  await run(6);
  expect(sent.filter((name) => name === 'quit')).toEqual(['quit']);
});

test('the invitation to the tournament closes when the tournament’s page opens, at any stage', async () => {
  const { hall, isOpen, mgr, open, run, tap } = await tournament();
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  plug({ peakBattle: mgr });
  const letter = await open(PanelConfigs.peakInvite);
  tap(letter.descendant('_btGo')!);
  await run(0.5);
  expect(isOpen(PanelConfigs.peakInvite)).toBe(true);
  await hall({ status: rencounter, rounds: 1 });
  expect([PanelConfigs.peakBattleInfo, PanelConfigs.peakInvite].map(isOpen)).toEqual([true, false]);
});

test('a player whose hall doesn’t answer is told so after a few seconds', async () => {
  const { mgr, run, sent, toasts } = await tournament();
  const opened = vi.fn();
  mgr.openPeakBattleActivity(opened);
  await run(6);
  expect([opened.mock.calls.length, toasts, sent]).toEqual([
    1,
    ['网络差，进入大厅失败，请重启重试！'],
    ['join', 'quit'],
  ]);
});

test('players with a slow line come into the tournament, too', async () => {
  const { hall, isOpen, mgr, run, toasts } = await tournament();
  const { fetch } = network;
  let connections = 0;
  network.fetch = async (...request) => {
    // Connecting takes as long as an answer.
    await wait(connections++ < 2 ? 8000 : 4000);
    return fetch(...request);
  };
  mgr.openPeakBattleActivity();
  await run(4);
  await hall({ status: preconcentration });
  await run(10);
  expect([isOpen(PanelConfigs.peakBattleActivity), toasts]).toEqual([true, []]);
});

test('a page whose answer comes late doesn’t open over the trial that the player has begun meanwhile', async () => {
  const { hall, isOpen, mgr, run } = await tournament();
  const page = PanelConfigs.peakBattleActivity;
  const { fetch } = network;
  let asked = 0;
  network.fetch = async (...request) => {
    if (request[0].includes('getPreliminaryResultV1') && asked++ > 0) await wait(3000);
    return fetch(...request);
  };
  mgr.openPeakBattleActivity();
  // After a new connection, the hall answers twice.
  const obj = new ResData({ status: preconcentration });
  gg.eventManager.emit('ProtoChampionshipsResDataS2C', { errorCode: 0, obj });
  await hall({ status: preconcentration });
  expect(isOpen(page)).toBe(true);
  gg.panelRouter.hide({ panel: page });
  gg.gameMgr.setGameMode(GAMEMODE.peak_qualifier);
  await run(4);
  expect([asked, isOpen(page)]).toEqual([2, false]);
});

test('a hall that answers when the player has turned to something else opens no page', async () => {
  const { hall, isOpen, mgr, run } = await tournament();
  const page = PanelConfigs.peakBattleInfo;
  const late = { status: rencounter, rounds: 1 };
  mgr.openPeakBattleActivity();
  await run(6);
  await hall(late);
  expect(isOpen(page)).toBe(false);

  mgr.openPeakBattleActivity();
  await hall(late);
  expect(isOpen(page)).toBe(true);
  gg.panelRouter.hide({ panel: page });
  mgr.quitBattleHome();
  await hall(late);
  expect(isOpen(page)).toBe(false);
});

test.each([
  ['a preparation takes them along', prepare, 1, null],
  ['a fight asks them first', battle, 1, PanelConfigs.peakBattleNoticeStart],
  ['the first round of an evening sends a letter', downTime, 4, PanelConfigs.peakBattleNotice],
  ['the next round asks them first', downTime, 5, PanelConfigs.peakBattleNoticeStart],
])('a finalist in the lobby: %s', async (_what, state, rounds, panel) => {
  const { catchOpenings, goGame, mgr, stage, status } = await tournament();
  await stage(rencounter, rounds);
  // An earlier status, so that the next one doesn't count as the way back into a match that was left.
  await status(PeakFinalsState.over, { id: 3, rounds });
  const asked = catchOpenings();
  await status(state, { rounds, startTime: 5 * MINUTE });
  expect(asked.map((request) => request.panel)).toEqual(panel ? [panel] : []);
  expect(goGame.mock.calls.length).toBe(panel ? 0 : 1);
  expect(mgr.isCompetitor).toBe(true);
});

test('a finalist who is in a run is told that the next match begins, since they would forfeit it', async () => {
  const { status, toasts } = await tournament();
  gg.gameMgr.setGameMode(GAMEMODE.pvp);
  await status(downTime, { rounds: 2, round: 0 });
  expect(toasts).toEqual(['巅峰赛即将开始，未到场视为弃权！']);
  await status(prepare, { rounds: 2, round: 2 });
  expect(toasts).toHaveLength(1);
});

test('a finalist on the page from which another mode begins is called as in the lobby', async () => {
  const { catchOpenings, goGame, open, status, toasts } = await tournament();
  await open(PanelConfigs.adventure);
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  const asked = catchOpenings();
  await status(downTime);
  expect([asked.map(({ panel }) => panel), toasts]).toEqual([[PanelConfigs.peakBattleNotice], []]);
  await status(prepare);
  expect(goGame).toHaveBeenCalledTimes(1);
});

test('a finalist whose run ends on the page of its mode is taken into the match from there', async () => {
  const { goGame, open, run, status } = await tournament();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  await status(prepare);
  await run(3);
  expect(goGame).not.toHaveBeenCalled();
  await open(PanelConfigs.adventure);
  await run(1);
  expect(goGame).toHaveBeenCalledTimes(1);
});

test('a finalist whose run is about to begin is called after it, also while the code of battles is loading', async () => {
  const { goGame, mgr, open, run, status, toasts } = await tournament();
  await open(PanelConfigs.adventure);
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  gg.gameMgr._makeBattle = null;
  answer({ features: { loadBattles: () => new Promise<void>(() => {}) } });
  ViewMgr.Inst.goGame();
  // Something else that has blocked the screen frees it.
  gg.tzUtils.hideBlock();
  await status(prepare);
  // The lobby does so when the last page above it closes, as it may when a run begins.
  mgr.comeBack();
  expect([goGame.mock.calls.length, toasts]).toEqual([0, ['巅峰赛即将开始，未到场视为弃权！']]);
  gg.gameMgr.leaveMode();
  await run(2);
  expect(goGame).toHaveBeenCalledTimes(1);
});

test('a finalist who turns to another mode while their match is fetched is taken there as soon as they are free', async () => {
  const { goGame, mgr, open, run, status } = await tournament();
  goGame.mockRestore();
  const enter = vi.spyOn(ViewMgr.Inst, 'goGame').mockReturnValue();
  vi.spyOn(mgr.duel, 'look').mockImplementation(() => wait(300).then(() => prepare));
  const called = status(prepare);
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  await called;
  expect(enter).not.toHaveBeenCalled();
  await open(PanelConfigs.adventure);
  await run(2);
  expect([enter.mock.calls.length, gg.gameMgr.getGameMode()]).toEqual([1, GAMEMODE.peak_finals]);
});

test('a finalist who has just asked to watch a match no longer watches it in their own', async () => {
  const { goGame, mgr, status } = await tournament();
  goGame.mockRestore();
  vi.spyOn(ViewMgr.Inst, 'goGame').mockReturnValue();
  vi.spyOn(mgr.duel, 'look').mockImplementation(async () => {
    mgr.playbackPlayerInfo = new BattleInfo({ id: 5 });
    mgr.requestPlayback(5);
    return prepare;
  });
  const stop = vi.spyOn(mgr, 'StopPlayback');
  await status(prepare);
  expect(stop.mock.calls).toEqual([[5]]);
});

test('a finalist with a slow line who was offline comes into the round that is on now', async () => {
  const { mgr, run, status } = await tournament();
  await status(prepare);
  const { eventManager } = gg;
  const send = vi.spyOn(NetMgr.instance, 'send').mockReturnValue(false);
  const found = vi.fn();
  void mgr.duel.look().then(found);
  await run(1);
  const now = new SyncStatus({ ...mgr.status!, round: 2 });
  const own = new ResPrepareData({ battleLineup: '[]' });
  send.mockImplementation((message) => {
    const answer = (): void => {
      if (message instanceof RunningC2S)
        eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj: now });
      else if (message instanceof ReqPrepareDataC2S)
        eventManager.emit('ProtoChampionshipsResPrepareDataS2C', { errorCode: 0, obj: own });
    };
    services.wall.setTimeout(answer, 4000);
    return true;
  });
  eventManager.emit('ProtoAccountLoginResultS2C', { errorCode: 0, obj: {} as never });
  await run(9);
  expect([found.mock.lastCall, mgr.duel.preparation?.round]).toEqual([[prepare], 2]);
});

test('a preparation that is told when the fight has begun doesn’t count down to the end of the fight', async () => {
  const { mgr, status } = await tournament();
  const tell = (): void => {
    const obj = new ResPrepareData({ battleLineup: '[]' });
    gg.eventManager.emit('ProtoChampionshipsResPrepareDataS2C', { errorCode: 0, obj });
  };
  await status(prepare, { stopTime: MINUTE });
  tell();
  await status(battle, { stopTime: 2 * MINUTE });
  tell();
  expect(mgr.duel.preparation?.until).toBe(MINUTE);
});

test.each([
  ['in the lobby', GAMEMODE.main],
  ['after a run', GAMEMODE.nomal],
  ['after a search for a rival in the arena', null],
])('a player who has reached the last 64 sees the finals’ page once, %s', async (_where, mode) => {
  const { hall, isOpen, mgr, open, run, sent, stage } = await tournament();
  await stage(PeakBattleOpenType.preconcentrationBreak, 0);
  gg.gameMgr.setGameMode(mode ?? GAMEMODE.main);
  if (mode === null) await open(PanelConfigs.MateGame1v1, { team: 1, lineup: row });
  gg.eventManager.emit('ProtoChampionshipsNoticeQualifierS2C', { errorCode: 0, obj: {} as never });
  await stage(round64);
  expect(sent).toEqual(mode === GAMEMODE.main ? ['join'] : []);
  if (mode === null) gg.panelRouter.hide({ panel: PanelConfigs.MateGame1v1 });
  gg.gameMgr.setGameMode(GAMEMODE.main);
  if (sent.length === 0) expect(mgr.comeBack()).toBe(true);
  await hall({ status: round64, rounds: 1, isCompetitor: true });
  expect(isOpen(PanelConfigs.peakBattleInfo)).toBe(true);
  gg.panelRouter.hide({ panel: PanelConfigs.peakBattleInfo });
  await run(1);
  expect([mgr.comeBack(), sent]).toEqual([false, ['join', 'seen']]);
});

test('a finalist whose hall has answered too late sees the finals’ page on returning to the lobby', async () => {
  const { hall, isOpen, mgr, run, sent, stage } = await tournament();
  const data = { status: round64, rounds: 1, isCompetitor: true };
  await stage(PeakBattleOpenType.preconcentrationBreak, 0);
  gg.eventManager.emit('ProtoChampionshipsNoticeQualifierS2C', { errorCode: 0, obj: {} as never });
  await run(6);
  await hall(data);
  expect([isOpen(PanelConfigs.peakBattleInfo), mgr.comeBack()]).toEqual([false, true]);
  await hall(data);
  expect([isOpen(PanelConfigs.peakBattleInfo), sent]).toEqual([true, ['join', 'quit', 'join', 'seen']]);
});

test('a finalist is led back into the match once the lobby shows, unless they have left it', async () => {
  const { goGame, isOpen, mgr, stage, status } = await tournament();
  await stage(rencounter);
  mgr.isOpenMain = false;
  await status(battle);
  expect(goGame).not.toHaveBeenCalled();
  mgr.isOpenMain = true;
  expect(mgr.comeBack()).toBe(true);

  gg.gameMgr.setGameMode(GAMEMODE.main);
  mgr.leaveMatch();
  expect(mgr.comeBack()).toBe(false);
  await status(prepare, { round: 2 });
  expect(goGame).toHaveBeenCalledTimes(1);
  // Nor does a page of the tournament cover what they do now.
  expect(isOpen(PanelConfigs.peakBattleInfo)).toBe(false);
});

test('a finalist who was eliminated while absent is told their place once, in the lobby', async () => {
  const { catchOpenings, mgr } = await tournament();
  const opened = catchOpenings();
  mgr.isOpenMain = false;
  const place = { errorCode: 0, obj: new NoticeStopRank({ ranking: 20 }) };
  gg.eventManager.emit('ProtoChampionshipsNoticeStopRankS2C', place);
  expect(opened).toEqual([]);
  mgr.isOpenMain = true;
  expect([mgr.comeBack(), mgr.comeBack()]).toEqual([true, false]);
  expect(opened.map(({ panel }) => panel)).toEqual([PanelConfigs.peakBattleNoticeStart]);
});

test('a finalist back from the last match reads the place on the page that opens, not in a window below', async () => {
  const { catchOpenings, mgr } = await tournament();
  const opened = catchOpenings();
  gg.gameMgr.setGameMode(GAMEMODE.peak_finals);
  const place = { errorCode: 0, obj: new NoticeStopRank({ ranking: 20 }) };
  gg.eventManager.emit('ProtoChampionshipsNoticeStopRankS2C', place);
  mgr.openPeakBattleActivity();
  expect([mgr.comeBack(), opened.length]).toEqual([false, 0]);
});

test('a finalist whose match ended while they were absent comes to the page of the week', async () => {
  const { goGame, hall, isOpen, mgr, status } = await tournament();
  goGame.mockRestore();
  vi.spyOn(mgr.duel, 'look').mockResolvedValue(PeakFinalsState.over);
  mgr.isOpenMain = false;
  await status(battle);
  mgr.isOpenMain = true;
  mgr.openPeakBattleActivity();
  await hall({ status: rencounter, rounds: 1, isCompetitor: true });
  expect([gg.gameMgr.getGameMode(), isOpen(PanelConfigs.peakBattleInfo)]).toEqual([GAMEMODE.main, true]);
});

test.each([
  [1, '恭喜#<b>#玩家获得胜利'],
  [2, '恭喜#老王#玩家获得胜利'],
  [0, '战斗已结束'],
])('the end of a watched match names its winner, if there is one (%i)', async (result, text) => {
  const { mgr, open, run, toasts } = await tournament();
  const match = new BattleInfo({ id: 5, result, leftPlayer: new PlayerInfo({ name: '<b#>' }) });
  match.rightPlayer = new PlayerInfo({ name: '老王' });
  mgr.playbackPlayerInfo = match;
  mgr.requestPlayback(5);
  await open(PanelConfigs.peakBattlePlaybackFight, { state: 3 });
  const end = (id: number) =>
    gg.eventManager.emit('ProtoChampionshipsResFightDataS2C', { errorCode: 0, obj: new ResFightData({ id, type: 2 }) });
  end(4);
  expect(toasts).toEqual([]);
  end(5);
  await run(1);
  expect(toasts).toEqual([text]);
});

test('a spectator sees the last fight of a round to its end, and after a lost connection what is on then', async () => {
  const { hall, mgr, stage } = await tournament();
  mgr.openPeakBattleActivity();
  await hall({ status: rencounter, rounds: 5 });
  mgr.playbackPlayerInfo = new BattleInfo({ id: 5 });
  mgr.requestPlayback(5);
  const asked = vi.spyOn(mgr, 'requestPlayback');
  // The round ends by the clock, while the spectator still sees its last fight.
  await stage(rencounter, 6);
  expect(asked).not.toHaveBeenCalled();
  gg.eventManager.emit('ProtoAccountLoginResultS2C', { errorCode: 0, obj: {} as never });
  expect(asked).toHaveBeenCalledOnce();
});

test('a past match that was decided without a fight says so when the player wants to see it', async () => {
  const { open, tap, toasts } = await tournament();
  const match = new BattleInfo({ id: 5, rounds: 5, status: 2, result: 1 });
  const page = await open(PanelConfigs.peakBattleInfo, [match]);
  tap(page.descendant('content')!.descendant('_btWatch')!);
  const obj = new ResFightData({ id: 5, type: 3 });
  gg.eventManager.emit('ProtoChampionshipsResFightDataS2C', { errorCode: 0, obj });
  expect(toasts).toEqual(['没有战斗数据']);
});

test.each([
  ['with the last page', false],
  ['above its page', true],
])('a fight that arrives after the player has stopped watching, %s, isn’t shown', async (_what, isSeen) => {
  const { hall, isOpen, mgr, open, run } = await tournament();
  const { peakBattleInfo, peakBattlePlaybackFight: playback } = PanelConfigs;
  await gg.panelRouter.loadAsync(playback);
  mgr.openPeakBattleActivity();
  await hall({ status: rencounter, rounds: 1 });
  mgr.playbackPlayerInfo = new BattleInfo({ id: 5 });
  if (isSeen) await open(playback, { state: 2 });
  gg.panelRouter.hide({ panel: isSeen ? playback : peakBattleInfo });
  mgr.quitBattleHome();
  const obj = new ResFightData({ id: 5, round: 2, type: 3, fightData: JSON.stringify(fight().record) });
  gg.eventManager.emit('ProtoChampionshipsResFightDataS2C', { errorCode: 0, obj });
  await run(1);
  expect(isOpen(playback)).toBe(false);
});

test('a trial’s row is kept until the server has stored it, or it is too late for it', async () => {
  const { mgr, server } = await tournament();
  mgr.qualifierHarm = 800;
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  // The run that has brought this row is over.
  mgr.qualifierHarm = 0;
  server.spoil('peakBattlefield/syncPreliminaryLineupV1', 'refuse');
  await mgr.sendQualifierLineupToServer(mgr.waitingRow!);
  expect(mgr.waitingRow).toMatchObject({ damage: 800, lineup: [null] });
  server.answer('peakBattlefield/syncPreliminaryLineupV1', { error: TrialCode.late });
  expect(await mgr.sendQualifierLineupToServer(mgr.waitingRow!)).toBe(TrialCode.late);
  expect(mgr.waitingRow).toBeNull();
});

test.each([
  ['is offered as the new one', PeakBattleOpenType.preconcentrationBreak, true, 'no word'],
  ['has come too late', round64, false, '预选赛已经开始，阵容无法上传'],
])('a row whose trial ended after Friday’s closing %s', async (_what, status, isAsked, word) => {
  const { hall, isOpen, mgr, server, toasts } = await tournament();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  server.answer('peakBattlefield/getPreliminaryLineupV1', { lineup: [null] });
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  mgr.openPeakBattleActivity();
  await hall({ status });
  const isOffered = isOpen(PanelConfigs.nomalTipWIndow);
  expect([isOffered, !!mgr.waitingRow, toasts.at(-1) ?? 'no word']).toEqual([isAsked, isAsked, word]);
});

test('a row that was never sent isn’t offered in the next week', async () => {
  const { clock, mgr } = await tournament();
  mgr.qualifierLineup = [null];
  mgr.keepRow();
  clock.advance(7 * DAY);
  expect(mgr.waitingRow).toBeNull();
});

test('a trial that the player left can be continued until the preliminary begins, but no new one begun', async () => {
  const { hall, mgr } = await tournament();
  const { data } = gg.userMgr;
  await hall({ status: preconcentration });
  data.gameData_peakQualifier = {} as never;
  await hall({ status: PeakBattleOpenType.preconcentrationBreak });
  expect([mgr.hasTrial, mgr.canTry]).toEqual([true, true]);
  data.gameData_peakQualifier = null;
  expect(mgr.canTry).toBe(false);
  data.gameData_peakQualifier = {} as never;
  await hall({ status: round64 });
  expect([mgr.hasTrial, mgr.canTry]).toEqual([false, false]);
});

test.each([
  ['in the lobby', null, null],
  ['above the page of another mode', PanelConfigs.adventure, null],
  ['under a window', null, PanelConfigs.peakBattleNoticeStart],
])(
  'the preliminary’s fights play to the last one %s, and then the new finalists are shown',
  async (_where, below, above) => {
    const { isOpen, node, open, panel, run, sent, toasts } = await freshPreliminary(below);
    const promoted = node.descendant('promoted')!;
    for (let i = 0; i < 60 && !promoted.active; i++) await run(1);
    // Nothing lies over it any more.
    expect([promoted.active, node.descendant('result')!.active, isOpen(panel)]).toEqual([true, false, true]);
    if (above) await open(above, { text: { content: '' } });
    await run(5);
    expect([isOpen(panel), toasts.at(-1)]).toEqual([false, '恭喜晋级64强！']);
    // Only a player who stays in the hall hears of the matches, and can talk.
    expect([isOpen(PanelConfigs.peakBattleInfo), sent.includes('quit')]).toEqual([true, false]);
  },
);

test('a player who doesn’t watch the preliminary’s fights to the end is back in the lobby', async () => {
  const { isOpen, node, panel, run, sent } = await freshPreliminary();
  node.needComponent(PeakBattlePlaybackFight).onBtnBack();
  await run(1);
  const { peakBattleActivity, peakBattleInfo } = PanelConfigs;
  expect([panel, peakBattleActivity, peakBattleInfo].map(isOpen)).toEqual([false, false, false]);
  expect(sent.at(-1)).toBe('quit');
});

test('a tap on a unit of a live match’s preparation describes it there', async () => {
  const { isOpen, open, run, tap } = await tournament();
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const node = await open(PanelConfigs.peakBattlePlaybackFight, tournamentNeeds.peakBattlePlaybackFight);
  await vi.dynamicImportSettled();
  await run(1);
  const info = node.descendant('unitInfo')!;
  tap(node.descendant('rightRow')!.child('place0')!);
  await run(0.3);
  expect([info.active, isOpen(PanelConfigs.commonPlantInfo)]).toEqual([true, false]);
  expect(info.need('topNode/name').needComponent(Label).text).not.toBe('');
  // A long text stays open to be scrolled.
  tellFacts(info, { name: '燃烧果', rarity: 3, skill: '灼烧最强的敌人，造成伤害；'.repeat(20) });
  tap(info.need('skill'));
  expect(info.active).toBe(true);
  tap(node.descendant('titlePlate')!);
  expect(info.active).toBe(false);
});

test('a live match whose players are done before their fight has begun here shows their next preparation alone', async () => {
  const { open, run } = await tournament();
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const node = await open(PanelConfigs.peakBattlePlaybackFight, { state: 4, fightData: fight() });
  await vi.dynamicImportSettled();
  await run(0.1);
  gg.eventManager.emit('PeakFinals_UpdatePlaybackData', tournamentNeeds.peakBattlePlaybackFight);
  await run(3);
  const { fight: begun } = node.needComponent(PeakBattlePlaybackFight);
  expect([node.descendant('preparation')!.active, begun !== null]).toEqual([true, false]);
});

test('a fight that is called for while another one opens is played alone', async () => {
  const { open, run } = await tournament();
  const node = await open(PanelConfigs.peakBattlePlaybackFight, { state: 4, fightData: fight() });
  await vi.dynamicImportSettled();
  const begin = vi.spyOn(node.needComponent(PeakBattlePlaybackFight), 'beginFight');
  gg.eventManager.emit('PeakFinals_UpdatePlaybackData', { state: 4, fightData: fight() });
  await run(6);
  expect(begin).toHaveBeenCalledOnce();
});

test.each([
  ['preliminary', { state: 1, fightListData: [fight().record] }],
  ['finals', { state: 4, fightData: fight() }],
])('everybody sees the fights of the %s on the same ground', async (name, request) => {
  const { open, run } = await tournament();
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  vi.spyOn(gg.userMgr, 'getCurrUsedMap').mockReturnValue(2);
  const node = await open(PanelConfigs.peakBattlePlaybackFight, request);
  await vi.dynamicImportSettled();
  await run(1);
  const seen = node.child('map')!.children.filter(({ active }) => active);
  expect(seen.map((ground) => ground.name)).toEqual([name]);
});

test.each([
  ['live fight shows its result beside the heads', 4, [true, '负', '胜', '-2', '3', false]],
  ['replay goes on without a word about its result', 2, [false, '', '', '', '5', false]],
])('a %s', async (_what, state, told) => {
  const { mgr, open, run } = await tournament();
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const goOn = [vi.spyOn(mgr, 'requestBattleStop'), vi.spyOn(mgr, 'requestReplayFightData')];
  const fightData = fight({ battle_result: 0, leftPlayerDeductBlood: 2 });
  const node = await open(PanelConfigs.peakBattlePlaybackFight, { state, fightData });
  await vi.dynamicImportSettled();
  const badge = node.descendant('leftBadge')!;
  const isOver = () => badge.active || goOn.some(({ mock }) => mock.calls.length > 0);
  for (let i = 0; i < 60 && !isOver(); i++) await run(0.5);
  const texts = ['leftBadge/label', 'rightBadge/label', 'leftLoss', 'ownLives/label'].map(
    (path) => node.need(path).needComponent(Label).text,
  );
  expect([badge.active, ...texts, node.descendant('result')!.active]).toEqual(told);
  await run(5);
  expect([badge.active, isOver()]).toEqual([false, true]);
});

test('the result of a live fight is gone when the next fight begins at once', async () => {
  const { open, run } = await tournament();
  Object.assign(gg.tzUtils, { showCommonAni1: (_isOpen: boolean, done?: () => void) => done?.() });
  const request = { state: 4, fightData: fight({ battle_result: 0, leftPlayerDeductBlood: 2 }) };
  const node = await open(PanelConfigs.peakBattlePlaybackFight, request);
  await vi.dynamicImportSettled();
  const parts = ['leftBadge', 'leftLoss', 'rightBadge', 'rightLoss'].map((name) => node.need(name));
  const seen = () => parts.filter(({ active }) => active).map(({ name }) => name);
  for (let i = 0; i < 60 && seen().length === 0; i++) await run(0.5);
  expect(seen()).toEqual(['leftBadge', 'leftLoss', 'rightBadge']);
  gg.eventManager.emit('PeakFinals_UpdatePlaybackData', request);
  expect(seen()).toEqual([]);
});

test('the opening of a finals fight is as fast as the fight, and its time runs already', async () => {
  const { clock, run } = await tournament();
  const prefab = await loadBundleConfig(prefabs.game_PeakFinals, 'prefab');
  const panel = director.scene!.addChild(prefab!.instantiate()).needComponent(GameFighting_PeakFinals);
  panel.take({ ...fight(), until: clock.now() + MINUTE });
  gg.gameMgr.resetGameData(panel);
  panel.fightingStart(null);
  await run(0.1);
  expect([director.speed, panel.countDown.text, panel.fight]).toEqual([3, '01:00', null]);
});

test('a watched match that ends while the next fight is still being prepared opens the curtain', async () => {
  const { open, run } = await tournament();
  let isCovered = false;
  const showCommonAni1 = (isOpen: boolean, done?: () => void): void => {
    isCovered = !isOpen;
    done?.();
  };
  Object.assign(gg.tzUtils, { showCommonAni1 });
  const bring = vi.spyOn(services.pictures, 'bring').mockReturnValue(new Promise(() => {}));
  onTestFinished(() => bring.mockRestore());
  const panel = PanelConfigs.peakBattlePlaybackFight;
  await open(panel, { state: 1, fightListData: [fight().record] });
  await vi.dynamicImportSettled();
  await run(1);
  expect(isCovered).toBe(true);
  gg.panelRouter.hide({ panel });
  await run(10);
  expect(isCovered).toBe(false);
});

test('the fight of a watched match is asked for once its rows have been seen, unless it has come by then', async () => {
  const { mgr, open, run } = await tournament();
  const showCommonAni1 = (_isOpen: boolean, done?: () => void) => void wait(400).then(done);
  Object.assign(gg.tzUtils, { showCommonAni1 });
  const needs = tournamentNeeds.peakBattlePlaybackFight;
  mgr.playbackPlayerInfo = new BattleInfo({ id: 1 });
  mgr.requestPlayback(1);
  const page = await open(PanelConfigs.peakBattlePlaybackFight, needs);
  await vi.dynamicImportSettled();
  await run(1);
  const asked = vi.spyOn(mgr, 'ReqFightData').mockResolvedValue(true);
  const units = () => page.need('preparation/leftRow').children.filter(({ children }) => children.length > 0).length;
  const leftBattleLineup = JSON.stringify([{ id: 1 }, { id: 1 }, { id: 1 }]);
  const endPreparation = () => {
    const obj = new SyncBattleLineup({ id: 1, round: 2, leftBattleLineup });
    gg.eventManager.emit('ProtoChampionshipsSyncBattleLineupS2C', { errorCode: 0, obj });
  };
  endPreparation();
  await run(0.5);
  expect([units(), asked.mock.calls.length]).toEqual([2, 0]);
  await run(1.5);
  expect([units(), asked.mock.calls.length]).toEqual([3, 1]);

  gg.eventManager.emit('ProtoChampionshipsPlaybackPrepareDataS2C', { errorCode: 0, obj: needs.prepareData });
  await run(0.5);
  endPreparation();
  await run(1.5);
  const obj = new ResFightData({ id: 1, round: 2, type: 2, fightData: JSON.stringify(fight().record) });
  gg.eventManager.emit('ProtoChampionshipsResFightDataS2C', { errorCode: 0, obj });
  await run(1);
  expect(asked).toHaveBeenCalledTimes(1);
});
