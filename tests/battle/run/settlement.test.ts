import { expect, test, vi } from 'vitest';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { RoundResult } from '#src/enums/RoundResult';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { TzUtils } from '#src/framework/TzUtils';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { runWorld } from './fixture';

const { won, lost } = RoundResult;
const REWARD = 'pve/getPveRewardV1';
const TROPHIES = 'cup/settlementV1';
const gold = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 50 };
const reward = { endlessRewardInfoBeans: [], multipleEndlessRewardInfoBeans: [], rewardInfoBeans: [gold] };

/** A run after ten wins, which the test can end. */
async function ending({ runs = 5, wins = 10, hasPanel = true } = {}) {
  const world = await runWorld({ save: { roundAllNum: runs } });
  const { hub, server, user } = world;
  const screen = { blocked: false, told: false, covered: false, inLobby: false };
  Object.assign(gg.tzUtils, {
    showBlock: async () => void (screen.blocked = true),
    hideBlock: () => void (screen.blocked = false),
    async blockForAnswer(ask) {
      Object.assign(screen, { blocked: true, told: true });
      const answer = await ask();
      Object.assign(screen, { blocked: false, told: false });
      return answer;
    },
    showCommonAni(reveal, done) {
      screen.covered = !reveal;
      done?.();
    },
  } satisfies Partial<TzUtils>);
  const view = ViewMgr.Inst;
  vi.spyOn(view, 'backMain').mockImplementation((done) => {
    screen.inLobby = true;
    done?.();
  });
  const results: unknown[] = [];
  vi.spyOn(view, 'showGameOver').mockImplementation((shown, result) => {
    results.push({ ...result, isBlocked: screen.blocked });
    shown?.(hasPanel ? undefined : new Error('no panel'));
  });
  const offers: { fn(): void; fnNo(): void }[] = [];
  vi.spyOn(view, 'showResViewWindow').mockImplementation((_panel, _shown, data) => void offers.push(data as never));
  server.answer(REWARD, reward);
  server.answer(TROPHIES, { cupNum: 30 });
  hub.resetGameData();
  hub.roundData = [lost, ...Array(wins).fill(won)];
  const done = vi.fn();
  const sent = () => ['addTenWinsNumV1', REWARD, TROPHIES].map((path) => server.to(path as typeof REWARD).length);
  return { ...world, screen, results, offers, done, sent, gold: () => user.JB };
}

const free = { blocked: false, told: false, covered: false, inLobby: false };

test('the end of a run: reports, reward, trophies, result; a player who waits for them is told so', async () => {
  const { hub, pass, user, done, screen, results, sent } = await ending();
  hub.nomalGameShowOver(done);
  expect([screen.blocked, screen.told]).toEqual([true, true]);
  await pass(200);
  const result = { s: 10, b: 1, getJb: 30, rewardData: [gold], settlementData: { cupNum: 30 } };
  expect(results).toMatchObject([{ ...result, isBlocked: true }]);
  expect([done.mock.calls.length, user.getCup(), sent(), screen]).toEqual([1, 30, [1, 1, 1], free]);
});

test.each([
  ['the very first run leads to the lobby', { runs: 0, wins: 4 }],
  ['a result that can’t be shown costs no reward', { hasPanel: false }],
])('%s', async (_what, how) => {
  const { hub, pass, user, screen, gold } = await ending(how);
  const before = gold();
  hub.nomalGameShowOver();
  await pass(200);
  expect(screen).toEqual({ ...free, inLobby: true });
  expect([gold() - before, user.getCup(), user.getGameData()]).toEqual([50, 30, null]);
});

test.each([
  ['the reward never comes', 0, REWARD],
  ['the trophies never come', 5, TROPHIES],
] as const)('%s: the run is kept, and trying again goes on where it stopped', async (_what, runs, path) => {
  const { hub, server, pass, user, offers, screen, sent } = await ending({ runs });
  server.spoil(path, 'refuse', 'refuse');
  hub.nomalGameShowOver();
  await pass(4000);
  expect([screen, offers.length, user.getCup()]).toEqual([free, 1, 0]);
  expect(user.getGameData()).not.toBeNull();
  offers[0]!.fn();
  await pass(200);
  expect([sent(), user.getCup(), screen.blocked]).toEqual([[1, 1, 1], 30, false]);
});

test('refused trophies keep the run, a refused reward ends it', async () => {
  const first = await ending();
  first.server.answer(TROPHIES, { error: 3 });
  first.hub.nomalGameShowOver();
  await first.pass(200);
  first.offers[0]!.fnNo();
  expect([first.toasts, first.screen]).toEqual([['结算杯数失败:3'], { ...free, inLobby: true }]);
  expect(first.user.getGameData()).not.toBeNull();

  const second = await ending();
  second.server.answer(REWARD, { error: 3 });
  second.hub.nomalGameShowOver();
  await second.pass(200);
  expect([second.toasts, second.screen]).toEqual([['结算奖励失败:3'], { ...free, inLobby: true }]);
  expect(second.user.getGameData()).toBeNull();
});

