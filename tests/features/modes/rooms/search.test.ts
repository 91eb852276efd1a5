import { expect, test, vi } from 'vitest';
import { wait } from '#engine';
import { roomTalent } from '#src/battle/talents/roomSaves';
import { GAMEMODE } from '#src/enums/run';
import { TalentType } from '#src/enums/talents';
import { ChooseTalent } from '#src/features/modes/rooms/home/ChooseTalent';
import { PVPView } from '#src/features/modes/rooms/home/PVPView';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { TalentMgr } from '#src/features/modes/rooms/TalentMgr';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { RequestPath } from '#src/network/messages/requests/index';
import { SeatResult } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';

/** A search that ends at once. */
async function found() {
  const world = await panelWorld();
  const { server } = world;
  server.answer('room/match', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  server.answer('room/getRoomUserInfoV1', {
    startTime: 0,
    waitTime: 0,
    combatTime: 0,
    roomBattleResult: 2,
    roomState: 1,
    userRoundInfo: [],
    roomUserInfo: {},
    userOtherData: {},
  });
  return world;
}

type Way = (world: Awaited<ReturnType<typeof found>>) => Promise<void>;

test.each<[string, number, RequestPath, Way]>([
  [
    'is found',
    4,
    'room/getRoomUserInfoV1',
    async ({ open }) => void (await open(PanelConfigs.pvpMatch, { talentId: 1 })),
  ],
  [
    'was found while the player cancels the search',
    2,
    'room/info',
    async ({ open, run, server, tap }) => {
      server.answer('room/match', { error: ResCode.MATCH_UNFINISHED });
      const match = await open(PanelConfigs.pvpMatch, { talentId: 1 });
      await run(1);
      tap(match.descendant('_btCancel')!);
    },
  ],
])('the player enters a room that %s, though answers are lost', async (_when, lost, path, go) => {
  const world = await found();
  const { run, server } = world;
  server.answer('room/info', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  server.spoil(path, ...Array<'lose'>(lost).fill('lose'));
  const enter = vi.spyOn(PVPMgr.Inst, 'enterRoom').mockReturnValue(undefined);
  await go(world);
  await run(30);
  expect(enter).toHaveBeenCalledOnce();
});

test('a search goes on while the server is busy, or has no room yet', async () => {
  const { run, server } = await panelWorld();
  const room = { roomid: 'room', sreverid: '1' };
  const replies = [{ error: ResCode.BUSY }, { error: ResCode.SUCCESS }, { error: ResCode.SUCCESS, data: room }];
  server.game = (path) => (path === 'room/match' ? replies.shift()! : { error: 0 });
  const search = PVPMgr.Inst.requestMatch(() => true);
  await run(5);
  expect(await search).toEqual(room);
});

test('a seat keeps what its room leaves out, and a player of whom it tells nothing isn’t out', async () => {
  const { server } = await found();
  const { Inst: room } = PVPMgr;
  const look = async (rival: object) => {
    server.answer('room/getRoomUserInfoV1', {
      ...{ startTime: 0, waitTime: 0, combatTime: 0, roomBattleResult: 2, roomState: 1, userRoundInfo: [] },
      roomUserInfo: { rival },
    });
    await room.look();
    return room.pvpDataList;
  };
  room.sit({ roomid: 'room', sreverid: '1' });
  const first = { remainHp: 25, arenaTalentIds: [], lastBattleRoundList: [] };
  expect(await look({ remainHp: 25, arenaTalentIds: null })).toMatchObject([first]);
  expect(await look({ remainHp: null, sunshine: 9 })).toMatchObject([{ ...first, sunshine: 9 }]);
  expect(room.isGameOver).toBe(false);
  // The result of a fight is told anew each time. A defeat is 0, which some rooms leave out.
  await look({ lastRoundBattleResult: SeatResult.won });
  expect(await look({ remainHp: 20 })).toMatchObject([{ lastRoundBattleResult: SeatResult.lost, remainHp: 20 }]);
});

test('a talent keeps its count in a room that writes the ids of talents as texts', async () => {
  const { server } = await found();
  const { Inst: room } = PVPMgr;
  room.sit({ roomid: 'room', sreverid: '1' });
  const id = TalentType.chaoJiHuiYuan;
  server.answer('room/getRoomUserInfoV1', {
    ...{ startTime: 0, waitTime: 0, combatTime: 0, roomBattleResult: 2, roomState: 1 },
    roomUserInfo: { [room.ownKey]: { arenaTalentIds: [String(id)] } },
  });
  await room.look();
  const save = { id, currentRoundId: 2, useCount: 0, triggerCount: 3 };
  expect(roomTalent(room.myPVPData!.arenaTalentIds[0]!, 2, save)).toMatchObject({ count: 3 });
});

test('emojis find the player of a seat, however the room names it', async () => {
  await found();
  const { Inst: room } = PVPMgr;
  const userIdOf = (openID: string): string => room.userIdOf({ openID } as (typeof room.pvpDataList)[0]);
  const start = room.ownKey.slice(0, -vq_common.mpsdk.openid!.length);
  expect([userIdOf('rival'), userIdOf(`${start}rival`)]).toEqual(['rival', 'rival']);
});

test('a player whose search outlasts the season enters with the plants that the new room lends', async () => {
  const { clock, open, run, server } = await found();
  const { Inst: mgr } = PVPMgr;
  const { answer } = gameServer(() => clock.now());
  server.game = answer;
  const home = answer('pvp/homePageV1', {}) as NonNullable<typeof mgr.pvpPlayerData>;
  mgr.pvpPlayerData = { ...home, pvpCardTrialType: home.pvpCardTrialType + 1 };
  const enter = vi.spyOn(mgr, 'enterRoom').mockReturnValue(undefined);
  await open(PanelConfigs.pvpMatch, { talentId: 1 });
  await run(5);
  expect(enter).toHaveBeenCalledOnce();
  expect(mgr.pvpPlayerData.pvpCardTrialType).toBe(home.pvpCardTrialType);
});

test('a player who loses the connection on the way into a room pays for it once', async () => {
  const { clock, open, run, server } = await found();
  server.game = gameServer(() => clock.now()).answer;
  const room = { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1', unpaid: 5 } };
  server.answer('room/match', room);
  server.answer('room/info', room);
  const enter = vi.spyOn(PVPMgr.Inst, 'enterRoom').mockImplementation((_room, covered) => covered?.());
  await open(PanelConfigs.pvpMatch, { talentId: 1 });
  await run(5);
  void PVPMgr.Inst.enterPVP(true);
  await run(2);
  expect(enter).toHaveBeenCalledTimes(2);
  expect(server.to('physicalStrength/spendPhysicalStrengthV1').map(({ body }) => body.spendNum)).toEqual([5]);
});

test('a player with a slow line is led back to their room, though the first questions are given up', async () => {
  const { clock, run, server } = await found();
  server.game = gameServer(() => clock.now()).answer;
  server.answer('room/info', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  for (const path of ['room/info', 'config/getPvpConfigV1', 'pvp/homePageV1'] as const) server.spoil(path, 'lose');
  const enter = vi.spyOn(PVPMgr.Inst, 'enterRoom').mockReturnValue(undefined);
  void PVPMgr.Inst.enterPVP(true);
  await run(10);
  expect(enter).toHaveBeenCalledOnce();
});

test('a player whose room doesn’t answer isn’t led to the home page, where they would pay for it again', async () => {
  const { clock, isOpen, run, server, toasts } = await found();
  server.game = gameServer(() => clock.now()).answer;
  server.answer('room/info', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  server.spoil('room/getRoomUserInfoV1', ...Array<'lose'>(9).fill('lose'));
  await gg.panelRouter.loadAsync(PanelConfigs.pvpView);
  void PVPMgr.Inst.enterPVP(true);
  await run(40);
  expect([isOpen(PanelConfigs.pvpView), toasts]).toEqual([false, ['网络异常!']]);
});

test.each([
  ['match of the tournament', GAMEMODE.peak_finals],
  ['replay', GAMEMODE.battle1v1_replay],
])('a player whose %s has begun while the game asks for their room is led to it afterwards', async (_what, mode) => {
  const { clock, run, server } = await found();
  server.game = gameServer(() => clock.now()).answer;
  server.answer('room/info', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  const enter = vi.spyOn(PVPMgr.Inst, 'enterRoom').mockReturnValue(undefined);
  void PVPMgr.Inst.enterPVP(true);
  gg.gameMgr.setGameMode(mode);
  await run(5);
  expect(enter).not.toHaveBeenCalled();
  gg.gameMgr.setGameMode(GAMEMODE.main);
  await run(5);
  expect(enter).toHaveBeenCalledOnce();
});

test('a player for whom the home page can’t be loaded is in no mode', async () => {
  const { clock, run, server } = await found();
  server.game = gameServer(() => clock.now()).answer;
  gg.gameMgr.setGameMode(GAMEMODE.main);
  const load = vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new Error('offline'));
  void PVPMgr.Inst.enterPVP(true);
  await run(2);
  expect([load.mock.calls, gg.gameMgr.getGameMode()]).toEqual([[[PanelConfigs.pvpView]], GAMEMODE.main]);
});

test('without a network, taps on whose answer the player has to wait fail instead of blocking the screen', async () => {
  const { run } = await found();
  vi.spyOn(gg.gameMgr, 'checkIsLoginOut').mockImplementation((_proceed, later) => later?.());
  const room = PVPMgr.Inst;
  room.sit({ roomid: 'room', sreverid: '1' });
  const asked = {
    room: room.requestCancelMatch(),
    talent: room.getArenaTalent(),
    chosen: TalentMgr.Inst.chooseArenaTalent(1),
    used: room.tellTalent({ id: 1, currentRoundId: 1, useCount: 1, triggerCount: 0 }),
    target: room.setTalentOtherData(TalentType.juJiZhiWang, 1),
    givenUp: room.requestGiveUp(),
  };
  const answers: Record<string, unknown> = {};
  for (const [name, answer] of Object.entries(asked)) void answer.then((told) => void (answers[name] = told));
  await run(5);
  expect(answers).toEqual({ room: null, talent: null, chosen: false, used: false, target: false, givenUp: false });
});

/** A search that has found a room, and is cancelled before the player hears of that: so many answers are lost. */
async function cancelled(lost: number) {
  const world = await found();
  const { clock, open, run, server, tap } = world;
  server.game = gameServer(() => clock.now()).answer;
  server.answer('room/match', { error: ResCode.MATCH_UNFINISHED });
  server.answer('room/info', { error: ResCode.SUCCESS, data: { roomid: 'room', sreverid: '1' } });
  server.spoil('room/info', ...Array<'lose'>(lost).fill('lose'));
  gg.gameMgr.setGameMode(GAMEMODE.main);
  // The next answer comes while the page of the search still closes.
  gg.tzUtils.showCommonAniFadein = (_cover, done) => void wait(100).then(done);
  const match = await open(PanelConfigs.pvpMatch, { talentId: 1 });
  await run(1);
  tap(match.descendant('_btCancel')!);
  return world;
}

test('a player who cancels a search while all answers are lost is led into the room that it had found', async () => {
  const { run } = await cancelled(3);
  const enter = vi.spyOn(PVPMgr.Inst, 'enterRoom').mockReturnValue(undefined);
  await run(30);
  expect(enter).toHaveBeenCalledOnce();
});

test('a player who is on the way back to such a room from the lobby enters it only once', async () => {
  const { isOpen, run, server } = await cancelled(4);
  const rooms = PVPMgr.Inst;
  while (isOpen(PanelConfigs.pvpMatch)) await run(0.5);
  const enter = vi.spyOn(rooms, 'enterRoom').mockImplementation(() => gg.gameMgr.setGameMode(GAMEMODE.pvp));
  vi.spyOn(rooms, 'getPvpConfig').mockImplementationOnce(() => wait(15_000).then(() => true));
  void rooms.enterPVP(true);
  await run(40);
  expect(enter).toHaveBeenCalledOnce();
  // Nor does that search lead them anywhere when the room is over.
  server.answer('room/info', { error: ResCode.SUCCESS, data: null });
  gg.gameMgr.setGameMode(GAMEMODE.main);
  await run(10);
  expect(isOpen(PanelConfigs.pvpView)).toBe(false);
});

test('a player whose team no longer fits the chosen talent chooses another one', async () => {
  const { catchOpenings, open, run, server, toasts } = await panelWorld();
  server.answer('room/getArenaTalentV1', { arenaTalentIds: [TalentType.huaDianGuanLiYuan] });
  TalentMgr.Inst.offer = [TalentType.faXianZhe, TalentType.guoKeShiZhe];
  const home = await open(PanelConfigs.pvpView, { oldScore: 0, fromMainUI: true });
  vi.spyOn(gg.userMgr, 'TL', 'get').mockReturnValue(30);
  const opened = catchOpenings();
  void home.getComponent(PVPView)!._onBtMatch();
  await run(1);
  expect(opened).toMatchObject([{ panel: PanelConfigs.pvpMatch, data: { talentId: 0 } }]);
  expect(toasts.at(-1)).toContain('花系');
});

test('a tap neither takes a talent of a new offer nor replaces it before the cards show it', async () => {
  const { open, run, server, tap } = await panelWorld();
  const { faXianZhe, guoKeShiZhe, guoShiZhuanHuaZhe, zouSiDaHeng } = TalentType;
  TalentMgr.Inst.offer = [faXianZhe, guoKeShiZhe];
  const offer = { arenaTalentList: [guoShiZhuanHuaZhe, zouSiDaHeng], arenaTalentRefreshCount: 1 };
  server.answer('room/refreshArenaTalentV1', offer);
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  const choice = (await open(PanelConfigs.chooseTalent, { chosen() {} })).getComponent(ChooseTalent)!;
  const taken = () => server.to('room/chooseArenaTalentV1').map(({ body }) => body);
  await choice._onBtReroll();
  tap(choice.$('_btTalent#1')!);
  tap(choice.$('_btReroll')!);
  expect(taken()).toEqual([]);
  expect(server.to('room/refreshArenaTalentV1')).toHaveLength(1);
  await run(0.6);
  tap(choice.$('_btTalent#1')!);
  expect(taken()).toMatchObject([{ talentIds: [guoShiZhuanHuaZhe] }]);
});

test('operators hear which talents a player could choose from, and with which one they searched', async () => {
  const { open, panelOf, run, server, tap } = await panelWorld();
  const { chooseTalent, pvpMatch } = PanelConfigs;
  const { faXianZhe, guoKeShiZhe, guoShiZhuanHuaZhe, zouSiDaHeng } = TalentType;
  TalentMgr.Inst.offer = [faXianZhe, guoKeShiZhe, guoShiZhuanHuaZhe, zouSiDaHeng];
  server.answer('room/chooseArenaTalentV1', { error: 0 });
  server.answer('room/match', { error: ResCode.MATCH_UNFINISHED });
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  await gg.panelRouter.loadAsync(chooseTalent);
  const match = await open(pvpMatch, { talentId: 0 });
  await run(1);
  tap(panelOf(chooseTalent).descendant('_btTalent#1')!);
  await run(2);
  tap(match.descendant('_btCancel')!);
  const common = ReportDef.reportPvpData1().length + 1;
  const { ReportPvp4, ReportPvp5, ReportPvp8, ReportPvp9 } = ReportDef;
  const offered = JSON.stringify([faXianZhe, guoKeShiZhe]);
  expect(reports.mock.calls.map(([id, , text]) => [id, text?.slice(common)])).toEqual([
    [ReportPvp8, '0'],
    [ReportPvp4, offered],
    [ReportPvp5, `${offered}_${faXianZhe}`],
    [ReportPvp9, expect.stringMatching(`^${faXianZhe}_\\d+_5$`)],
  ]);
});

test('a player whose room falls silent is told so once, until it answers again', async () => {
  const { run, server, toasts } = await found();
  PVPMgr.Inst.sit({ roomid: 'room', sreverid: '1' });
  server.answer('room/updateHeartbeatTimeV1', {});
  for (const trouble of ['lose', 'lose', null, 'lose'] as const) {
    if (trouble) server.spoil('room/updateHeartbeatTimeV1', trouble);
    void PVPMgr.Inst.beat();
    await run(9);
  }
  expect(toasts).toEqual(['网络异常!', '网络异常!']);
});

test('a player whose search gets no answer is told so once, and the search goes on', async () => {
  const { run, server, toasts } = await found();
  server.spoil('room/match', 'lose', 'lose');
  const search = PVPMgr.Inst.requestMatch(() => true);
  await run(20);
  expect(await search).toMatchObject({ roomid: 'room' });
  expect(toasts).toEqual(['网络异常!']);
});
