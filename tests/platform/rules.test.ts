import { expect, test, vi } from 'vitest';
import type { vq_common_ad_rewardinfo, vq_common_modalinfo } from '#src/platform/adapters/requests';
import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from './fixture';
import { miniWorld } from './mini/fixture';
import { request } from './native/fixture';

const HOURS = 60 * 60 * 1000;
const units = ['a', 'b', 'c'].map((code) => ({ code, channel: `channel ${code}` }));
const operations = { rewardads: JSON.stringify(units), sharepoint: '{"default":[{"point":[102,201]}]}' };

/** A WeChat whose videos and shares a test answers by hand. */
async function wxWorld(more: Record<string, string> = {}) {
  const game = await miniWorld('wx', { operations: { ...operations, ...more } });
  const { platform } = vq_common;
  const videos = vi.spyOn(platform, 'playRewardedVideo').mockImplementation(() => {});
  const shares = vi.spyOn(platform, 'shareAppMessage').mockImplementation(() => {});
  const modals: vq_common_modalinfo[] = [];
  platform.showModal = (info) => void modals.push(info!);
  const video = () => videos.mock.lastCall![0] as vq_common_ad_rewardinfo;
  return { ...game, videos, shares, modals, video };
}

test('a video that fails is replaced by the next ad unit, and by nothing else', async () => {
  const { videos, shares, video } = await wxWorld();
  const { rule_rewardad: rule } = vq_common;
  const { heard, callbacks } = request('reward', 'error');
  rule.addFilter('channel b');
  rule.show({ serial: 1, ...callbacks });
  video().error?.();
  expect(videos.mock.calls.map(([{ code }]) => code)).toEqual(['a', 'c']);
  video().error?.();
  // the gate offers a share at this ad point, but the caller itself makes up for the failed video
  expect([heard, shares.mock.calls.length]).toEqual([['error'], 0]);
  rule.show({ code: 'b', channel: 'channel b', ...callbacks });
  expect([heard, videos.mock.calls.length]).toEqual([['error', 'error'], 2]);
});

test('the ad units are loaded ahead once the configuration has arrived, each of them once', async () => {
  platformWorld({ host: { runtime: 'wxgame', wx: { getSystemInfo() {} } } });
  const load = vi.spyOn(vq_common.platform, 'loadRewardVideoAd');
  load.mockImplementation(({ code, loadfail }) => (code === 'a' ? loadfail?.() : undefined));
  const codes = () => load.mock.calls.map(([{ code }]) => code);
  vq_common.rule_rewardad.preload();
  expect(codes()).toEqual([]);
  vq_common.config._setUMSConfig(operations);
  expect(codes()).toEqual(['a', 'b']);
  vq_common.config._setUMSConfig(operations);
  vq_common.rule_rewardad.preload();
  vq_common.rule_rewardad.preload();
  expect(codes()).toEqual(['a', 'b', 'c']);
});

test('banners are renewed after a set number of them', async () => {
  const { pass } = await miniWorld('wx', { operations: { bannerrefreshcnt: '2', expressads: JSON.stringify(units) } });
  await pass(100);
  const refresh = vi.spyOn(vq_common.platform, 'refreshBannerAd');
  const show = vi.spyOn(vq_common.platform, 'showExpressAd').mockImplementation(({ error }) => error?.());
  const { heard, callbacks } = request('error');
  const { rule_banner: rule } = vq_common;
  const refreshed = [0, 1, 2].map((count) => {
    if (count) rule.show({ layout: { topRate: 1 }, ...callbacks });
    rule.closeAll();
    return refresh.mock.calls.length;
  });
  expect([refreshed, heard]).toEqual([
    [1, 1, 2],
    ['error', 'error'],
  ]);
  expect(show.mock.calls.map(([{ code }]) => code)).toEqual(['a', 'b', 'c', 'a', 'b', 'c']);
});

