import { expect, test, vi } from 'vitest';
import { Label, ProgressBar, services, Toggle } from '#engine';
import { gg } from '#src/framework/gg';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { bootWorld } from './fixture';

test.each([
  ['a first start only remembers where its content came from', null, 0],
  ['the same content stays', 'cdn/2/', 0],
  ['other content clears what was downloaded', 'cdn/1/', 1],
])('%s', async (_name, stored, clearings) => {
  const game = bootWorld({ platform: { cdnURL: 'cdn/2/' } });
  if (stored) services.store.setItem('resPath', stored);
  game.start();
  const clear = vi.spyOn(vq_common.platform, 'delHistoryRes');
  await game.reach('MainUI');
  expect(clear).toHaveBeenCalledTimes(clearings);
  expect(gg.storage.getItem('resPath')).toBe('cdn/2/');
});

test('the bar completes each stage and creeps on to the next', async () => {
  const game = bootWorld();
  game.server.answer('config/getAllConfigV1', {});
  game.start();
  await game.reach('BootPanelPrefab');
  const bar = game.node('loadingPro').need('progress').needComponent(ProgressBar);
  expect(bar.progress).toBeGreaterThanOrEqual(0.5);
  await game.pass(12);
  expect(bar.progress).toBeCloseTo(0.55);
  expect(game.node('progressLabel').needComponent(Label).text).toBe('55');
});

test('a player who waits long is told why, already while the first bundles are missing', async () => {
  const game = bootWorld();
  const outage = vi.spyOn(game.broken, 'delete').mockImplementation((name) => name === 'resComm');
  game.start();
  await game.pass(6);
  expect(game.node('loadingPro').need('caption').needComponent(Label).text).toContain('网络不太通畅');
  outage.mockRestore();
  await game.reach('MainUI');
});

test('a player who has logged out is asked before the next login', async () => {
  const game = bootWorld();
  services.store.setItem('LOGOUT', 'true');
  game.start();
  await game.reach('nomalTipWIndow');
  expect(game.shown()).not.toContain('MainUI');
  await game.pass(0.5);
  game.tap('leftButton');
  await game.reach('MainUI');
  expect(gg.storage.getItem('LOGOUT')).toBeNull();
});

test('QQ asks for consent once, before the game', async () => {
  const game = bootWorld({ host: { qq: {} } });
  game.start();
  await game.reach('ProtocolPrefab');
  await game.pass(20);
  expect(game.shown()).not.toContain('MainUI');
  game.tap('_btAgree');
  await game.reach('MainUI');
  expect([gg.storage.getItem('SHOW_PROTOCOL'), services.store.getItem('isAgrreProtocol')]).toEqual(['true', 'agree']);
});

test('a native player picks a server and agrees before the login', async () => {
  const game = bootWorld({
    host: { runtime: 'native', os: 'android' },
    platform: { isWeb: false, isNative: true, isWhiteApk: true },
  });
  const server = (serverName: string, realName: number, show = 1) => ({ serverName, realName, show, markers: 0 });
  const serverNameConfig = [server('老区', 1), server('春风', 201), server('测试', 202, 0)];
  game.server.answer('userInfo/getServerConfig', { serverNameConfig });
  game.start();
  const login = vi.spyOn(vq_common.platform, 'login').mockReturnValue();
  await game.reach('BootPanelPrefab');
  vq_common.event.event('EVT_MPSDK_UMSCONFIG_OK', {});
  vi.spyOn(vq_common.config, '___UMSConfig', 'get').mockReturnValue({});
  vq_common.event.event('EVT_MPSDK_UMSCONFIG_OK', {});
  await game.pass(1);

  game.tap('_btLogin');
  await game.pass(1);
  const rows = game.node('serverList').need('view/content').children;
  expect(rows).toHaveLength(1);
  game.tapNode(rows[0]!);
  expect(platform.chooseServer).toBe(201);

  const toggle = game.node('_checkToggle').needComponent(Toggle);
  toggle.checked = false;
  game.tap('_btLogin');
  expect(login).not.toHaveBeenCalled();
  toggle.checked = true;
  await game.pass(1);
  game.tap('_btLogin');
  await game.pass(1);
  game.tap('_btLogin');
  expect(login).toHaveBeenCalledTimes(1);
});
