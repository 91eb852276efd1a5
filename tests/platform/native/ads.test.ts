import { expect, test } from 'vitest';
import { vq_common } from '#src/platform/vq_common';
import { nativeWorld, request } from './fixture';

const words = ['start', 'reward', 'end', 'skip', 'close', 'error'] as const;

function watch(more: object = {}) {
  const { heard, callbacks } = request(...words);
  vq_common.platform.showRewardedVideoAd({ code: 'unit', serial: 2, ...callbacks, ...more });
  return heard;
}

test.each([
  [['start', 'reward', 'end', 'close'], undefined],
  [['start', 'skip', 'close'], undefined],
  [['error'], undefined],
  // an app that says everything, and twice
  [
    ['start', 'start', 'reward', 'skip', 'error', 'reward', 'close', 'close'],
    ['start', 'reward', 'close'],
  ],
])('a caller hears once what the app reports of a video: %s', async (said, told = said) => {
  for (const os of ['android', 'ios'] as const) {
    const { answer, pass } = await nativeWorld(os);
    const heard = watch();
    for (const cmd of said) await answer('showrewardvideoback', { cmd });
    await pass(100);
    expect(heard.flat().filter((word) => word)).toEqual(told);
  }
});

test('a second video doesn’t take the first one’s reward', async () => {
  const { answer, pass } = await nativeWorld('android');
  const first = watch();
  const second = watch();
  for (const cmd of ['start', 'reward', 'close']) await answer('showrewardvideoback', { cmd });
  await pass(100);
  expect([first, second]).toEqual([['start', 'reward', 'close'], ['error']]);
  const third = watch();
  await answer('showrewardvideoback', { cmd: 'reward' });
  await pass(100);
  expect(third).toEqual(['reward']);
});

test('a video that the app never reports on fails, and the next one can be shown', async () => {
  const { pass, sent } = await nativeWorld('android');
  const silent = watch();
  await pass(60_000);
  expect(silent).toEqual(['error']);
  watch();
  expect(sent('showrewardvideo')).toHaveLength(2);
});

test.each([
  [{}, { adChannel: 'taptap' }, { code: 'default', channel: 'xbo' }],
  [{ code: 'u1', serial: 0 }, { adChannel: 'taptap' }, { code: 'default', channel: 'xbo' }],
  [{ code: 'u1', channel: 'gdt', serial: 3 }, { adChannel: 'taptap' }, { code: 'u1', channel: 'gdt', serial: 3 }],
  [{ code: 'u1', channel: 'gdt' }, { adChannel: 'app_233' }, { code: 'default', channel: 'app_233' }],
  [{ layout: { topRate: 1 } }, {}, { code: 'default', channel: 'xbo', layout: { topRate: 1 } }],
])('a banner %o with the record %o', async (banner, platform, told) => {
  const { sent } = await nativeWorld('android', { platform });
  vq_common.platform.showBannerAd(banner as object);
  expect(sent('showbannerad')).toEqual([told]);
});

test('other kinds of ads report to their callers, too', async () => {
  const { answer, sent } = await nativeWorld('ios');
  const { platform } = vq_common;
  const told = async (name: string, run: (callbacks: object) => void, ...cmds: string[]) => {
    const { heard, callbacks } = request(...words, 'loadsuccess', 'loadfail', 'repeatload');
    run(callbacks);
    for (const cmd of cmds) await answer(name, { cmd, adinfo: 'ad', error: 'why', loadinfo: 'more' });
    return heard;
  };
  const interstitial = (callbacks: object) => platform.showInterstitialAd(callbacks);
  expect(await told('showinterstitialback_default', interstitial, 'start', 'end', 'close')).toEqual([
    ['start', 'ad'],
    ['end', 'ad'],
    ['close', 'ad'],
  ]);
  const video = (callbacks: object) => platform.loadRewardVideoAd({ ...callbacks, customgroup: 'g' });
  expect(await told('loadrewardvideoback', video, 'repeat', 'repeat', 'success')).toEqual([
    ['repeatload', 'more'],
    ['repeatload', 'more'],
    ['loadsuccess', 'ad'],
  ]);
  expect(sent('loadrewardvideoad')).toEqual([{ code: 'default', channel: 'xbo', idgroup: 'g' }]);
  const express = (callbacks: object) => platform.loadExpressAd(callbacks);
  expect(await told('loadexpressback_default', express, 'success')).toEqual(['loadsuccess']);
  const full = (callbacks: object) => platform.showFullScreenVideo(callbacks);
  expect(await told('showfullscreenvideoback_default', full, 'error')).toEqual([['error', 'why']]);
  platform.hideBannerAd();
  expect(sent('closebannerad')).toEqual([{ code: 'default', channel: 'xbo' }]);
});
