import { expect, test, vi } from 'vitest';
import { gg } from '#src/framework/gg';
import { ResFightData } from '#src/network/proto/messages';
import { EndPrepareC2S, JoinC2S, QuitC2S, ReqFightDataC2S } from '#src/network/proto/ProtoChampionships';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import { NetMgr } from '#src/network/socket/NetMgr';
import { sockets } from '#src/network/socket/transports/sockets';
import { answer } from '#tests/kit/answer';
import { playerWorld } from '#tests/player/fixture';
import { socketWorld, TestSocket } from './fixture';

const [JOIN, QUIT, FIGHT] = [262146, 262149, 262152];

test('a channel has one connection, at the address of the platform record', () => {
  const world = socketWorld({ platform: { socketUrl: 'ws://game.test/websocket' } });
  const { net } = world;
  net.addNet();
  expect(net.send(new JoinC2S())).toBe(false);
  expect([net.connect(), net.connect()]).toEqual([true, false]);
  world.socket.open();
  expect(net.connect()).toBe(false);
  expect(world.opened.map(({ url }) => url)).toEqual(['ws://game.test/websocket']);
});

test('messages sent before the connection opens wait for the login and go out once, in order', () => {
  const { net, opened } = socketWorld();
  net.connect();
  for (const message of [new JoinC2S(), new QuitC2S()]) expect(net.send(message)).toBe(true);
  opened[0]!.open();
  expect(opened[0]!.ids).toEqual([]);
  net.checkRequest();
  net.checkRequest();
  expect(opened[0]!.ids).toEqual([JOIN, QUIT]);
});

test('messages that the closed socket can’t take wait for the next login', () => {
  const world = socketWorld();
  const { net } = world;
  net.connect();
  net.send(new JoinC2S());
  world.socket.drop();
  net.checkRequest();
  world.clock.advance(1000);
  world.socket.open();
  net.checkRequest();
  expect(world.socket.ids).toEqual([JOIN]);
});

test('a request is answered once, first in first out, and asked again after a reconnect', () => {
  const world = socketWorld();
  const { net } = world;
  const answers: string[] = [];
  const wait = (name: string) => () => void answers.push(name);
  net.connect();
  world.socket.open();
  net.request(new ReqFightDataC2S(), wait('first'));
  net.request(new ReqFightDataC2S(), wait('second'));
  expect(net.requestUnique(new ReqFightDataC2S(), wait('third'))).toBe(false);
  world.socket.say('ProtoChampionshipsResFightDataS2C');
  expect(answers).toEqual(['first']);
  world.socket.drop();
  world.clock.advance(1000);
  world.socket.open();
  net.checkRequest();
  expect(world.socket.ids).toEqual([FIGHT]);
  for (let i = 0; i < 2; i++) world.socket.say('ProtoChampionshipsResFightDataS2C');
  expect(answers).toEqual(['first', 'second']);
});

test('a message becomes its event, refused ones included; the callback hears it first', () => {
  const { net, opened } = socketWorld();
  const heard: unknown[] = [];
  net.connect();
  const socket = opened[0]!;
  socket.open();
  net.request(new ReqFightDataC2S(), ({ errorCode }) => void heard.push(errorCode));
  gg.eventManager.on('ProtoChampionshipsResFightDataS2C', ({ errorCode, obj }) => {
    heard.push([errorCode, obj.id, obj.fightData]);
  });
  socket.say('ProtoChampionshipsResFightDataS2C', undefined, ProtoErrorCode.请先登录);
  socket.say('ProtoChampionshipsResFightDataS2C', ResFightData.encode({ id: 4, fightData: '{}' }));
  expect(heard).toEqual([-1004, [-1004, 0, ''], [0, 4, '{}']]);
});

test.each([
  ['an unknown id', { cmdMerge: 65538 }, '无效路由'],
  ['a frame of garbage', new Uint8Array([0xff, 0xff]), 'decode error'],
  ['a message of garbage', { cmdMerge: FIGHT, data: new Uint8Array([0x0a]) }, 'decode error'],
])('%s is logged, and the connection goes on', (_case, frame, words) => {
  const { net, opened, console } = socketWorld();
  const emit = vi.spyOn(gg.eventManager, 'emit');
  net.connect();
  opened[0]!.open();
  emit.mockClear();
  opened[0]!.sayRaw(frame);
  expect(emit).not.toHaveBeenCalled();
  expect(console.join('\n')).toContain(words);
  expect(net.send(new JoinC2S())).toBe(true);
});

