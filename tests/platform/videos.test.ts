import { expect, test, vi } from 'vitest';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { gg } from '#src/framework/gg';
import { nextInLoop } from '#src/platform/adapters/exportLoop';
import type { vq_common_ad_rewardinfo } from '#src/platform/adapters/requests';
import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from './fixture';

/** A request that keeps the order of its answers, and what was counted for it. */
function ask(world: Parameters<typeof platformWorld>[0] = {}) {
  const counts = { server: 0, day: 0, task: 0 };
  const { userMgr, ...upper } = world.upper ?? {};
  const game = platformWorld({
    ...world,
    upper: {
      userMgr: {
        addVideoCount_ForGuanYingHaoLi: () => void counts.server++,
        addVideoCountPerDay: () => void counts.day++,
        ...userMgr,
      },
      counters: { hear: (deed) => void (counts.task += Number(deed === 'videoWatched')) },
      ...upper,
    },
  });
  vq_common.platform._init();
  const answers: string[] = [];
  const request: vq_common_ad_rewardinfo = { serial: eVideoPoint.pveReward, code: 'unit' };
  for (const name of ['start', 'reward', 'close', 'error', 'skip'] as const)
    request[name] = () => void answers.push(name);
  vq_common.platform.showRewardedVideoAd(request);
  return { ...game, answers, counts, request };
}

test('in the browser a video rewards after a moment and counts once', async () => {
  const { answers, counts, request, pass } = ask();
  expect(answers).toEqual([]);
  await pass(100);
  expect([answers, counts]).toEqual([['start', 'reward', 'close'], { server: 1, day: 0, task: 1 }]);
  vq_common.platform.showRewardedVideoAd(request);
  await pass(100);
  expect(counts).toEqual({ server: 2, day: 0, task: 2 });
});

test('callbacks that fail leave no touch block behind, and their video still counts', async () => {
  const { game, request, pass, counts } = ask();
  await pass(100);
  const [showBlock, hideBlock] = [vi.fn(async () => {}), vi.fn()];
  Object.assign(gg.tzUtils, { isHaveBlock: () => true, showBlock, hideBlock });
  const broken = () => {
    throw new Error('the panel is gone');
  };
  vq_common.platform.showRewardedVideoAd({ ...request, start: broken, reward: broken });
  await pass(100);
  expect(game.errors.splice(0)).toHaveLength(2);
  expect(hideBlock.mock.invocationCallOrder[0]).toBeGreaterThan(showBlock.mock.invocationCallOrder[0]!);
  expect(counts).toMatchObject({ server: 2, task: 2 });
});

test('a screen that the reward blocks, since a fight begins, stays blocked when the video closes', async () => {
  const { request, pass } = ask();
  await pass(100);
  let isBlocked = false;
  const showBlock = async () => void (isBlocked = true);
  Object.assign(gg.tzUtils, { isHaveBlock: () => true, showBlock, hideBlock: () => void (isBlocked = false) });
  const seen: boolean[] = [];
  const start = () => void seen.push(isBlocked);
  vq_common.platform.showRewardedVideoAd({ ...request, start, reward: showBlock });
  seen.push(isBlocked);
  await pass(100);
  expect([...seen, isBlocked]).toEqual([true, false, true]);
});

test('on WeChat a share may make up for a failed video, at some ad points and ten times a day', () => {
  let made = 0;
  const { answers, counts, request } = ask({
    host: { runtime: 'wxgame', wx: { getSystemInfo() {} }, os: 'ios' },
    upper: { userMgr: { getNoVideoShareTime: () => made, addNoViewShareTime: () => void made++ } },
  });
  const { platform } = vq_common;
  platform.playRewardedVideo = (video) => video.error?.();
  platform.shareAppMessage = ({ success }) => success?.();
  const fail = (serial: number) => platform.showRewardedVideoAd({ ...request, serial });
  for (const serial of [eVideoPoint.pveReward, eVideoPoint.getSunshineLd, eVideoPoint.GetTL]) fail(serial);
  expect(answers).toEqual(['error', 'error', 'error', 'reward']);
  for (let i = 0; i < 10; i++) fail(eVideoPoint.GetTL);
  expect(counts.server).toBe(10);
});

test('with the lifetime card the reward comes at once, and the video counts once', () => {
  const { answers, counts, toasts } = ask({ upper: { userMgr: { isPayLifeCard: () => true } } });
  expect([answers, counts]).toEqual([['reward'], { server: 1, day: 0, task: 1 }]);
  expect(toasts).toEqual(['终生卡已帮你免去广告']);
});

test('a debug build gives the reward without a video', () => {
  const { answers, counts } = ask({ platform: { debug: true } });
  expect([answers, counts]).toEqual([['reward'], { server: 0, day: 0, task: 0 }]);
});

test.each([
  ['fn', ['reward'], 1],
  ['fnNo', ['start', 'reward', 'close'], 0],
  ['fnClose', ['close'], 0],
] as const)('an ad-free card is offered; the player chooses %s', async (choice, expected, byCard) => {
  const showResViewWindow = vi.fn();
  const { answers, counts, pass } = ask({
    upper: { userMgr: { getPropNum: () => 2 }, navigation: { showResViewWindow } },
  });
  gg.eventManager.on('UseADCard', () => {});
  showResViewWindow.mock.lastCall![2][choice]();
  await pass(100);
  expect([answers, counts.day]).toEqual([expected, byCard]);
});

test('the caller goes on when the ad-free card can’t be offered', () => {
  const showResViewWindow = vi.fn((_panel, shown) => shown(new Error('no panel')));
  const { answers } = ask({ upper: { userMgr: { getPropNum: () => 2 }, navigation: { showResViewWindow } } });
  expect(answers).toEqual(['close']);
});

test.each([
  ['102|201', '', 'share', '101|201'],
  ['102|201', '101|201', 'share', '100|201'],
  ['102|201', '100|201', 'video', '100|200'],
  ['102|201', '100|200', 'share', '101|201'],
  ['108|203', '105|203', 'share', '104|203'],
  ['105|203', '105', 'share', '104|203'],
  ['110', '110', 'share', '109'],
  ['111', '111', 'share', '110'],
  ['301|201', '', 'promotion', '300|201'],
])('the next kind in the loop %s after "%s"', (loop, stored, kind, progress) => {
  expect(nextInLoop(loop, stored)).toEqual({ kind, progress });
});
