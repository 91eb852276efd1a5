import { expect, test } from 'vitest';
import { setHost } from '#src/platform/host';
import { chooseRecord } from '#src/platform/records/chooseRecord';
import { makePlatform } from '#src/platform/records/current';
import { deployment } from '#src/platform/records/deployment';
import { makeEdition } from '#src/platform/records/editions';
import { platformWorld } from './fixture';

test.each([
  ['https://play.test/game/index.html?me&7', 'websocket', 'wss://play.test/game/websocket'],
  ['http://127.0.0.1:8080/', 'websocket', 'ws://127.0.0.1:8080/websocket'],
  ['http://127.0.0.1:8080/', 'wss://other.test/websocket', 'wss://other.test/websocket'],
])('on %s the socket %s is %s', (pageAddress, socketUrl, expected) => {
  platformWorld({ host: { pageAddress } });
  const record = makePlatform({ ...deployment, platform: { socketUrl, cdnSound: 'sounds/' } });
  expect(record).toMatchObject({ socketUrl: expected, cdnSound: 'sounds/', isWeb: true, isOpenServerSave: false });
});

test('players on newer servers see the operator’s ads and films too, from servers of their own', () => {
  const platform = { videoId: 'video', cdnVideoUrl: 'films/', serverURL: 'https://old.test/data/' };
  const editions = { wx: { socketUrl: 'wss://new.test/websocket' } };
  const { serverURL } = makeEdition('wx', { ...deployment, platform: {} });
  expect(makeEdition('wx', { ...deployment, platform, editions })).toMatchObject({
    videoId: 'video',
    cdnVideoUrl: 'films/',
    serverURL,
    ...editions.wx,
  });
});

const running = { getSystemInfo() {} };

test.each([
  ['Huawei before all others', { runtime: 'wxgame', qg: running, qq: running }, 'PlatformConfig_huawei'],
  ['QQ although it passes for WeChat', { runtime: 'wxgame', qq: running }, 'PlatformConfig_qq'],
  ['WeChat', { runtime: 'wxgame', wx: running }, 'PlatformConfig_wx'],
  ['ByteDance', { runtime: 'ttgame' }, 'PlatformConfig_tt'],
  ['iOS', { runtime: 'native', os: 'ios' }, 'PlatformConfig_ios'],
  ['Android', { runtime: 'native', os: 'android' }, 'PlatformConfig_jsb'],
  ['the browser', { runtime: 'browser' }, 'PlatformConfig_web'],
] as const)('the platform record is chosen for %s', (_name, host, record) => {
  platformWorld();
  setHost({ os: 'unknown', pageAddress: '', stageWidth: 0, stageHeight: 0, reload() {}, ...host });
  expect(chooseRecord().constructor.name).toBe(record);
});