test('a heartbeat is sent after five quiet seconds, and a new connection is opened after ten', () => {
  const world = socketWorld();
  const { net } = world;
  net.connect();
  const first = world.socket;
  first.open();
  first.say(null);
  world.clock.advance(4000);
  first.say(null);
  world.clock.advance(4999);
  expect(first.ids).toEqual([]);
  world.clock.advance(5000);
  expect(first.ids).toEqual([0]);
  expect(first.readyState).toBe(1);
  world.clock.advance(1);
  expect(first.readyState).toBe(2);
  // a lost network doesn't even tell of the end
  world.clock.advance(1000);
  world.socket.open();
  expect(world.opened).toHaveLength(2);
  // the old socket has nothing to say any more
  first.drop();
  world.clock.advance(5000);
  expect(world.opened).toHaveLength(2);
  expect(net.send(new JoinC2S())).toBe(true);
});

test('a connection that falls silent before its first message is replaced', () => {
  const world = socketWorld();
  world.net.connect();
  world.socket.open();
  world.clock.advance(11_000);
  expect(world.opened).toHaveLength(2);
});

test('a refused connection is tried again every second until one opens', () => {
  const world = socketWorld();
  const { net } = world;
  const { open } = sockets;
  let refusals = 3;
  sockets.open = (url, certificate) => {
    if (refusals-- > 0) throw new Error('no sockets now');
    return open(url, certificate);
  };
  expect(net.connect()).toBe(false);
  net.send(new JoinC2S());
  world.clock.advance(3000);
  world.socket.open();
  net.checkRequest();
  expect(world.socket.ids).toEqual([JOIN]);
});

test('a player who is forced off stays off until the lobby connects again', () => {
  const world = socketWorld();
  const { net } = world;
  net.connect();
  world.socket.open();
  world.socket.say(null, undefined, ProtoErrorCode.强制玩家下线);
  world.socket.drop();
  world.clock.advance(60_000);
  expect(world.opened).toHaveLength(1);
  expect(net.connect()).toBe(true);
});

test('a player who is forced off though this device has the login is connected again', async () => {
  const { pass, server } = await playerWorld();
  answer({ login: { getAtk: () => 'MINE', loginServerOver: true } });
  server.sessionKey = 'MINE';
  const opened: TestSocket[] = [];
  sockets.open = (url) => {
    opened.push(new TestSocket(url));
    return opened.at(-1)!;
  };
  const net = NetMgr.instance;
  net.addNet();
  net.connect();
  opened[0]!.open();
  opened[0]!.say(null, undefined, ProtoErrorCode.强制玩家下线);
  opened[0]!.drop();
  await pass(6000);
  expect(opened).toHaveLength(2);
});

test('a device that wakes up takes no connection from the one on which the player is now playing', () => {
  const world = socketWorld();
  const { clock, net, opened } = world;
  let answer: 'none' | 'here' | 'elsewhere' = 'none';
  gg.gameMgr.checkIsLoginOut = (proceed, later) => {
    if (answer === 'none') later?.();
    if (answer === 'here') proceed?.();
  };
  const wake = (): void => {
    world.socket.open();
    world.socket.drop();
    clock.advance(5000);
  };
  net.connect();
  wake();
  expect(opened).toHaveLength(1);
  answer = 'here';
  clock.advance(1000);
  expect(opened).toHaveLength(2);
  answer = 'elsewhere';
  wake();
  expect(opened).toHaveLength(2);
});

test('messages sent before the server has answered the device check wait for the next login', () => {
  const world = socketWorld();
  const { clock, net } = world;
  let isAway = true;
  gg.gameMgr.checkIsLoginOut = (proceed, later) => (isAway ? later : proceed)?.();
  net.connect();
  world.socket.open();
  world.socket.drop();
  clock.advance(5000);
  expect(net.send(new JoinC2S())).toBe(true);
  isAway = false;
  clock.advance(1000);
  world.socket.open();
  net.checkRequest();
  expect(world.socket.ids).toEqual([JOIN]);
});

test('a channel closed between two connections can connect again', () => {
  const world = socketWorld();
  const { net } = world;
  net.connect();
  world.socket.drop();
  net.close();
  world.clock.advance(5000);
  expect(world.opened).toHaveLength(1);
  expect(net.connect()).toBe(true);
});

test('a mini-game runtime gets a buffer that holds just the frame', () => {
  const sent: ArrayBuffer[] = [];
  let opened = () => {};
  const connectSocket = vi.fn(() => ({
    onOpen: (callback: () => void) => void (opened = callback),
    onMessage() {},
    onError() {},
    onClose() {},
    send: ({ data }: { data: ArrayBuffer }) => void sent.push(data),
    close() {},
  }));
  const { net } = socketWorld({ host: { runtime: 'wxgame', wx: { connectSocket } } });
  const message = new EndPrepareC2S();
  message.battleLineup = '[]';
  net.connect();
  expect(net.send(message)).toBe(true);
  opened();
  net.send(message);
  expect(sent.map(({ byteLength }) => byteLength)).toEqual([12]);
  expect(connectSocket).toHaveBeenCalledTimes(1);
});
