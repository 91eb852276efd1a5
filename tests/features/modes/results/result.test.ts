import { expect, test, vi } from 'vitest';
import { Label, type Node, RichText } from '#engine';
import type { RunResult } from '#src/battle/run/settlement';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { GameOverCupRankCom } from '#src/features/modes/results/GameOverCupRankCom';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { vq_common } from '#src/platform/vq_common';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { upper } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { panelWorld } from '#tests/kit/panelWorld';

const { commonGotTips, gameOver, mainUiPanel, useAdCard } = PanelConfigs;
const REWARD = 'pve/getPveRewardV1';
const noRewards = { endlessRewardInfoBeans: [], multipleEndlessRewardInfoBeans: [], rewardInfoBeans: [] };

const item = (detailRewardType: EAwardType, rewardNum: number): ServerReward => ({
  rewardType: ERewardTypes.props,
  detailRewardType,
  rewardNum,
});

async function ended({ runs = 9, level = 1, ...changes }: Partial<RunResult> & { runs?: number; level?: number } = {}) {
  const save = { dVer: '2.0.0', roundAllNum: runs };
  const world = await panelWorld({ mode: GAMEMODE.nomal, save, server: { userExpInfo: { userRating: level } } });
  gg.gameMgr.resetGameData();
  const result: RunResult = {
    s: 7,
    b: 2,
    p: 0,
    goal: 10,
    row: [],
    getJb: 14,
    rewardData: [item(EAwardType.GOLD, 300), item(EAwardType.PASSEXP, 5)],
    rightPreGetInfoArr: [],
    roundData: [2, 2, 0],
    endlessRewardInfoBeans: [],
    endlessLayers: 0,
    settlementData: { cupNum: 14, baseTrophy: 12, winningStreak: 2, maxStreak: 3 },
    multipleEndlessRewardInfoBeans: [],
    ...changes,
  };
  // Modules take real time to load, and so do curtains.
  gg.tzUtils.showCommonAni = (_isOpen, done) => done?.();
  for (const next of [commonGotTips, mainUiPanel]) await gg.panelRouter.loadAsync(next);
  const panel = await world.open(gameOver, result);
  return { ...world, panel, result };
}

test('the run is counted when its result shows, and leaving credits its rewards once', async () => {
  const { isOpen, panel, panelOf, run, tap, user } = await ended();
  expect([user.getAllRoundNum(), user.getGameData()]).toEqual([10, null]);
  await run(2);
  expect(panel.descendant('_trophies')!.getComponentInChildren(Label)!.text).toBe('+12');
  const gold = user.JB;
  const next = panel.descendant('_btHide')!;
  tap(next);
  await run(0.3);
  tap(next);
  await run(2);
  expect([isOpen(commonGotTips), user.JB - gold]).toEqual([true, 300]);
  tap(panelOf(commonGotTips).descendant('_btClose') ?? panelOf(commonGotTips));
  await run(3);
  expect([isOpen(gameOver), isOpen(mainUiPanel), gg.gameMgr.getGameMode()]).toEqual([false, true, GAMEMODE.main]);
});

test('rewards appear one by one, and the player is told of achievements after them', async () => {
  const { panel, run } = await ended({ rewardData: [item(EAwardType.GOLD, 300), item(EAwardType.JEWEL, 5)] });
  const completeTaskTip = vi.fn();
  answer({ tasks: { completeTaskTip } });
  const isSeen = (node: Node | null): boolean => !node || (node.opacity * node.scaleX > 0 && isSeen(node.parent));
  const seen = [];
  for (let i = 0; i < 40; i++) {
    await run(0.1);
    const rewards = panel.getComponentsInChildren(RewardItemNew).filter(({ node }) => isSeen(node));
    seen.push(`${rewards.length} ${completeTaskTip.mock.calls.length}`);
  }
  expect([...new Set(seen)]).toEqual(['0 0', '1 0', '2 0', '2 1']);
});

test('newcomers aren’t told of experience for the pass; a run without rewards leads straight to the lobby', async () => {
  const { isOpen, panel, result, run, tap } = await ended({ runs: 3, rewardData: [item(EAwardType.PASSEXP, 5)] });
  expect(result.rewardData).toEqual([]);
  tap(panel.descendant('_btHide')!);
  await run(1);
  expect([isOpen(gameOver), isOpen(mainUiPanel)]).toEqual([false, true]);
});

test('players who have reached the day’s limit aren’t told of experience for the pass', async () => {
  vi.spyOn(LuanDouBookRequest.prototype, 'isExpLimit').mockResolvedValue(true);
  const { result } = await ended({ level: 10 });
  expect(result.rewardData).toEqual([item(EAwardType.GOLD, 300)]);
});

test.each([
  ['an adventure that was lost after seven wins', { s: 7, goal: 10 }, '挑战结束', [7, 10]],
  ['the last short one, counted already', { s: 4, goal: 4, runs: 2 }, '胜利！', [4, 4]],
  ['ten wins', { s: 10, goal: 10 }, '胜利！', [10, 10]],
])(
  '%s: the result shows the right title, and the victories out of those needed',
  async (_what, result, title, trophies) => {
    const { panel, run } = await ended(result);
    await run(2);
    const marks = panel.descendant('_wins')!.children.filter(({ active }) => active);
    const won = marks.filter((mark) => mark.need('on').active && mark.need('on').scale === 1);
    expect([panel.descendant('_title')!.needComponent(Label).text, [won.length, marks.length]]).toEqual([
      title,
      trophies,
    ]);
  },
);

