import { once } from 'node:events';
import { get, type OutgoingHttpHeaders } from 'node:http';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import Fastify from 'fastify';
import { expect, test, vi } from 'vitest';
import { refuseForeignNames } from '#localserver/services/callers';
import { speakJson } from '#localserver/services/json';
import { type PlayerKey, Store } from '#localserver/store';
import { EAwardType } from '#src/enums/EAwardType';
import { HOUR } from '#src/framework/data/TimeUtils';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { readArchive } from '#src/tables/readArchive';
import { folder, localServer } from './client';

test('a login returns a key that the scrambler can use, and replaces the key of the other device', async () => {
  const { player } = await localServer();
  const [phone, tablet] = [player(), player()];
  expect(await phone.login()).toMatchObject({ error: 0, isFirstLogin: true, data: { nick: '豆豆' } });
  expect(new Set(phone.sessionKey).size).toBeGreaterThanOrEqual(33);
  expect(phone.sessionKey).not.toMatch(/[a-z]/);
  expect(await tablet.login()).toMatchObject({ isFirstLogin: false });
  expect(await phone.plain('userInfo/getSessionKey')).toMatchObject({ session_key: tablet.sessionKey });
  expect(tablet.sessionKey).not.toBe(phone.sessionKey);
});

test('a request that is sent again gets the first answer and is charged once, even after a server restart', async () => {
  const dataDir = folder();
  const first = await localServer({ dataDir });
  const me = first.player();
  const { data } = await me.login();
  const spend = { spendNum: data.goldCoin!, requestId: 'a1' };
  expect(await me.ask('itemSpend/spendGoldCoinV1', spend)).toEqual({ error: 0 });
  await first.close();
  const again = (await localServer({ dataDir })).player();
  again.sessionKey = me.sessionKey;
  expect(await again.ask('itemSpend/spendGoldCoinV1', spend)).toEqual({ error: 0 });
  expect(await again.ask('itemSpend/spendGoldCoinV1', { spendNum: 1 })).not.toEqual({ error: 0 });
});

test('an answer says when its request was booked, also when it is repeated', async () => {
  const { player, clock } = await localServer();
  const me = player();
  await me.login();
  const booked = { error: 0, bookedAt: clock.now };
  const spend = { itemId: EAwardType.GOLD, spendNum: 1, requestId: 'a1' };
  expect(await me.ask('itemSpend/spendItemV1', spend)).toEqual(booked);
  clock.now += HOUR;
  expect(await me.ask('itemSpend/spendItemV1', spend)).toEqual(booked);
});

test('the answer to a request is kept for a day, not for good', async () => {
  const dataDir = folder();
  const { player, clock, close } = await localServer({ dataDir });
  const me = player();
  await me.login();
  for (const requestId of ['a1', 'a2']) {
    clock.now += 25 * HOUR;
    await me.ask('itemSpend/spendGoldCoinV1', { spendNum: 1, requestId });
  }
  await close();
  const store = new Store(dataDir);
  expect([...store.answers.getKeys()].map((key) => key.at(-1))).toEqual(['a2']);
  await store.close();
});

test('a record from an earlier version gets the fields that were added since', async () => {
  const dataDir = folder();
  const first = await localServer({ dataDir });
  await first.player().login();
  await first.close();

  const store = new Store(dataDir);
  const key: PlayerKey = ['1', 'me', '201'];
  const { skinIds: _skins, ...account } = JSON.parse(store.accounts.get(key)!);
  delete account.secrets.orders;
  delete account.physicalStrengthData.physicalStrengthBuyDailyNum;
  await store.accounts.put(key, JSON.stringify(account));
  await store.close();

  const me = (await localServer({ dataDir })).player();
  const { data } = await me.login();
  expect(data).toMatchObject({ skinIds: [], physicalStrengthData: { physicalStrengthBuyDailyNum: {} } });
  expect(await me.ask('shop/generateOrderV1', { index: 101, configId: 0 })).toMatchObject({ error: 0 });
});

