import { expect, test, vi } from 'vitest';
import { instantiate, Label } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { playerList } from '#src/features/modes/rooms/round/heads';
import { PlayerList } from '#src/features/modes/rooms/round/PlayerList';
import type { MatchResult } from '#src/features/modes/seasons/MatchResult';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RoomCode, SeatState, SeriesState } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';
import { playerWorld } from '#tests/player/fixture';
import { matchMode, matchResult } from './samples';

test('the result of a room is shown once, however often its screens ask for it', async () => {
  Object.assign(vq_common, {
    config: { gameid: '1' },
    mpsdk: { openid: 'me' },
    platform: { getServerId: () => null },
    serverdata: {
      post: (_path: string, _fields: object, answered: (text: string) => void) => answered(JSON.stringify(reply)),
    },
  });
  // All else is 0 or empty.
  const reply = { error: 0, rankData: { '1_me': '{"rankId":6}' } };
  const mgr = new PVPMgr();
  const shown: string[] = [];
  mgr._showRank = (roomId) => void shown.push(roomId);
  mgr.roomInfo = { roomid: 'first', sreverid: '1' };
  // The player gives up, and the room says, too, that it is over for this player.
  await Promise.all([mgr.showGameOverWindow(true), mgr.showGameOverWindow()]);
  await mgr.showGameOverWindow();
  expect(shown).toEqual(['first']);
});

test('players who have fallen or left are crossed out, those who survive the room’s end aren’t', async () => {
  await playerWorld();
  vi.spyOn(gg.gameMgr, 'getLifeNum').mockReturnValue(9);
  const { out, preparing } = SeatState;
  const crossedOut = (...seats: readonly (readonly [lives: number, state: SeatState])[]): boolean[] => {
    const players = seats.map(([remainHp, currentState], i) => ({
      openID: `player${i}`,
      userNickName: '',
      nextRoundUserId: '',
      arenaTalentIds: [],
      currentRoundId: 3,
      remainHp,
      currentState,
      gamePassPayState: 0,
    }));
    Object.assign(PVPMgr.Inst, { myPVPData: players[0], pvpDataList: players.slice(1) });
    const list = instantiate(playerList).needComponent(PlayerList);
    list.draw();
    return players.map((_, i) => list.node.children[i]!.need('dead').active);
  };
  expect(crossedOut([9, preparing], [5, preparing], [5, out], [0, out])).toEqual([false, false, true, true]);
  expect(crossedOut([9, out], [5, out], [0, out])).toEqual([false, false, true]);
});

test('a video offers no more coins than the daily limit leaves', async () => {
  const { open } = await panelWorld();
  const coins = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.pvpGold, rewardNum: 50 };
  const offer = await open(PanelConfigs.PVPTips2, matchResult({ mode: matchMode({ coinsLeft: 20 }), bonus: [coins] }));
  expect(offer.descendant('_bonus')!.need('_btAwardItem/_labNum').needComponent(Label).text).toBe('x20');
});

test.each([
  [true, '+0'],
  [false, '-0 (段位保护)'],
])('the result of a card game shows a score of 0 (victory: %s)', async (isWon, score) => {
  const { open } = await panelWorld();
  const result = await open(PanelConfigs.pvpResult, matchResult({ mode: matchMode({ bands: [] }), isWon, score: 0 }));
  expect(result.descendant('_score')!.needComponent(Label).text).toBe(score);
});

test.each([
  ['before the login', -1, 0, true],
  ['after it', 1, 50, true],
  ['before the login, without its result,', -1, 0, false],
  ['after it, without its result,', 1, 50, false],
])('coins that a match has brought %s are counted once', async (_when, since, gain, hasResult) => {
  const { isOpen, panelOf, run, server, tap, user } = await panelWorld({ server: { arenaCoin: 200 } });
  await Promise.all(
    [PanelConfigs.pvpResult, PanelConfigs.commonGotTips].map((panel) => gg.panelRouter.loadAsync(panel)),
  );
  const coins = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.pvpGold, rewardNum: 50 };
  const mgr = PVPMgr.Inst;
  server.answer('room/getRoomRankV1', {
    error: 0,
    bookedAt: vq_common.servertime.loginTime! + since,
    rewardInfoBeans: [],
    rankData: { [mgr.ownKey]: JSON.stringify({ rankId: 6, addScore: 0, rewardInfoBeans: [coins] }) },
    pvpDailyRemainderArenaCoinNum: 0,
    pvpWinDailyAdNum: 0,
    pvpFailDailyAdNum: 0,
    firstAdCardProbabilityList: [],
    adCardProbabilityList: [],
  });
  mgr.roomInfo = { roomid: 'last', sreverid: '1' };
  if (!hasResult) vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new Error('no network'));
  await mgr.showGameOverWindow();
  await run(1);
  if (hasResult) tap(panelOf(PanelConfigs.pvpResult).descendant('_btGround')!);
  await run(1);
  expect([isOpen(PanelConfigs.commonGotTips), user.getArenaCoin()]).toEqual([hasResult && gain > 0, 200 + gain]);
});

