import { type EventEmitter, on } from 'node:events';
import Fastify from 'fastify';
import { afterEach, expect, test, vi } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { luckIdOf } from '#localserver/services/player';
import { attachSocket } from '#localserver/socket/attachSocket';
import type { Connection } from '#localserver/socket/Session';
import { type ClientMessage, messageId } from '#src/network/proto/classes';
import { ExternalMessage, LoginResult, Notice, Player, ReqCheckText, ResMsg } from '#src/network/proto/messages';
import { LoginC2S } from '#src/network/proto/ProtoAccount';
import { ReqMsgC2S, ResCheckTextC2S } from '#src/network/proto/ProtoChat';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';

const cleanUp: (() => unknown)[] = [];
afterEach(async () => {
  for (const step of cleanUp.splice(0)) await step();
});

async function server() {
  const app = Fastify();
  cleanUp.push(() => app.close());
  const players = ['豆豆', '花花'];
  const accounts = {
    get: ([, openId]: readonly string[]) =>
      players.includes(openId!) ? JSON.stringify({ nick: openId, avatar: '3' } satisfies Partial<Account>) : undefined,
  };
  const socket = await attachSocket(app, { accounts, userIdOf: luckIdOf, now: () => 1234567890123 });
  await app.ready();

  async function connect(headers = {}) {
    const connection = (await app.injectWS('/websocket', { headers })) as unknown as Connection;
    const heard = on(connection as unknown as EventEmitter, 'message');
    const closed = new Promise<void>((resolve) => connection.on('close', resolve));
    const send = (message: ClientMessage) => {
      const { cmdCode, route } = message;
      const frame = { cmdCode, cmdMerge: messageId(cmdCode, route), data: message.encodeData() };
      connection.send(ExternalMessage.encode(frame).finish());
    };
    const next = async () => ExternalMessage.decode((await heard.next()).value[0]);
    return { connection, closed, send, next };
  }

  async function join(openId: string) {
    const player = await connect();
    const login = new LoginC2S();
    login.player = playerNamed(openId);
    player.send(login);
    return { ...player, answer: await player.next() };
  }
  return { socket, connect, join };
}

const playerNamed = (openId: string) => new Player({ gameId: 10001, openId, serverId: 201 });

test('a message reaches the one it is for, and shows who sent it', async () => {
  const { join } = await server();
  const [me, other] = [await join('豆豆'), await join('花花')];
  const { userId } = LoginResult.decode(me.answer.data);
  expect(userId).not.toContain('豆豆');

  const toOne = new ReqMsgC2S();
  Object.assign(toOne, { player: new Player({ openId: userId }), chatType: 1, msgType: 2, content: '7' });
  other.send(toOne);
  expect(ResMsg.decode((await me.next()).data)).toMatchObject({
    content: '7',
    time: 1234567890123,
    playerInfo: { name: '花花' },
  });
});

test('three emojis in a row all reach the opponent', async () => {
  const { join } = await server();
  const [me, other] = [await join('豆豆'), await join('花花')];
  const { userId } = LoginResult.decode(me.answer.data);
  const toOne = Object.assign(new ReqMsgC2S(), { player: new Player({ openId: userId }), chatType: 1, msgType: 2 });
  for (const content of ['7', '8', '9']) other.send(Object.assign(toOne, { content }));
  other.connection.send(ExternalMessage.encode({ cmdCode: 0, cmdMerge: 0 }).finish());
  // A refusal would come before the answer to the heartbeat.
  expect(await other.next()).toMatchObject({ cmdMerge: 0, responseStatus: 0 });
  for (const content of ['7', '8', '9']) expect(ResMsg.decode((await me.next()).data)).toMatchObject({ content });
});

test('the socket answers heartbeats and text checks, and delivers notices', async () => {
  const { join, socket } = await server();
  const me = await join('豆豆');
  me.connection.send(ExternalMessage.encode({ cmdCode: 0, cmdMerge: 0 }).finish());
  expect(await me.next()).toMatchObject({ cmdMerge: 0, responseStatus: 0 });

  const check = new ResCheckTextC2S();
  check.texts = ['一队', ''];
  me.send(check);
  expect(ReqCheckText.decode((await me.next()).data).texts).toEqual(['一队', '']);

  socket.sendNotice({ type: 2, content: '维护' });
  expect(Notice.decode((await me.next()).data)).toMatchObject({ type: 2, content: '维护' });
});

test('refusals name their reason under the id of the message', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { connect, join } = await server();
  expect((await join('nobody')).answer).toMatchObject({ cmdMerge: 65537, responseStatus: ProtoErrorCode.数据不存在 });

  const stranger = await connect();
  stranger.send(new ReqMsgC2S());
  expect(await stranger.next()).toMatchObject({ cmdMerge: 131073, responseStatus: ProtoErrorCode.请先登录 });
  stranger.connection.send(new Uint8Array([0xff]));
  expect((await stranger.next()).responseStatus).toBe(ProtoErrorCode.参数验错误);

  const me = await join('豆豆');
  me.connection.send(ExternalMessage.encode({ cmdCode: 9, cmdMerge: messageId(9, 1) }).finish());
  expect(await me.next()).toMatchObject({ cmdMerge: messageId(9, 1), responseStatus: ProtoErrorCode.路由错误 });
});

test('a page of another site gets no socket', async () => {
  const { connect } = await server();
  await (await connect({ 'sec-fetch-site': 'cross-site' })).closed;
});

test('a player who logs in elsewhere is forced off here', async () => {
  const { join } = await server();
  const phone = await join('豆豆');
  await join('豆豆');
  expect((await phone.next()).responseStatus).toBe(ProtoErrorCode.强制玩家下线);
  await phone.closed;
});