test.each([
  ['more gold than there is', 'itemSpend/spendGoldCoinV1', { spendNum: 1e9 }],
  ['a part of a coin', 'itemSpend/spendGoldCoinV1', { spendNum: 0.5 }],
  ['a negative sum', 'itemSpend/spendGoldCoinV1', { spendNum: -5 }],
  ['no sum', 'itemSpend/spendItemV1', { itemId: EAwardType.JEWEL }],
  ['an unknown item', 'itemSpend/spendItemV1', { itemId: 4711, spendNum: 1 }],
  ['a path that nobody answers', 'toString', {}],
])('%s is refused with a reason, scrambled like every reply, and changes nothing', async (_case, path, body) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { player } = await localServer();
  const me = player();
  const { data } = await me.login();
  const reply = await me.scrambled(path, body);
  expect(reply.error).not.toBe(0);
  expect(reply.msg).toBeTruthy();
  const { sk: _old, ...left } = (await me.login()).data;
  expect(data).toMatchObject(left);
});

test('a client that has never logged in is asked to do so, in plain text', async () => {
  const { player } = await localServer();
  expect(await player().plain('itemSpend/spendGoldCoinV1', { parm: '{"spendNum":1}' })).toMatchObject({ error: 1006 });
});

test('a request that nothing answers is logged once, and unknown paths leave nothing in the memory', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { player } = await localServer();
  const me = player();
  for (let i = 0; i < 3; i++) await me.plain('liveBroadcast/bindAnchorIdV1', { anchorId: '1' });
  expect(warn).toHaveBeenCalledTimes(1);
  await me.login();
  setFlagsFromString('--expose-gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const rest = 'x'.repeat(12_000);
  let paths = 0;
  const asked = async (times: number): Promise<number> => {
    for (let i = 0; i < times; i++) await me.scrambled(`${paths++}/${rest}`, {});
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  // The first requests leave what all later ones use, too.
  const before = await asked(200);
  // Each path that was remembered would take 12,000 bytes.
  expect((await asked(500)) - before).toBeLessThan(4_000_000);
  expect(warn).toHaveBeenCalledTimes(1);
});

test('stamina comes back with time; buying it ends at the cap and at the day’s limit', async () => {
  const { player, clock } = await localServer();
  const me = player();
  const { physicalStrengthData: full, diamonds } = (await me.login()).data as unknown as {
    physicalStrengthData: Record<string, number>;
    diamonds: number;
  };
  const stamina = async () => (await me.login()).data.physicalStrengthData! as Record<string, number>;
  const max = full.maxPhysicalStrength!;
  const need = full.physicalStrengthRecoveryNeedTime!;

  expect(await me.ask('physicalStrength/diamondsBuyPhysicalStrengthV1', {})).toMatchObject({ msg: '体力已满' });
  await me.ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: max });
  clock.now += need * 2.5;
  expect(await stamina()).toMatchObject({ userPhysicalStrength: 2 });
  clock.now += need / 2;
  expect(await stamina()).toMatchObject({ userPhysicalStrength: 3 });

  const points = full.physicalStrengthDiamondsRecoveryNum!;
  expect(await me.ask('physicalStrength/diamondsBuyPhysicalStrengthV1', {})).toMatchObject({
    userPhysicalStrength: 3 + points,
  });
  expect((await me.login()).data.diamonds).toBe(diamonds - full.physicalStrengthDiamondsBuySpendNum!);

  const buyOneByVideo = async () => {
    const { userPhysicalStrength: spendNum } = await stamina();
    await me.ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: spendNum! });
    return (await me.ask('physicalStrength/adBuyPhysicalStrengthV1', {})).error;
  };
  for (let i = 0; i < full.physicalStrengthAdBuyDailyMaxNum!; i++) expect(await buyOneByVideo()).toBe(0);
  expect(await buyOneByVideo()).not.toBe(0);
  clock.now += 24 * HOUR;
  expect(await buyOneByVideo()).toBe(0);
});