test('a server that is too busy for the reward is asked again', async () => {
  const { hub, server, pass, offers, results, user } = await ending();
  server.answer(REWARD, { error: ResCode.BUSY });
  hub.nomalGameShowOver();
  await pass(200);
  expect(offers).toHaveLength(1);
  expect(user.getGameData()).not.toBeNull();

  server.answer(REWARD, reward);
  offers[0]!.fn();
  await pass(200);
  expect(results).toHaveLength(1);
});

test('the lobby settles a run that an earlier page has left behind', async () => {
  const { hub, pass, results, user } = await ending();
  user.saveGameData(false, true);
  hub.leaveBattle();
  hub.roundData = [];
  hub.nomalGameShowOver();
  await pass(200);
  expect(results).toMatchObject([{ s: 10, b: 1 }]);
});

test('a run that waits for its end keeps its victories when the player lacks the stamina for another mode', async () => {
  const { hub, pass, results, server, user } = await ending();
  server.spoil('cup/roundSettlementV1', 'drop', 'drop', 'drop');
  hub.reportRound(won);
  user.saveGameData(false, true);
  await pass(30_000);
  hub.leaveBattle();
  user.changeCurrency(-user.TL, Ecurrency.TL);
  hub.setGameMode(GAMEMODE.tower);
  ViewMgr.Inst.goGame();
  await pass(200);
  hub.setGameMode(GAMEMODE.nomal);
  hub.nomalGameShowOver();
  await pass(200);
  expect(results).toMatchObject([{ s: 10, b: 1 }]);
  expect(server.to('cup/roundSettlementV1')).toHaveLength(1);
});

test.each([
  [{ error: 0, cupNum: -8 }, [1, 0], null, -8],
  [{ error: 3 }, [0, 1], {}, 0],
])('giving up: %o', async (reply, called, kept, trophies) => {
  const { hub, server, pass, user } = await ending();
  user.saveGameData(false, true);
  server.answer(TROPHIES, reply);
  const calls = [vi.fn(), vi.fn()] as const;
  hub.nomalGameAbandon(...calls);
  await pass(200);
  expect(calls.map(({ mock }) => mock.calls.length)).toEqual(called);
  expect([user.getGameData() && {}, user.getCup()]).toEqual([kept, trophies]);
});

test.each(['in the run', 'after the page was closed'])(
  'giving up %s: victories that the server hasn’t heard of still count',
  async (where) => {
    const { hub, server, pass, user } = await ending();
    server.spoil('cup/roundSettlementV1', 'drop', 'drop', 'drop');
    hub.reportRound(won);
    user.saveGameData(false, true);
    await pass(30_000);
    if (where !== 'in the run') {
      hub.leaveBattle();
      hub.unreportedRounds = [];
    }
    hub.nomalGameAbandon();
    await pass(200);
    const heard = server.requests
      .filter(({ path }) => /ettlementV1$/.test(path))
      .map(({ path }) => path.split('/').at(-1));
    expect(heard).toEqual(['roundSettlementV1', 'settlementV1']);
  },
);

test('the reports of a run tell nothing of the one that was given up before', async () => {
  const { hub, pass, user } = await ending();
  hub.setMeleeRoundCheckout(true, 'is_early_checkout');
  hub.setTDData({ num_refreshes: 3 }, 'battle_prep_stats_info');
  hub.nomalGameAbandon();
  await pass(200);
  const reports = vi.spyOn(vq_common.mpsdk, 'tdReport');
  user.reportRound();
  hub.clearAllGameData();
  expect(reports.mock.calls).toMatchObject([
    ['melee_round_checkout', { battle_prep_stats_info: undefined }],
    ['melee_session_checkout', { is_early_checkout: false }],
  ]);
});

test('a run that the server has ended is over in the game, too, even if the answer was lost', async () => {
  const { hub, server, pass, user } = await ending();
  user.saveGameData(false, true);
  server.spoil(TROPHIES, 'lose');
  const done = vi.fn();
  hub.nomalGameAbandon(done);
  await pass(10_000);
  expect([done.mock.calls.length, user.getGameData(), user.getCup()]).toEqual([1, null, 30]);
});

test('a player who ends a run while the server is away isn’t kept waiting until it is back', async () => {
  const { hub, offers, pass, screen, server, toasts, user } = await ending();
  user.saveGameData(false, true);
  const gate = vi.spyOn(hub, 'checkIsLoginOut').mockImplementation((_proceed, later) => later?.());
  const failed = vi.fn();
  hub.nomalGameAbandon(undefined, failed);
  await pass(10_000);
  expect([failed.mock.calls.length, user.getGameData() !== null]).toEqual([1, true]);
  // Nobody knows whether the run is over, so it isn't told as refused.
  expect(toasts.filter((text) => text.includes('放弃失败'))).toEqual([]);

  hub.reportRound(won);
  hub.nomalGameShowOver();
  await pass(10_000);
  expect([offers.length, screen.blocked]).toEqual([1, false]);
  // The server is told of the player's rounds as soon as it is back.
  gate.mockRestore();
  server.answer('cup/roundSettlementV1', {});
  gg.eventManager.emit('ServerIsBack');
  await pass(200);
  expect(hub.unreportedRounds).toEqual([]);
});
