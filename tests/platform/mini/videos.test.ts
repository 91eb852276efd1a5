import { expect, test, vi } from 'vitest';
import { director } from '#engine';
import { vq_common_def_report as reports } from '#src/platform/names/vq_common_def_report';
import { vq_common } from '#src/platform/vq_common';
import { request } from '../native/fixture';
import { miniWorld, names } from './fixture';

function watch(code = 'unit') {
  const { heard, callbacks } = request('start', 'reward', 'end', 'skip', 'close', 'error');
  vq_common.platform.playRewardedVideo({ code, serial: 2, ...callbacks });
  return heard;
}

test.each(names)('%s: a second video doesn’t take the first one’s reward', async (name) => {
  const { fake, pass } = await miniWorld(name);
  vq_common.platform.loadRewardVideoAd({ code: 'unit' });
  await pass(100);
  const first = watch();
  const others = [watch(), watch('another unit')];
  await pass(100);
  fake.say('videoClosed', { isEnded: true });
  expect(first.slice(-3)).toEqual(['reward', 'end', 'close']);
  expect(others).toEqual([['error'], ['error']]);
  await pass(100);
  const next = watch();
  await pass(100);
  fake.say('videoClosed', { isEnded: false });
  expect(next.slice(-2)).toEqual(['skip', 'close']);
});

test.each(names)('%s: a video that the player leaves open for long is still rewarded', async (name) => {
  const { fake, pass } = await miniWorld(name);
  vq_common.platform.loadRewardVideoAd({ code: 'unit' });
  await pass(100);
  // quick games don’t tell the beginning
  const begun = name === 'huawei' ? [] : ['start'];
  const heard = watch();
  await pass(300_000);
  fake.say('videoClosed');
  fake.say('videoClosed', { isEnded: true });
  expect(heard).toEqual([...begun, 'skip', 'close']);
  await pass(100);
  const old = watch();
  await pass(300_000);
  fake.say('videoClosed', null);
  expect(old).toEqual([...begun, 'reward', 'end', 'close']);
});

test.each(['wx', 'tt', 'qq'] as const)('%s writes at which step a video was refused', async (name) => {
  const { console, fake, pass } = await miniWorld(name);
  fake.mood = 'refuses';
  watch();
  await pass(300);
  const steps = console.filter((line) => line.includes('showError')).map((line) => line.split(' ')[0]);
  expect(steps).toEqual([1, 3].map((step) => `vq_platform_${name}(RewardAD)::show->showError${step}：`));
});

test('a game that was paused before the video stays paused', async () => {
  const { fake, pass } = await miniWorld('wx');
  for (const isPaused of [true, false]) {
    director.paused = isPaused;
    watch();
    await pass(100);
    director.paused = true;
    fake.say('videoClosed', { isEnded: true });
    expect(director.paused).toBe(isPaused);
  }
});

test('the tenth video of the day is reported once', async () => {
  const { fake, pass, reports: sent } = await miniWorld('wx');
  vq_common.mpsdk.loginInfo = { account: { openid: 'me' } as never, userinfo: null };
  for (let i = 0; i < 12; i++) {
    watch();
    await pass(100);
    fake.say('videoClosed', { isEnded: true });
  }
  expect(sent.mock.calls.filter(([id]) => id === reports.EVENT_VIDEO_END_DAY10)).toHaveLength(1);
});

test('Huawei: a load that fails at once doesn’t end all videos', async () => {
  const { fake, pass } = await miniWorld('huawei');
  const create = fake.runtime.createRewardedVideoAd!;
  const load = vi.fn(() => {
    throw new Error('no network');
  });
  fake.runtime.createRewardedVideoAd = (options) => {
    const video = create(options);
    const { load: later } = video;
    return Object.assign(video, { load: () => (load.mock.calls.length ? later() : load()) });
  };
  vq_common.platform.loadRewardVideoAd({ code: 'unit' });
  await pass(100);
  expect(watch()).toEqual(['error']);
  await pass(100);
  watch();
  await pass(100);
  expect(fake.questions('video')).toHaveLength(1);
});

test('a banner keeps its place above the edge, and one that was hidden early doesn’t start', async () => {
  const { fake, pass } = await miniWorld('wx');
  const { platform } = vq_common;
  const { heard, callbacks } = request('start', 'error', 'loadfail');
  platform.showBannerAd({ code: 'unit', ...callbacks });
  platform.hideBannerAd();
  await pass(100);
  expect([heard, platform.isBannerAdShowing()]).toEqual([[], false]);
  platform.showBannerAd({ code: 'unit', ...callbacks });
  const tops = [0, 1, 2, 3].map((mode) => {
    platform.retopBannerAd('unit', mode);
    return fake.banner.style.top;
  });
  expect(tops).toEqual([590, 640, 690, 590]);
  platform.reOffXBannerAd('unit');
  expect(fake.banner.style.left).toBe((750 - 350) / 2);
  await pass(100);
  fake.say('bannerError');
  platform.showBannerAd({ code: 'unit', ...callbacks });
  expect(heard).toEqual(['start', 'loadfail', 'error']);
  platform.refreshBannerAd();
  platform.showBannerAd({ code: 'unit', ...callbacks });
  await pass(100);
  expect(heard.at(-1)).toBe('start');
});