test('watched videos are counted by scene, and for the day', async () => {
  const { player, clock } = await localServer();
  const me = player();
  await me.login();
  const watch = (id: unknown) => me.scrambled('video/addUserVideoNumV1', { id });
  await watch(1);
  expect(await watch(1)).toMatchObject({ error: 0, videoNumMap: { 1: 2 } });
  expect(await watch('toString')).toMatchObject({ error: 1001 });
  expect((await me.login()).data).toMatchObject({ videoNumMap: { 1: 2 }, userDailyVideoNum: 2 });
  clock.now += 24 * HOUR;
  expect((await me.login()).data).toMatchObject({ videoNumMap: { 1: 2 }, userDailyVideoNum: 0 });
});

test('a minor may play on a Friday evening only', async () => {
  const { player, clock } = await localServer();
  const child = player('child');
  const check = { gameId: '1', openId: 'child', name: '小明', idCard: '11010120140301123X' };
  clock.now = new Date(2026, 4, 22, 20, 30).getTime();
  expect(await child.plain('idCard/checkUserIdCardV1', check)).toMatchObject({ error: 0, canPlayGame: true });
  clock.now += HOUR;
  expect(await child.login()).toMatchObject({ canPlayGame: false, data: { userAge: 12 } });
  expect(await player('grown-up').login()).toMatchObject({ canPlayGame: true });
});

test.each([
  ['a page of the development server', 'http://localhost:5173', true],
  ['any page of the web', 'https://example.test', false],
  ['a page without an address', 'null', false],
])('whether %s (%s) may send requests: %s', async (_who, Origin, isAllowed) => {
  const { address } = await localServer();
  for (const method of ['OPTIONS', 'POST']) {
    const reply = await fetch(`${address}data/userInfo/getOpenIdV1`, { method, headers: { Origin } });
    expect(reply.ok).toBe(isAllowed);
    expect(reply.headers.get('access-control-allow-origin')).toBe(isAllowed ? Origin : null);
  }
});

test.each([
  ['a picture on a page of the web', { 'sec-fetch-site': 'cross-site' }, 403],
  ['a page under a foreign name that points to this server', { host: 'example.test:8080' }, 403],
  ['the game', { host: '[::1]:8080', 'sec-fetch-site': 'same-origin' }, 200],
  ['the game under the server’s own name', { host: 'garden.test' }, 200],
])('%s with %o gets status %i', async (_who, headers: OutgoingHttpHeaders, status) => {
  const app = Fastify();
  speakJson(app);
  refuseForeignNames(app, ['127.0.0.1', 'Garden.test'], true);
  app.get('/data', async () => '{}');
  expect((await app.inject({ url: '/data', headers })).statusCode).toBe(status);
});

test('a link or a picture can read data, but changes nothing', async () => {
  const { address, player } = await localServer();
  const follow = async (path: string, query = '') =>
    (await fetch(`${address}data/${path}?gameId=1&openId=me&serverId=201${query}`)).json();
  expect(await follow('userInfo/login', '&nickName=x&avatar=')).toMatchObject({ error: ResCode.PARAM_ERROR });
  const { data } = await player().login();
  expect(await follow('itemSpend/spendGoldCoinV1', '&spendNum=1')).toMatchObject({ error: ResCode.PARAM_ERROR });
  expect(await follow('demonTower/homePageV1')).toMatchObject({ error: 0 });
  expect((await player().login()).data.goldCoin).toBe(data.goldCoin);
});

test('a page under a foreign name that points to this server gets no socket', async () => {
  const { address } = await localServer();
  const headers = { host: 'example.test', connection: 'upgrade', upgrade: 'websocket' };
  await expect(once(get(`${address}websocket`, { headers }), 'response')).rejects.toThrow('hang up');
});

test.each(['cfgs/config_wx_1', 'cfgs/99.1.25/config_qq.bin'])('%s brings the tables', async (path) => {
  const { address } = await localServer();
  const sheets = readArchive(new Uint8Array(await (await fetch(address + path)).arrayBuffer()));
  expect(sheets.map(({ name }) => name)).toContain('Card_card');
});

test.each(['zSound/none.mp3', 'cfgs/none.bin', '..%2fpackage.json'])('%s is missing', async (path) => {
  const { address } = await localServer();
  expect((await fetch(address + path)).status).toBe(404);
});
