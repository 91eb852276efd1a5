import { EventEmitter, once } from 'node:events';
import { writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { setImmediate } from 'node:timers/promises';
import Fastify from 'fastify';
import { expect, onTestFinished, test, vi } from 'vitest';
import { Disk, DiskFull } from '#localserver/Disk';
import { limitHeld } from '#localserver/services/callers';
import { luckIdOf } from '#localserver/services/player';
import type { Connection } from '#localserver/socket/Session';
import { type SocketOptions, SocketServer } from '#localserver/socket/SocketServer';
import { Store } from '#localserver/store';
import { ActionPlant } from '#src/enums/ActionPlant';
import { savePaths } from '#src/network/messages/http';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { messageId } from '#src/network/proto/classes';
import { ExternalMessage, Login, Notice } from '#src/network/proto/messages';
import { deployment } from '#src/platform/records/deployment';
import { folder, localServer } from './client';

const { PARAM_ERROR } = ResCode;

test('a small body that unpacks to a large one is refused', async () => {
  const me = (await localServer()).player();
  await me.login();
  const spend = (texts: number) =>
    me.scrambled('itemSpend/spendGoldCoinV1', { spendNum: 1, filling: Array(texts).fill(' '.repeat(10_000)) });
  expect(await spend(10)).toMatchObject({ error: 0 });
  expect(await spend(300)).toMatchObject({ error: PARAM_ERROR });
});

test('long names are cut, and a run with thousands of rounds is refused', async () => {
  const me = (await localServer()).player();
  await me.plain('userInfo/login', { nickName: '豆'.repeat(5000), avatar: '' });
  expect(String((await me.login()).data.nick).length).toBeLessThan(50);
  await me.ask('userInfo/modifyV1', { nickName: '🌱'.repeat(5000), avatar: '' });
  const nick = String((await me.login()).data.nick);
  expect(nick.length).toBeLessThan(50);
  expect(() => encodeURIComponent(nick)).not.toThrow();
  const rounds = (count: number) => {
    const none = Array(count).fill({});
    const body = { roundInfo: none.map(() => []), roundsNum: count, groupIdArray: [], otherDataList: none };
    return me.ask('syncData/syncRoundInfoV1', body);
  };
  expect(await rounds(30)).toMatchObject({ error: 0 });
  expect(await rounds(5000)).toMatchObject({ error: PARAM_ERROR });
});

test('a player can’t fill the disk: only one save and the latest answers are kept', async () => {
  const dataDir = folder();
  const server = await localServer({ dataDir });
  const me = server.player();
  await me.login();
  const save = async (dataKey: string) => {
    const upload = { gameId: '1', openId: 'me', serverId: '201', dataKey, version: '1', data: 'mine' };
    const url = `${server.address}minibigdataserver${savePaths.write}`;
    return (await fetch(url, { method: 'POST', body: JSON.stringify(upload) })).json();
  };
  expect([await save('1'), await save('other')]).toMatchObject([{ code: 0 }, { code: 1001 }]);
  for (let i = 0; i < 600; i++) await me.ask('itemSpend/spendGoldCoinV1', { spendNum: 0, requestId: `a${i}` });
  await server.close();
  const store = new Store(dataDir);
  onTestFinished(() => store.close());
  expect(store.answers.getKeysCount()).toBeLessThan(500);
  expect(store.answers.get(['1', 'me', '201', 'a599'])).toBeDefined();
});

test('with a full disk only requests that need to store something are refused', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { player } = await localServer();
  const [me, newcomer] = [player(), player('newcomer')];
  await me.login();
  const free = vi.spyOn(Disk.prototype, 'free', 'get').mockReturnValue(1000);
  // A 503 counts as no reply, so the client asks again.
  await expect(newcomer.login()).rejects.toThrow('503');
  expect(await me.ask('userInfo/getRedPointDataV1', {})).toMatchObject({ error: 0 });
  free.mockRestore();
  expect(await newcomer.login()).toMatchObject({ error: 0, isFirstLogin: true });
});

test('a client that sends fifty requests at once is answered, one that sends hundreds is cut off', async () => {
  const { address } = await localServer();
  const answersTo = async (count: number): Promise<number> => {
    const { hostname, port } = new URL(address);
    const ask = 'GET /data/none HTTP/1.1\r\nHost: localhost\r\n';
    const socket = connect(Number(port), hostname);
    socket.write(`${`${ask}\r\n`.repeat(count - 1)}${ask}Connection: close\r\n\r\n`);
    return (await text(socket).catch(() => '')).split('HTTP/1.1 200').length - 1;
  };
  expect(await answersTo(50)).toBe(50);
  expect(await answersTo(500)).toBeLessThan(20);
});

test('large answers that aren’t read are limited, and make room again once their callers have gone', async () => {
  const app = Fastify({ forceCloseConnections: true });
  onTestFinished(() => app.close());
  limitHeld(app);
  const large = 'x'.repeat(70_000_000);
  let leave = (): void => {};
  app.get('/late', async ({ socket }) => {
    leave();
    await once(socket, 'close');
    return large;
  });
  app.get('/', async () => large);
  const address = await app.listen({ port: 0, host: '127.0.0.1' });
  const statusOf = async (signal?: AbortSignal): Promise<number> => (await fetch(address, { signal })).status;
  for (let i = 0; i < 3; i++) {
    const caller = new AbortController();
    leave = () => caller.abort();
    await expect(fetch(`${address}/late`, { signal: caller.signal })).rejects.toThrow();
  }
  const callers = new AbortController();
  const asked = [1, 2, 3].map(() => statusOf(callers.signal));
  expect((await Promise.all(asked)).toSorted()).toEqual([200, 200, 503]);
  callers.abort();
  await vi.waitFor(async () => expect(await statusOf()).toBe(200), 10_000);
});

