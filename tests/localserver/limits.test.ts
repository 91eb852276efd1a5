import { EventEmitter } from 'node:events';
import { expect, onTestFinished, test } from 'vitest';
import { userIdOf } from '#localserver/services/player';
import type { Connection } from '#localserver/socket/Session';
import { SocketServer } from '#localserver/socket/SocketServer';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { ExternalMessage, Login, Notice } from '#src/network/proto/messages';
import { deployment } from '#src/platform/records/deployment';
import { localServer } from './client';

const { PARAM_ERROR } = ResCode;

test('a small body that unpacks to a large one is refused', async () => {
  const me = (await localServer()).player();
  await me.login();
  const spend = (filling: number) =>
    me.scrambled('itemSpend/spendGoldCoinV1', { spendNum: 1, filling: ' '.repeat(filling) });
  expect(await spend(100_000)).toMatchObject({ error: 0 });
  expect(await spend(3_000_000)).toMatchObject({ error: PARAM_ERROR });
});

test('names are short, and a run has an end', async () => {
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

test('others are shown a picture of the game or of a host that is allowed, never any address', async () => {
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

test('who never reads is cut off before he fills the memory', () => {
  const server = new SocketServer({ accounts: { get: () => '{}' }, userIdOf });
  const deaf = new Deaf();
  server.add(deaf);
  const data = Login.encode({ player: { gameId: 1, openId: 'deaf', serverId: 201 } }).finish();
  deaf.emit('message', ExternalMessage.encode({ cmdCode: 1, cmdMerge: 65537, data }).finish());
  const notice = Notice.decode(Notice.encode({ type: 2, content: '花'.repeat(100_000) }).finish());
  for (let i = 0; i < 100; i++) server.sendNotice(notice);
  expect([deaf.isOpen, deaf.bufferedAmount < 5_000_000]).toEqual([false, true]);
});
