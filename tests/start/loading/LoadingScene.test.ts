import { expect, test, vi } from 'vitest';
import { assets, director, type Node, services } from '#engine';
import type { Host } from '#src/platform/host';
import { platform } from '#src/platform/records/current';
import { ttFix, wxFix } from '#src/platform/records/editions';
import type { Platform } from '#src/platform/records/Platform';
import { mpsdk } from '#src/platform/sdk/current';
import { openLoadingScene } from '#src/start/loading/openLoadingScene';
import { platformWorld } from '#tests/platform/fixture';
// Imported ahead: the game loads it when it is needed, which takes real time.
import '#src/start/loading/findServer';

const wx: Partial<Host> = { runtime: 'wxgame', wx: {} };
const entry = (serverName: string, realName: number, show = 1) => ({ serverName, realName, show, markers: 0 });
const servers = [entry('老区', 1), entry('春风', 201), entry('夏雨', 202), entry('测试', 203, 0)];

function loadingWorld(host: Partial<Host>, account: number | null = null, record: Partial<Platform> = {}) {
  const world = platformWorld({ host, platform: { isWeb: host.runtime === 'browser', chooseServer: null, ...record } });
  world.server.answer('userInfo/getUserAccountV1', { error: 0, primaryAccount: { serverId: account } });
  world.server.answer('userInfo/getServerConfig', { error: 0, serverNameConfig: servers });
  const loads: string[] = [];
  const state = { failures: 0 };
  assets.setSource(async (_name, address) => {
    if (state.failures-- > 0) throw new Error('offline');
    loads.push(address);
    return { list: () => [], load: () => Promise.reject(new Error('nothing')) };
  });
  const opened = vi.fn();
  const node = (name: string): Node => director.scene!.descendant(name)!;
  const start = async () => {
    openLoadingScene(opened);
    await world.pass(3000);
    director.step(0.1);
  };
  const text = (name: string) =>
    node(name)
      .descendant('serverName')!
      .components.map((c) => (c as { text?: string }).text)[0];
  const rows = () => node('serverList').need('view/content').children;
  return { ...world, loads, opened, start, state, node, text, rows, tap: (name: string) => world.game.tap(node(name)) };
}

test.each([
  ['a new server goes on with the newer record', wx, 201, '春风', wxFix, 'Halvex'],
  ['an old server keeps the old record', wx, 1, '老区', null, ''],
  ['a player without an account keeps the old record', wx, null, '请选择服务器', null, ''],
  ['ByteDance has a newer record of its own', { runtime: 'ttgame' } as const, 202, '夏雨', ttFix, 'Halvex'],
])('%s', async (_name, host, account, shown, record, suffix) => {
  const game = loadingWorld(host, account);
  await game.start();
  expect(game.text('enter')).toBe(shown);
  const { openid, unionid } = mpsdk.Account.getAccount()!;
  expect(unionid).toBeTruthy();
  expect(game.server.to('userInfo/getUserAccountV1')[0]!.body).toMatchObject({
    channelOpenId: openid,
    unionId: unionid,
  });
  expect(game.loads).toEqual([]);
  game.tap('btn_enter');
  await game.pass(100);
  if (record) expect(platform).toBe(record);
  expect(platform).toMatchObject({ oldServer: !record, chooseServer: account });
  expect(game.loads).toEqual([`/subpackages/scriptBundle${suffix}`, `/subpackages/mainbundle${suffix}`]);
  expect(game.opened).toHaveBeenCalledTimes(1);
});

test('the player’s own choice wins, and newer accounts see newer servers only', async () => {
  const game = loadingWorld(wx, 201);
  services.store.setItem('lastChooseServer', '202');
  await game.start();
  expect(game.text('enter')).toBe('夏雨');
  game.tap('btnChoose');
  expect(game.rows()).toHaveLength(2);
  director.step(0.1);
  game.game.tap(game.rows()[0]!);
  expect(game.text('enter')).toBe('春风');
  game.tap('btn_enter');
  expect([platform.chooseServer, services.store.getItem('lastChooseServer')]).toEqual([201, '201']);
});

test.each([
  ['in the browser', { runtime: 'browser' } as const, 'Halvex'],
  ['on QQ', { ...wx, qq: {} }, ''],
  ['on Huawei', { runtime: 'huaweigame' } as const, ''],
])('%s the player isn’t asked for a server', async (_name, host, suffix) => {
  const game = loadingWorld(host);
  game.state.failures = 2;
  await game.start();
  expect(game.server.requests).toEqual([]);
  expect(game.loads[0]).toBe(`/subpackages/scriptBundle${suffix}`);
  expect(game.opened).toHaveBeenCalledTimes(1);
});

test('the servers are asked until they answer; a failed start of the platform is retried by a tap', async () => {
  const game = loadingWorld(wx, 201);
  vi.spyOn(mpsdk, 'initForToken').mockRejectedValueOnce(new Error('offline'));
  game.server.spoil('userInfo/getUserAccountV1', 'drop', 'refuse');
  game.server.spoil('userInfo/getServerConfig', 'garble');
  await game.start();
  expect(game.server.requests).toEqual([]);
  game.tap('fail');
  await game.pass(12_000);
  expect(game.text('enter')).toBe('春风');
});