test('a socket that is opened before the last answer is there, or on a file’s path, is closed', async () => {
  const root = folder();
  writeFileSync(join(root, 'song.mp3'), Buffer.alloc(20_000_000));
  const { hostname, port } = new URL((await localServer({ root })).address);
  const ask = (path: string, ...more: string[]) =>
    [`GET /${path} HTTP/1.1`, 'Host: localhost', ...more, '', ''].join('\r\n');
  const opening = ['Upgrade: websocket', 'Connection: Upgrade', 'Sec-WebSocket-Version: 13'];
  const open = (path: string) => ask(path, ...opening, `Sec-WebSocket-Key: ${btoa('0123456789abcdef')}`);
  const closed = (): string => 'closed';
  for (const asked of [ask('data/none') + open('websocket'), open('song.mp3')]) {
    const socket = connect({ port: Number(port), host: hostname, allowHalfOpen: true });
    socket.write(asked);
    expect(await text(socket).then(closed, closed)).toBe('closed');
  }
});

test('leaderboards never repeat free text from a player’s report', async () => {
  const me = (await localServer()).player();
  await me.login();
  const text = 'x'.repeat(3000);
  const win = (id: unknown) =>
    me.ask('demonTower/victorySettlementV1', {
      layers: 1,
      plantIds: [JSON.stringify({ id, level: 1, plantSkin: text })],
      helpPlant: JSON.stringify({ helpPlantId: 3, helpPlantStar: text, text }),
    });
  await me.ask('demonTower/startBattleV1', {});
  expect([await win(text), await win(ActionPlant.nut)]).toMatchObject([{ error: PARAM_ERROR }, { error: 0 }]);
  const board = JSON.stringify(await me.ask('demonTower/getRankingV1', {}));
  expect(board).toContain('helpPlantId');
  expect(board).not.toContain(text);
});

test('a player’s picture comes from the game or from an allowed host, never from any other address', async () => {
  const { avatarHosts } = deployment;
  deployment.avatarHosts = ['heads.test'];
  onTestFinished(() => void (deployment.avatarHosts = avatarHosts));
  const me = (await localServer()).player();
  await me.login();
  const own = `${deployment.platform.cdnHeadIconUrl}7.png`;
  const shown = async (avatar: string) => {
    await me.ask('userInfo/modifyV1', { nickName: '', avatar });
    return (await me.login()).data.avatar;
  };
  expect(await shown(own)).toBe(own);
  for (const avatar of [
    'https://spy.test/me.png',
    'https://spy.test/heads.test',
    'http://heads.test/1.png',
    'https://badheads.test/1.png',
    `${deployment.platform.cdnHeadIconUrl}../../data/userInfo/login`,
    `https://heads.test/${'a'.repeat(5000)}`,
  ])
    expect(await shown(avatar), avatar).toBe(own);
  expect(await shown('https://a.heads.test/1.png')).toBe('https://a.heads.test/1.png');
});

/** A browser that takes nothing from its connection. */
class Deaf extends EventEmitter implements Connection {
  bufferedAmount = 0;
  isOpen = true;
  send(data: Uint8Array): void {
    if (this.isOpen) this.bufferedAmount += data.length;
  }
  close(): void {}
  terminate(): void {
    this.isOpen = false;
    this.emit('close');
  }
}

function deafPlayer(options: Partial<SocketOptions> = {}) {
  const server = new SocketServer({ accounts: { get: () => '{}' }, userIdOf: luckIdOf, ...options });
  const deaf = new Deaf();
  server.add(deaf);
  const data = Login.encode({ player: { gameId: 1, openId: 'deaf', serverId: 201 } }).finish();
  deaf.emit('message', ExternalMessage.encode({ cmdCode: 1, cmdMerge: 65537, data }).finish());
  return { server, deaf };
}

const status = ExternalMessage.encode({ cmdCode: 5, cmdMerge: messageId(5, 20) }).finish();

test('a connection that doesn’t log in is closed within a minute', () => {
  vi.useFakeTimers();
  const { server, deaf: player } = deafPlayer();
  const stranger = new Deaf();
  server.add(stranger);
  vi.advanceTimersByTime(60_000);
  expect([player.isOpen, stranger.isOpen]).toEqual([true, false]);
});

test('a closed connection leaves nothing in the memory', () => {
  vi.useFakeTimers();
  deafPlayer().deaf.terminate();
  expect(vi.getTimerCount()).toBe(0);
});

test('a full disk isn’t logged again with each message', async () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { deaf } = deafPlayer({ game: { visit: () => Promise.reject(new DiskFull()) } });
  const before = deaf.bufferedAmount;
  deaf.emit('message', status);
  await setImmediate();
  expect([deaf.bufferedAmount > before, complaints.mock.calls]).toEqual([true, []]);
});

test('a client that keeps sending while nothing is answered is cut off', async () => {
  const visit = vi.fn(() => new Promise<never>(() => {}));
  const { deaf } = deafPlayer({ game: { visit } });
  const send = async (count: number) => {
    for (let i = 0; i < count; i++) deaf.emit('message', status);
    await setImmediate();
  };
  await send(20);
  expect([deaf.isOpen, visit.mock.calls.length]).toEqual([true, 20]);
  await send(1000);
  expect([deaf.isOpen, visit.mock.calls.length < 200]).toEqual([false, true]);
});

test('a client that never reads is cut off before its messages fill the memory', () => {
  const { deaf, server } = deafPlayer();
  const notice = Notice.decode(Notice.encode({ type: 2, content: '花'.repeat(100_000) }).finish());
  for (let i = 0; i < 100; i++) server.sendNotice(notice);
  expect([deaf.isOpen, deaf.bufferedAmount < 5_000_000]).toEqual([false, true]);
});
