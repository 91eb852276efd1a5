import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { ETrackType } from '#src/platform/adapters/vq_platform_interface';
import type { Host } from '#src/platform/host';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from './fixture';

test.each([
  ['', 201],
  ['?me', 201],
  ['?user=me&server=7', 7],
  ['?user=me&server=', 201],
  ['?user=me&server=-3', 201],
  ['?user=me&server=1.5', 201],
  ['?user=me&server=0', 201],
  ['?user=me&server=2e3', 201],
  ['?user=me&server=<b>', 201],
])('the page address %s means server %d', (query, server) => {
  platformWorld({ host: { pageAddress: `http://game.test/${query}` } });
  vq_common.platform.setServerId(305);
  expect(vq_common.platform.getServerId()).toBe(server);
});

test.each([
  [202, 203, null, 203],
  [202, null, '205', 205],
  [202, null, null, 202],
  [203, 203, '205', 205],
])('server %d, picked now %s, picked before %s', (given, chooseServer, stored, expected) => {
  platformWorld({ platform: { isWeb: false, chooseServer } });
  vq_common.config._init('7', '7');
  if (stored) services.store.setItem('lastChooseServer_7', stored);
  vq_common.platform.setServerId(given);
  expect(vq_common.platform.getServerId()).toBe(expected);
});

const running = { getSystemInfo() {} };

test.each<[Partial<Host>, string]>([
  [{ wx: running, qq: running }, 'QQ小游戏'],
  [{ wx: running, tt: running }, '字节小游戏'],
  [{ wx: {} }, 'Web'],
  [{ runtime: 'native', os: 'ios' }, '苹果'],
  [{}, 'Web'],
])('runtime %#: %s', (host, name) => {
  const { console } = platformWorld({ host });
  vq_common.platform._init();
  expect(console).toContain(`vq_common_platform::_init->平台:${name}`);
  expect(vq_common.platform.isweb).toBe(name === 'Web');
});

test('WeChat on a desktop counts as WeChat and as a PC; with the QQ global it counts as QQ', () => {
  platformWorld({ host: { runtime: 'wxgame', os: 'macos' }, platform: { isWeb: false } });
  expect([vq_adapter.inst.onWx(), vq_adapter.inst.onPC()]).toEqual([true, true]);
  platformWorld({ host: { runtime: 'wxgame', qq: running } });
  expect([vq_adapter.inst.onWx(), vq_adapter.inst.onQQ()]).toEqual([false, true]);
});

test('leaving the game in the browser reloads the page', () => {
  const reload = vi.fn();
  platformWorld({ host: { reload } });
  vq_common.platform._init();
  vq_common.platform.exit();
  expect(reload).toHaveBeenCalledOnce();
});

test('the browser tells when the game is shown and hidden', () => {
  platformWorld();
  vq_common.platform._init();
  const seen: unknown[] = [];
  vq_common.event.on('EVT_PLATFORM_ONSHOW', null, (...values) => void seen.push('shown', ...values));
  vq_common.event.on('EVT_PLATFORM_ONHIDE', null, (...values) => void seen.push('hidden', ...values));
  services.screen.setHidden(true);
  services.screen.setHidden(false);
  expect(seen).toEqual(['hidden', 'shown']);
});

test('every operation answers in the browser', async () => {
  const { console, pass } = platformWorld({ host: { stageWidth: 750, stageHeight: 1425 } });
  const { platform } = vq_common;
  platform._init();
  const called: string[] = [];
  const callbacks = Object.fromEntries(
    ['success', 'fail', 'complete', 'start', 'end', 'close', 'error'].map((name) => [name, () => called.push(name)]),
  );
  const answersOf = async (run: () => unknown, ms = 0) => {
    called.length = 0;
    const answer = await run();
    await pass(ms);
    return [answer, ...called];
  };

  expect(await answersOf(() => platform.requestGamePayment(callbacks))).toEqual([undefined, 'success']);
  expect(await answersOf(() => platform.getSuggestList(callbacks))).toEqual([undefined, 'complete']);
  expect(await answersOf(() => platform.delHistoryRes(callbacks.success))).toEqual([undefined, 'success']);
  expect(await answersOf(() => platform.showInterstitialAd(callbacks))).toEqual([undefined, 'end']);
  expect(await answersOf(() => platform.loadFullScreenVideoAd(callbacks), 2000)).toEqual([undefined, 'start', 'close']);
  expect(await answersOf(() => platform.openPermissions())).toEqual([true]);
  expect(await answersOf(() => platform.getCurrentSessionKey())).toEqual(['']);
  expect(await answersOf(() => platform.phoneMarginTop())).toEqual([60]);

  const silent: [() => unknown, unknown][] = [
    [() => platform.shareAppMessage(callbacks), undefined],
    [() => platform.authPlatform(callbacks), undefined],
    [() => platform.setClipboardData('text', callbacks.success), undefined],
    [() => platform.stopRecordVideo(callbacks.success), undefined],
    [() => platform.showToast('text'), undefined],
    [() => platform.trackDevice('id', ETrackType.PAY, 100), undefined],
    [() => platform.chooseMedia({}), undefined],
    [() => platform.abortRecord(callbacks.success), undefined],
    [() => platform.getLaunchOptionsSync(), null],
    [() => platform.isBannerAdShowing(), false],
    [() => platform.recordVideoDuration, 0],
  ];
  for (const [run, answer] of silent) expect(await answersOf(run)).toEqual([answer]);
  expect(console).toContain('Method not implemented.');
});

test('the clock follows the last login, whatever the device says', async () => {
  const { clock } = platformWorld();
  expect([vq_common.servertime.now, vq_common.servertime.loginTime]).toEqual([clock.now(), null]);
  vq_common.servertime.setServertime(1000);
  clock.advance(60_000);
  expect([vq_common.servertime.now, vq_common.servertime.loginPass]).toEqual([61_000, 60_000]);
  vq_common.servertime.setServertime(5);
  expect(vq_common.servertime.now).toBe(5);
});