test('a room that has brought nothing can be left, though its server says no more than the rank', async () => {
  const { isOpen, panelOf, run, server, tap } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.pvpResult);
  const mgr = PVPMgr.Inst;
  server.answer('room/getRoomRankV1', { error: 0, rankData: { [mgr.ownKey]: '{"rankId":6,"addScore":0}' } });
  mgr.roomInfo = { roomid: 'last', sreverid: '1' };
  await mgr.showGameOverWindow();
  await run(0.2);
  const ground = panelOf(PanelConfigs.pvpResult).descendant('_btGround')!;
  // Meant for the shop, over which the result has just come.
  tap(ground);
  await run(1);
  expect(isOpen(PanelConfigs.pvpResult)).toBe(true);
  tap(ground);
  await run(1);
  expect(isOpen(PanelConfigs.pvpResult)).toBe(false);
});

test('a player who was away until the room was forgotten still sees the result, and can undo the defeat', async () => {
  const { isOpen, panelOf, run, server, tap } = await panelWorld();
  await Promise.all([PanelConfigs.pvpResult, PanelConfigs.PVPTips2].map((panel) => gg.panelRouter.loadAsync(panel)));
  const mgr = PVPMgr.Inst;
  const before = { series: SeriesState.none, score: 150, results: [] };
  const rankData = { [mgr.ownKey]: JSON.stringify({ rankId: 6, addScore: -20, before }) };
  server.answer('room/updateHeartbeatTimeV1', { error: RoomCode.closed });
  server.answer('room/getRoomRankV1', { error: 0, rankData, pvpFailDailyAdNum: 0 });
  const left = vi.fn();
  gg.eventManager.on('PVP_CloseGameView_pvp', left, left);
  mgr.roomInfo = { roomid: 'last', sreverid: '1' };
  await mgr.beat();
  await run(1);
  tap(panelOf(PanelConfigs.pvpResult).descendant('_btGround')!);
  await run(1);
  await mgr.beat();
  await run(1);
  expect([isOpen(PanelConfigs.PVPTips2), left.mock.calls]).toEqual([true, []]);
});

test('a player who learns the rank after it was booked sees the series that the match belonged to', async () => {
  const { panelOf, run, server } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.pvpResult);
  const mgr = PVPMgr.Inst;
  // The page was reloaded in the last fight, and already knows the player's standing after it.
  const { none, promotion } = SeriesState;
  Object.assign(mgr, { pvpPlayerData: { pvpState: none, pvpScore: 699, specialCompetitionState: [] } });
  const before = { series: promotion, score: 499, results: [1] };
  server.answer('room/getRoomRankV1', {
    error: 0,
    bookedAt: 0,
    rewardInfoBeans: [],
    rankData: { [mgr.ownKey]: JSON.stringify({ rankId: 2, addScore: 200, rewardInfoBeans: [], before }) },
    pvpDailyRemainderArenaCoinNum: 90,
    pvpWinDailyAdNum: 0,
    pvpFailDailyAdNum: 0,
    firstAdCardProbabilityList: [],
    adCardProbabilityList: [],
  });
  mgr.roomInfo = { roomid: 'last', sreverid: '1' };
  await mgr.showGameOverWindow();
  await run(1);
  expect(panelOf(PanelConfigs.pvpResult).descendant('_series')!.active).toBe(true);
});

test.each([
  ['promotion', 0],
  ['relegation', 1],
] as const)('operators hear how a room has ended, and what a declined video costs: %s', async (series, isRelegated) => {
  const { catchOpenings } = await panelWorld();
  const opened = catchOpenings();
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  const before = { series: SeriesState[series], score: 500, results: [0] };
  const videos = {
    pvpWinDailyAdNum: 0,
    pvpFailDailyAdNum: 0,
    firstAdCardProbabilityList: [],
    adCardProbabilityList: [],
  };
  const room = { error: 0, rankData: {}, rewardInfoBeans: [], pvpDailyRemainderArenaCoinNum: 0, ...videos };
  PVPMgr.Inst._showRank('room', { rankId: 5, addScore: -20, rewardInfoBeans: [], before }, room, false);
  const result = opened[0]!.data as MatchResult;
  result.mode.report('declined', result);
  const [player, season] = [ReportDef.reportData1(), ReportDef.reportPvpData1()];
  expect(reports.mock.calls).toEqual([
    [ReportDef.PvpGameOver, '5', '-20'],
    [ReportDef.ReportPvp104, player, `${season}_5_[]`],
    [ReportDef.ReportPvp110, player, `${season}_5_-20_${isRelegated}_[]`],
  ]);
});
