import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { AdDayCounter } from '#src/platform/adapters/mini/AdDayCounter';
import { type Host, host, setHost } from '#src/platform/host';
import { vq_common_def_deviceLevel as levels } from '#src/platform/names/vq_common_def_deviceLevel';
import { chooseRecord } from '#src/platform/records/chooseRecord';
import { platform } from '#src/platform/records/current';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { request } from '../native/fixture';
import { miniWorld, type Name, names } from './fixture';

const running = (system?: string) => ({ getSystemInfo() {}, getSystemInfoSync: () => ({ platform: system }) });

test.each([
  [{}, 'browser', 'PlatformConfig_web'],
  [{ wx: running('ios') }, 'wxgame', 'PlatformConfig_wx'],
  [{ wx: running('ios'), tt: running('android') }, 'ttgame', 'PlatformConfig_tt'],
  [{ wx: running('ios'), qq: running('windows') }, 'wxgame', 'PlatformConfig_qq'],
  [{ qg: running('android') }, 'huaweigame', 'PlatformConfig_huawei'],
  [{ [deployment.nativeBridge]: {} }, 'native', 'PlatformConfig_jsb'],
  // a variable that only happens to have the name
  [{ wx: {}, qq: {} }, 'browser', 'PlatformConfig_web'],
])('the game finds out by itself where it runs: %o', (globals, runtime, record) => {
  setHost();
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  vi.stubGlobal('navigator', { userAgent: 'Android' });
  expect([host.runtime, chooseRecord().constructor.name]).toEqual([runtime, record]);
  const [first] = Object.values(globals).slice(-1) as ReturnType<typeof running>[];
  expect(host.os).toBe(first?.getSystemInfoSync?.().platform ?? 'android');
});

test.each(names)('%s opens an address in a window of its own, if it has windows', async (name) => {
  await miniWorld(name);
  const open = vi.fn();
  vi.stubGlobal('open', open);
  vq_common.platform.showWebView('https://garden.test/');
  expect(open.mock.calls).toEqual(name === 'huawei' ? [] : [['https://garden.test/']]);
});

test.each(names)('%s asks for the configuration until it comes, and goes on', async (name) => {
  const { server, pass } = await miniWorld(name);
  server.spoil('operations', 'drop', 'garble');
  const arrived = vi.fn();
  vq_common.event.on('EVT_MPSDK_UMSCONFIG_OK', null, arrived);
  vq_common.platform._init();
  await pass(30_000);
  expect(arrived).toHaveBeenCalledOnce();
});

test('Huawei waits for a whole configuration', async () => {
  const { server, pass } = await miniWorld('huawei', { operations: { codeVer: '' } });
  const arrived = vi.fn();
  vq_common.event.on('EVT_MPSDK_UMSCONFIG_OK', null, arrived);
  await pass(4000);
  expect(arrived).not.toHaveBeenCalled();
  server.operations = { codeVer: '2' };
  await pass(2500);
  expect(arrived).toHaveBeenCalledOnce();
});

test.each<[Name, Host['os'], object, levels]>([
  ['wx', 'ios', { benchmarkLevel: 35 }, levels.HIGHT],
  ['wx', 'ios', { benchmarkLevel: 29 }, levels.NOMAL],
  ['wx', 'ios', { benchmarkLevel: 28 }, levels.LOW],
  ['qq', 'windows', { benchmarkLevel: 22 }, levels.HIGHT],
  ['qq', 'windows', { benchmarkLevel: 16 }, levels.LOW],
  ['wx', 'android', {}, levels.HIGHT],
  ['tt', 'ios', { deviceScore: { overall: 7 } }, levels.HIGHT],
  ['tt', 'ios', { deviceScore: { overall: 5 } }, levels.NOMAL],
  ['tt', 'ios', {}, levels.LOW],
  ['huawei', 'ios', {}, levels.HIGHT],
])('%s on %s with %o is of level %d', async (name, os, info, level) => {
  const { fake } = await miniWorld(name, { os });
  const screen = { screenWidth: 1, screenHeight: 1 };
  fake.runtime.getSystemInfoSync = () => ({ ...screen, ...info });
  vq_common.platform._init();
  expect(vq_common.platform.getDeviceLevel()).toBe(level);
});

test.each(['tt', 'wx', 'qq'] as const)(
  'on %s a login that the game server refuses has failed, except on QQ',
  async (name) => {
    const { server, pass } = await miniWorld(name);
    server.answer('userInfo/getOpenIdV1', { error: 3 });
    const { heard, callbacks } = request('success', 'fail');
    const entered = vi.fn();
    vq_common.event.on('EVT_MPSDK_ACCOUNT_OK', null, entered);
    vq_common.platform.login(callbacks);
    await pass(2000);
    // QQ has no primary accounts
    const isIn = name === 'qq';
    expect([[heard[0]].flat()[0], entered.mock.calls.length]).toEqual([isIn ? 'success' : 'fail', isIn ? 1 : 0]);
  },
);

