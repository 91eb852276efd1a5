import { beforeEach, expect, test } from 'vitest';
import { gg } from '#src/framework/gg';
import { Login, LoginResult } from '#src/network/proto/messages';
import { JoinC2S } from '#src/network/proto/ProtoChampionships';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import { NetMgr } from '#src/network/socket/NetMgr';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { AccMgr } from '#src/start/account/AccMgr';
import { socketWorld } from '#tests/network/socket/fixture';
import { loginOf } from '#tests/platform/fixture';

const [LOGIN, JOIN] = [65537, 262146];
let world: ReturnType<typeof socketWorld>;

beforeEach(async () => {
  world = socketWorld();
  Object.assign(gg, { userMgr: { userSocketId: '' } });
  vq_common.config._init('10001', '10001');
  vq_common.config.gameid = '77';
  vq_common.mpsdk.loginInfo = loginOf({ openid: 'primary' });
  await mpsdk.initWithAccount('10001', '10001', { openid: 'channel' });
  for (let i = 0; i < 2; i++) AccMgr.instance.init();
  NetMgr.instance.connect();
  NetMgr.instance.send(new JoinC2S());
  world.socket.open();
});

const accept = () => world.socket.say('ProtoAccountLoginResultS2C', LoginResult.encode({ userId: 'me' }));

test('each new connection logs in once, and then the waiting messages are sent', () => {
  expect(Login.decode(world.socket.frames[0]!.data)).toMatchObject({
    player: { gameId: 77, openId: 'primary', serverId: 201 },
    channelPlayer: { gameId: 10001, openId: 'channel', serverId: 201 },
  });
  expect(world.socket.ids).toEqual([LOGIN]);
  accept();
  expect(world.socket.ids).toEqual([LOGIN, JOIN]);
  expect(gg.userMgr.userSocketId).toBe('me');
  world.socket.drop();
  world.clock.advance(1000);
  world.socket.open();
  accept();
  expect(world.socket.ids).toEqual([LOGIN]);
});

test('a refused login is tried again, and the waiting messages are not lost', () => {
  world.socket.say('ProtoAccountLoginResultS2C', undefined, ProtoErrorCode.系统其它错误);
  expect(world.socket.ids).toEqual([LOGIN]);
  world.clock.advance(2000);
  accept();
  expect(world.socket.ids).toEqual([LOGIN, LOGIN, JOIN]);
});