test.each([
  [1, '2局后解锁10胜模式'],
  [3, '下局解锁10胜模式'],
  [4, '下一局解锁宝藏秘境'],
  [5, ''],
])('after %i runs, the result tells what the next ones unlock: “%s”', async (runs, hint) => {
  const { panel } = await ended({ runs: runs - 1 });
  const { text } = panel.descendant('_hint')!.needComponent(RichText);
  expect(text.replace(/<[^>]*>/g, '')).toBe(hint);
});

const endless = { rewardData: [], endlessRewardInfoBeans: [item(EAwardType.GOLD, 40)], endlessLayers: 3 };

test('a player who closes the offer of an ad-free card can go on', async () => {
  const { isOpen, panel, panelOf, run, tap, user } = await ended(endless);
  vq_common.platform._init();
  user.addPropNum(EAwardType.ADFREE, 1);
  await gg.panelRouter.loadAsync(useAdCard);
  tap(panel.descendant('_btBox')!);
  await run(0.6);
  tap(panelOf(useAdCard).descendant('_btClose')!);
  await run(0.6);
  tap(panel.descendant('_btHide')!);
  await run(1);
  expect([isOpen(useAdCard), isOpen(commonGotTips)]).toEqual([false, true]);
});

test('the player can’t leave while a video’s reward is on its way, and gets it once', async () => {
  const { isOpen, panel, run, server, tap, user } = await ended(endless);
  vq_common.platform._init();
  server.answer(REWARD, { ...noRewards, endlessRewardInfoBeans: [item(EAwardType.GOLD, 40)] });
  server.spoil(REWARD, 'delay');
  const gold = user.JB;
  tap(panel.descendant('_btBox')!);
  await run(0.3);
  tap(panel.descendant('_btHide')!);
  tap(panel.descendant('_btBox')!);
  await run(0.3);
  expect(isOpen(commonGotTips)).toBe(false);
  await run(15);
  const claims = new Set(server.to(REWARD).map(({ body }) => body.requestId));
  expect([claims.size, user.JB - gold]).toEqual([1, 40]);
});

test('a player who goes on before the server has answered still gets the box', async () => {
  const { isOpen, panel, panelOf, run, server, tap, user } = await ended(endless);
  vq_common.platform._init();
  server.answer(REWARD, { ...noRewards, endlessRewardInfoBeans: [item(EAwardType.GOLD, 40)] });
  server.spoil(REWARD, 'lose', 'lose', 'lose');
  const gold = user.JB;
  tap(panel.descendant('_btBox')!);
  await run(4);
  tap(panel.descendant('_btHide')!);
  await run(2);
  tap(panelOf(commonGotTips).descendant('_btClose') ?? panelOf(commonGotTips));
  await run(3);
  expect([isOpen(mainUiPanel), user.JB - gold]).toEqual([true, 40]);
  await run(30);
  expect(user.JB - gold).toBe(80);
});

test('the multiplied part of an endless reward is there at once', async () => {
  const multiplied = { multipleEndlessRewardInfoBeans: [item(EAwardType.GOLD, 80)] };
  const rewardData = [item(EAwardType.PASSEXP, 5)];
  const { panel, run, server, tap, user } = await ended({ ...endless, ...multiplied, rewardData });
  server.spoil('meleeBook/homepageV1', 'lose', 'lose');
  const gold = user.JB;
  tap(panel.descendant('_btHide')!);
  await run(1);
  expect(user.JB - gold).toBe(120);
});

test('a multiplied run doesn’t add to the diamonds of a box that has none', async () => {
  const { panel } = await ended({ ...endless, multipleRewardTimes: 3 });
  expect(panel.descendant('_boxGold')!.needComponent(Label).text).toMatch(/金币×\d+\+\d+ +钻石×0$/);
});

test('the ranking strip begins at the player’s last place, not at that of somebody else on this device', async () => {
  const { panel, server } = await ended();
  const rank = { ranking: 2, score: 50, avatar: '', headBox: 0 };
  server.answer('cup/getCupNumRankV1', { userRankInfo: rank, cupRankInfo: [] });
  vi.spyOn(vq_common.mpsdk, 'openid', 'get').mockReturnValue('anna');
  const strip = panel.getComponentInChildren(GameOverCupRankCom)!;
  strip.node.active = true;
  const starts = [];
  for (const player of [undefined, 'anna', 'ben']) {
    gg.storage.setItem('MY_OLD_CUP_RANK_DATA', JSON.stringify({ ...rank, ranking: 499, player }));
    await strip.init(true);
    starts.push(strip.$('_ownPlace')!.getComponentInChildren(Label)!.text);
  }
  expect(starts).toEqual(['第500名', '第500名', expect.not.stringMatching('500')]);
});

test('the ranking strip compares no places of different boards', async () => {
  const { panel, server } = await ended();
  vi.spyOn(gg.gameMgr, 'getPveRankSegment').mockImplementation((trophies) => (trophies < 100 ? 1 : 2));
  const phase = vi.spyOn(upper.meleeRank, 'loopPhase', 'get');
  const strip = panel.getComponentInChildren(GameOverCupRankCom)!;
  strip.node.active = true;
  const begins = async (loopPhase: number, place: number, score: number): Promise<number> => {
    phase.mockReturnValue(loopPhase);
    const userRankInfo = { ranking: place - 1, score, avatar: '', headBox: 0 };
    server.answer('cup/getCupNumRankV1', { userRankInfo, cupRankInfo: [] });
    await strip.init(true);
    return Number(strip.$('_ownPlace')!.getComponentInChildren(Label)!.text.match(/\d+/)![0]);
  };
  await begins(3, 9, 95);
  // The newcomers' contest goes on at 100 trophies, where another part of the trophy road begins.
  expect(await begins(3, 4, 105)).toBe(9);
  // After it, the player meets other people.
  expect(await begins(4, 21, 115)).toBeGreaterThan(21);
});