test('rewards ask for two shares, then a video, and begin again; the device remembers the place', async () => {
  const { shares, videos, video } = await wxWorld();
  const { rule_shareorvideo: rule } = vq_common;
  const { heard, callbacks } = request('success', 'fail');
  const kinds = () => [shares.mock.calls.length, videos.mock.calls.length];
  for (const expected of [
    [1, 0],
    [2, 0],
    [2, 1],
    [3, 1],
  ]) {
    // the login brings the player's own game id and server; the next start begins without them
    vq_common.config.gameid = 'primary';
    vq_common.platform.setServerId(305);
    rule.normalGet({ sharekey: 'gift', successargs: [5], ...callbacks });
    expect(kinds()).toEqual(expected);
    if (expected[1] === 1 && expected[0] === 2) video().reward?.();
    else shares.mock.lastCall![0].success?.();
    vq_common.config.gameid = '7';
    vq_common.platform.setServerId(0);
    rule._init();
  }
  expect(heard).toEqual(Array(4).fill(['success', 5]));
});

test.each([
  ['0', 0, '分享失败,请重新尝试'],
  ['0', 1, '又失败'],
  ['1', 2, '分享失败,请重新尝试'],
])('a failed share is offered again (counting %s, kind %d)', async (advance, kind, content) => {
  const { shares, modals } = await wxWorld({
    sharepoint_advancetype: advance,
    sharefail_secondui: '又失败:1',
    forceshare_closetime: '0_24',
  });
  const { rule_shareorvideo: rule } = vq_common;
  const { heard, callbacks } = request('success', 'fail');
  rule.shareFailType = kind;
  rule.shareGet(callbacks);
  shares.mock.lastCall![0].fail?.();
  expect(modals.at(-1)).toMatchObject({ content, confirmText: '去分享', showCancel: true });
  modals.at(-1)!.confirmCallback?.();
  shares.mock.lastCall![0].fail?.();
  modals.at(-1)!.cancelCallback?.();
  expect([heard, shares.mock.calls.length]).toEqual([['fail'], 2]);
  rule.shareGet({});
  shares.mock.lastCall![0].fail?.();
  expect(modals).toHaveLength(2);
});

test('a video that can’t be shown becomes a share, and the reward comes once', async () => {
  const { shares, video, modals } = await wxWorld({ videoclose_tipstype: '1', rewardads: '' });
  const { heard, callbacks } = request('success', 'fail');
  vq_common.config.setDefaultRewardVideoIdList(units.slice(0, 1));
  vq_common.rule_shareorvideo.videoGet(callbacks);
  const failed = video();
  failed.skip?.();
  expect(modals[0]).toMatchObject({ confirmText: '继续观看' });
  modals[0]!.confirmCallback?.();
  video().error?.();
  expect(shares).toHaveBeenCalledOnce();
  shares.mock.lastCall![0].success?.();
  expect(heard).toEqual(['success']);
});

test('after two hours shares are counted from zero again', async () => {
  const { clock, shares } = await wxWorld({ sharepoint: '{"default":[{"point":[199]}]}' });
  const { rule_shareorvideo: rule } = vq_common;
  rule.canShare();
  for (let i = 0; i < 1000; i++) rule.addCycCnt('default', true);
  expect(rule.canShare()).toBe(false);
  clock.advance(2 * HOURS);
  expect(rule.canShare('another')).toBe(true);
  clock.advance(1);
  expect([rule.canShare(), shares.mock.calls]).toEqual([true, []]);
});

test('in the browser a video takes the place of a share, and a dialog that can’t be shown ends in a failure', async () => {
  const { pass } = platformWorld();
  vq_common.init('7', '7');
  const { heard, callbacks } = request('success', 'fail');
  vq_common.rule_shareorvideo.shareGet({ serial: 1, ...callbacks });
  await pass(200);
  vq_common.rule_shareorvideo.normalGet({ serial: 1, ...callbacks });
  await pass(200);
  expect(heard).toEqual(['success', 'success']);
  vq_common.platform.playRewardedVideo = ({ skip }) => skip?.();
  vq_common.config._setUMSConfig({ videoclose_tipstype: '1' });
  vq_common.rule_shareorvideo.videoGet({ serial: 1, ...callbacks });
  vq_common.platform.playRewardedVideo = ({ error }) => error?.();
  vq_common.rule_shareorvideo.videoGet({ serial: 1, ...callbacks });
  expect(heard.slice(2)).toEqual(['fail', 'fail']);
});
