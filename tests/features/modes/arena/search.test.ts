import { expect, onTestFinished, test, vi } from 'vitest';
import { wait } from '#engine';
import { prepare1v1Mgr } from '#src/features/modes/arena/home/prepare1v1Mgr';
import { Battle1v1Mgr } from '#src/features/modes/arena/match/Battle1v1Mgr';
import { type Found, Search } from '#src/features/modes/arena/search/Search';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { MatchStatus } from '#src/network/messages/arena';
import { PeakFinalsState } from '#src/network/messages/matches';
import { ResMatchStatus, ResSoloArenaMatchResult } from '#src/network/proto/messages';
import { ReqCancelMatchC2S } from '#src/network/proto/ProtoSoloArena';
import { NetMgr } from '#src/network/socket/NetMgr';
import { panelWorld } from '#tests/kit/panelWorld';
import { playerWorld } from '#tests/player/fixture';
import { player, row } from './samples';

function meet(): void {
  const obj = new ResSoloArenaMatchResult({
    rivalInfo: { ...player('小红'), headBox: 0 } as never,
    score: 30,
    sectionId: 1,
  });
  gg.eventManager.emit('ProtoSoloArenaResSoloArenaMatchResultS2C', { errorCode: 0, obj });
}

/** A search, and what the server hears of it. */
async function searching() {
  const { pass } = await playerWorld();
  const sent: string[] = [];
  vi.spyOn(NetMgr.instance, 'send').mockImplementation((message) => sent.push(message.constructor.name) > 0);
  const found: Found[] = [];
  const search = new Search(2, (rival) => found.push(rival));
  onTestFinished(() => search.drop());
  search.begin();
  return {
    found,
    pass,
    search,
    /** Names of the messages that were sent since the last call. */
    heard: () => sent.splice(0).map((name) => name.replace(/^Req|C2S$/g, '')),
    tell: (status: MatchStatus) =>
      gg.eventManager.emit('ProtoSoloArenaResMatchStatusS2C', { errorCode: 0, obj: new ResMatchStatus({ status }) }),
    login: () => gg.eventManager.emit('ProtoAccountLoginResultS2C', { errorCode: 0, obj: {} } as never),
    meet,
  };
}

test('after a reconnect a lost search starts again, and one that has found a match leads there', async () => {
  const { found, heard, login, meet, pass, tell } = await searching();
  expect(heard()).toEqual(['SoloArenaMatch']);
  tell(MatchStatus.searching);
  expect(heard()).toEqual([]);
  login();
  expect(heard()).toEqual(['SoloArenaMatch']);
  // However often it is told.
  for (let times = 0; times < 3; times++) tell(MatchStatus.none);
  await pass(1500);
  expect(heard()).toEqual(['SoloArenaMatch']);
  for (const status of [MatchStatus.inMatch, MatchStatus.inMatch + 1]) {
    tell(status);
    expect(heard()).toEqual(['SoloArenaMatchResult']);
  }
  meet();
  meet();
  expect(found.map((rival) => rival.player)).toEqual([player('小红')]);
});

test('a player whose search doesn’t reach the server is told so until it does', async () => {
  const { pass, tell } = await searching();
  const toast = vi.spyOn(gg.tzUtils, 'showToast');
  await pass(25_000);
  expect(toast.mock.calls).toEqual([['网络异常!'], ['网络异常!']]);
  tell(MatchStatus.searching);
  await pass(25_000);
  expect(toast).toHaveBeenCalledTimes(2);
});

test('the player can cancel a search unless a rival was found at the same moment', async () => {
  const first = await searching();
  first.heard();
  const left = first.search.cancel();
  // A second tap changes nothing.
  expect(await first.search.cancel()).toBe(false);
  expect(first.heard()).toEqual(['CancelMatch']);
  first.tell(MatchStatus.none);
  expect(await left).toBe(true);
  // The page takes a moment to close.
  first.login();
  first.tell(MatchStatus.none);
  await first.pass(1500);
  expect(first.heard()).toEqual([]);

  const second = await searching();
  const stays = second.search.cancel();
  second.tell(MatchStatus.inMatch);
  second.meet();
  expect(await stays).toBe(false);
  expect(second.found).toHaveLength(1);
});

test('a search can’t be cancelled once a rival is found', async () => {
  const { isOpen, open, run } = await panelWorld();
  vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
  const node = await open(PanelConfigs.MateGame1v1, { team: 1, lineup: row });
  meet();
  await run(0.5);
  expect(['_btCancel', '_btClose'].filter((name) => node.descendant(name)!.activeInTree)).toEqual([]);
  await run(4);
  expect(isOpen(PanelConfigs.MateGame1v1)).toBe(true);
});

test('a match that is over before it opens leads back to the arena’s home and its music', async () => {
  const { isOpen, open, run, toasts } = await panelWorld();
  let isPlaying = true;
  const set = (plays: boolean) => () => {
    isPlaying = plays;
  };
  gg.audioMgr = { playEffect() {}, playBgm: set(true), stopBgm: set(false) } as unknown as typeof gg.audioMgr;
  vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
  vi.spyOn(Battle1v1Mgr.Inst, 'look').mockResolvedValue(PeakFinalsState.none);
  await open(PanelConfigs.MateGame1v1, { team: 1, lineup: row });
  meet();
  await run(1);
  expect(isPlaying).toBe(false);
  await run(6);
  expect([isOpen(PanelConfigs.MateGame1v1), toasts.at(-1), isPlaying]).toEqual([false, '战斗已结束', true]);
});

test('a player who is called to the tournament no longer searches', async () => {
  const { isOpen, open, run } = await panelWorld();
  const send = vi.spyOn(NetMgr.instance, 'send').mockReturnValue(true);
  await open(PanelConfigs.MateGame1v1, { team: 1, lineup: row });
  PeakBattleMgr.Inst.openPeakBattleActivity();
  await run(0.1);
  expect(isOpen(PanelConfigs.MateGame1v1)).toBe(false);
  expect(send.mock.calls.flat()).toContainEqual(expect.any(ReqCancelMatchC2S));
});

test.each([
  ['cancels without a network', null, (cancel: () => void) => cancel()],
  ['is called to the tournament', 0, () => PeakBattleMgr.Inst.openPeakBattleActivity()],
  ['is called to the tournament as the match opens', 5.2, () => PeakBattleMgr.Inst.openPeakBattleActivity()],
])('a player who %s is led into the match that was found meanwhile', async (_way, sinceFound, leave) => {
  const { open, run, tap } = await panelWorld({ server: { userMaxCupNum: 2000 } });
  const match = Battle1v1Mgr.Inst;
  vi.spyOn(NetMgr.instance, 'send').mockReturnValue(false);
  vi.spyOn(prepare1v1Mgr.INST, 'requestGameHomePageAndCfg').mockResolvedValue(true);
  vi.spyOn(match, 'look').mockImplementation(() => wait(500).then(() => PeakFinalsState.prepare));
  const enter = vi.spyOn(match, 'toGameplay').mockImplementation(() => {});
  const node = await open(PanelConfigs.MateGame1v1, { team: 1, lineup: row });
  if (sinceFound !== null) {
    meet();
    await run(sinceFound);
  }
  leave(() => tap(node.descendant('_btCancel')!));
  await run(4);
  expect(enter).toHaveBeenCalledOnce();
});