test('ByteDance’s micro-client has a video unit of its own', async () => {
  deployment.miniGames.microClientVideoId = 'micro';
  for (const [scene, unit] of [
    ['021020', 'micro'],
    ['1', 'unit'],
  ]) {
    const { fake, pass } = await miniWorld('tt');
    fake.runtime.getLaunchOptionsSync = () => ({ scene });
    vq_common.platform.login({});
    await pass(1000);
    expect(platform.videoId).toBe(unit);
  }
  deployment.miniGames.microClientVideoId = '';
});

test('the game learns from the runtime whether there is a network', async () => {
  const { fake } = await miniWorld('wx');
  const { platform } = vq_common;
  const states = [{ isConnected: false }, { isConnected: true, networkType: 'none' }, { isConnected: true }];
  const seen = states.map((state) => {
    fake.say('network', state);
    return platform.isNetConnecting();
  });
  expect(seen).toEqual([false, false, true]);
});

test('downloads are deleted folder by folder, and the caller goes on even if the runtime is silent', async () => {
  const { fake, pass } = await miniWorld('wx');
  const done = vi.fn();
  vq_common.platform.delHistoryRes(done);
  await pass(1000);
  expect(fake.questions('rmdir').map(({ dirPath }) => dirPath)).toEqual(['a/folder', 'b/folder']);
  fake.mood = 'is silent';
  vq_common.platform.delHistoryRes(done);
  await pass(30_000);
  expect(done).toHaveBeenCalledTimes(2);
});

test('a picture for the customer service is made smaller when it is too large', async () => {
  const { fake, pass } = await miniWorld('wx');
  const chosen = vi.fn();
  vq_common.platform.chooseMedia({ sucess: chosen });
  await pass(1000);
  expect([fake.questions('compressImage')[0], chosen.mock.calls]).toEqual([
    { src: 'picture', quality: 18 },
    [['smaller']],
  ]);
});

test('system messages that the player has subscribed to aren’t asked for again', async () => {
  const { fake, pass } = await miniWorld('wx');
  const { heard, callbacks } = request('success', 'fail');
  for (const types of [['old'], ['old', 'new'], []]) {
    vq_common.platform.requestSubscribeSystemMessage(types, callbacks.success, callbacks.fail);
    await pass(100);
  }
  expect(fake.questions('requestSubscribeSystemMessage')).toEqual([{ msgTypeList: ['new'] }]);
  expect(heard).toEqual(['success', 'success', 'fail']);
});

test.each([
  [0, -2],
  [1500, -1],
  [75_000, 75_000],
])('a recording of %d ms counts as %d', async (duration, expected) => {
  const { fake, pass } = await miniWorld('wx');
  const { platform } = vq_common;
  platform.startRecordVideo({});
  await pass(100);
  expect(platform.isRecording).toBe(true);
  fake.say('stop', { duration });
  expect(platform.recordVideoDuration).toBe(expected);
  platform.shareRecordVideo({});
  await pass(100);
  const timeRange = [[0, Math.min(expected, 60_000)]];
  expect(fake.questions('operateGameRecorderVideo')).toEqual([expect.objectContaining({ timeRange })]);
  expect(platform.recordVideoDuration).toBe(0);
});

test('a recording is offered as soon as the device has finished it', async () => {
  const { pass } = await miniWorld('wx');
  const { platform } = vq_common;
  platform.startRecordVideo({});
  await pass(100);
  const opened = vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockReturnValue();
  platform.stopRecordVideo();
  void ViewMgr.Inst.showShareRecord();
  expect(opened).not.toHaveBeenCalled();
  await pass(100);
  expect(opened).toHaveBeenCalledOnce();
});

test('the player’s record is uploaded before an update restarts the game', async () => {
  const uploads: string[][] = [];
  const checkOnHide = () => void uploads.push([...fake.updates]);
  const { fake, pass } = await miniWorld('wx', { upper: { userMgr: { isLoaded: true, checkOnHide } } });
  fake.say('ready');
  await pass(100);
  expect([uploads, fake.updates]).toEqual([[[]], ['update']]);
});

test('an update that can’t be downloaded ends the game after a message', async () => {
  const { fake, pass } = await miniWorld('tt');
  fake.say('updateFailed');
  expect(fake.updates).toEqual(['新版本下载失败，请重试']);
  await pass(1500);
  expect(fake.updates).toEqual(['新版本下载失败，请重试', 'exit']);
});

test('the day’s ads are counted from one again each day', async () => {
  const { clock } = await miniWorld('wx');
  const count = (add?: boolean) => AdDayCounter.getADCntToday('ads', add);
  expect([count(), gg.storage.getItem('ads'), count(true), count(true), count()]).toEqual([0, null, 1, 2, 2]);
  clock.advance(24 * 60 * 60 * 1000);
  expect([count(), count(true)]).toEqual([0, 1]);
  services.store.setItem('ads', 'broken');
  expect([count(), count(true)]).toEqual([0, 1]);
});
