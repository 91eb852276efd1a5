import { expect, test, vi } from 'vitest';
import { platform } from '#src/platform/records/current';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { nativeWorld, type Os, request } from './fixture';

const answers = {
  android: { account: { openId: 'me', unionId: 'union' }, userinfo: { name: '土豆', icon: 'face.png' } },
  ios: { code: 'code' },
};

/** Logs in as the boot panel does, and tells what happens in which order. */
function logIn() {
  const { heard, callbacks } = request('success', 'fail');
  const { event } = vq_common;
  for (const name of ['EVT_LOGIN_SUCCESS', 'EVT_LOGIN_FAIL', 'EVT_MPSDK_ACCOUNT_OK'] as const) {
    event.on(name, heard, () => void heard.push(name));
  }
  const success = () => {
    expect(vq_common.mpsdk.openid).toBeTruthy();
    heard.push('success');
  };
  vq_common.platform.login({ platform: 'wx', fail: callbacks.fail, success });
  return heard;
}

test.each<Os>(['android', 'ios'])('a login on %s becomes the primary account', async (os) => {
  const { answer, pass, server, sent, calls } = await nativeWorld(os);
  const primaryAccount = { serverId: 203, primaryGameId: '8', primaryOpenId: 'first' };
  server.answer('userInfo/getOpenIdV1', { primaryAccount });
  const user = vi.spyOn(mpsdk.TDReport, 'cpCoutomInitAfterMpsdkInited');
  const heard = logIn();
  // an app that answers twice
  await answer('logincomplete', answers[os]);
  await answer('logincomplete', answers[os]);
  await pass(1000);
  expect(heard).toEqual(['EVT_LOGIN_SUCCESS', 'success', 'EVT_MPSDK_ACCOUNT_OK']);
  expect([vq_common.mpsdk.openid, vq_common.config.gameid]).toEqual(['first', '8']);
  expect(user).toHaveBeenCalledWith('first_203');
  expect(sent('login')).toHaveLength(1);
  const tracked = calls.filter(({ method }) => method === 'trackDevice').map(({ values }) => values);
  if (os === 'ios') {
    expect(tracked).toEqual([
      ['first', 2, 0],
      ['first', 4, 0],
    ]);
  } else {
    expect(sent('trackDevice')).toMatchObject([
      { openid: 'first', type: 2, value: 0 },
      { openid: 'first', type: 4, value: 0 },
    ]);
    expect(vq_common.mpsdk.userinfo).toMatchObject({ nickName: '土豆', avatarUrl: 'face.png' });
  }
});

const failed = ['fail', expect.objectContaining({ code: 0 })];

test.each([
  ['the account step is lost', 'drop'],
  ['the account step is refused', 'error'],
  ['the answer can’t be read', null],
] as const)('%s: the player may try again', async (_what, trouble) => {
  for (const os of ['android', 'ios'] as const) {
    const { answer, pass, server } = await nativeWorld(os);
    if (trouble) server.spoil('userInfo/getOpenIdV1', trouble);
    const heard = logIn();
    await answer('logincomplete', trouble ? answers[os] : '{"account');
    await pass(5000);
    expect(heard).toEqual(['EVT_LOGIN_SUCCESS', failed]);
    heard.length = 0;
    vq_common.event.offWithCaller(heard);
    const again = logIn();
    await answer('logincomplete', answers[os]);
    await pass(1000);
    expect(again).toEqual(['EVT_LOGIN_SUCCESS', 'success', 'EVT_MPSDK_ACCOUNT_OK']);
  }
});

test('a platform that never answers the iOS app makes the login fail instead of wait for ever', async () => {
  const { answer, pass } = await nativeWorld('ios');
  vi.spyOn(mpsdk, 'initWithWXCode').mockReturnValue(new Promise(() => {}));
  const heard = logIn();
  await answer('logincomplete', answers.ios);
  await pass(20_000);
  expect(heard).toEqual(['EVT_LOGIN_SUCCESS', failed]);
});

test.each<Os>(['android', 'ios'])('the app on %s refuses the login', async (os) => {
  const { answer, pass } = await nativeWorld(os);
  const heard = logIn();
  await answer('loginerror', '12');
  await answer('logincomplete', answers[os]);
  await pass(1000);
  const told = ['fail', expect.objectContaining({ code: 12 })];
  expect(heard).toEqual(os === 'ios' ? [told, 'EVT_LOGIN_FAIL'] : [told]);
});

test('while the servers are stopped no login gets through', async () => {
  const upper = { navigation: { showStopServerTipWin: () => true } };
  const { answer, pass, server } = await nativeWorld('android', { upper });
  const heard = logIn();
  await answer('logincomplete', answers.android);
  await pass(1000);
  expect(heard).toEqual(['EVT_LOGIN_SUCCESS']);
  expect(server.to('userInfo/getOpenIdV1')).toEqual([]);
});

test.each([
  [{ nickName: '土豆' }, true],
  [{ error: 5 }, false],
])('an account that the game server checks itself: %o', async (reply, isGood) => {
  const { answer, pass, server, sent, clock } = await nativeWorld('android');
  server.answer('userInfo/marVerifyUser', reply);
  vi.spyOn(mpsdk.Account, 'getAccount').mockReturnValue({ openid: 'mar', createTime: clock.now() });
  const { heard, callbacks } = request('success', 'fail');
  vq_common.platform.login({ platform: 'mar', ...callbacks });
  await answer('logincomplete', { userID: 'mar', token: 'secret' });
  await pass(1000);
  expect(server.to('userInfo/marVerifyUser')[0]!.body).toMatchObject({ openId: 'mar', token: 'secret' });
  expect(heard).toMatchObject(isGood ? [['success', { userinfo: reply }]] : [failed]);
  const command = { cmd: 'submitExtra', param: expect.stringContaining('"dataType":2,"roleID":"mar"'), index: 0 };
  expect(sent('callbridge')).toEqual(isGood ? [command] : []);
});

const certified = (open: unknown, version: string) => JSON.stringify({ open, version });

test.each([
  [certified('1', '9'), true],
  [certified(1, '9'), true],
  [certified('1', '8'), false],
  [certified('0', '9'), false],
  ['', false],
])('the certification %s means a store review: %s', async (certification, isAudit) => {
  const { sent } = await nativeWorld('ios', {
    platform: { version: '9', isAudit: !isAudit },
    operations: { certification },
  });
  expect(platform.isAudit).toBe(isAudit);
  logIn();
  expect(sent('login')).toHaveLength(isAudit ? 0 : 1);
});

test('each login of a store reviewer is a new guest', async () => {
  const { pass } = await nativeWorld('ios', { platform: { isWhiteApk: true, chooseServer: 203 } });
  const ids = [];
  for (let i = 0; i < 2; i++) {
    const heard = logIn();
    await pass(10);
    expect(heard).toEqual(['success', 'EVT_MPSDK_ACCOUNT_OK']);
    vq_common.event.offWithCaller(heard);
    expect(vq_common.mpsdk.userinfo).toMatchObject({ nickName: '匿名玩家', openid: vq_common.mpsdk.openid });
    ids.push(vq_common.mpsdk.openid);
  }
  expect(vq_common.platform.getServerId()).toBe(203);
  expect(ids[0]).not.toBe(ids[1]);
});

test.each<Os>(['android', 'ios'])('%s gets its servers from the operators, after a failure too', async (os) => {
  const { server, pass } = await nativeWorld(os);
  const chooseDomain = vi.spyOn(mpsdk.Hack, 'switchGFDomain');
  const servers = { serverURL: 'http://a/', outTestServerUrl: 'http://test/', socketUrl: 'ws://a' };
  server.operations = { ...servers, defense_type: '0' };
  server.spoil('operations', 'drop', 'garble');
  vq_common.event.on('EVT_MPSDK_UMSCONFIG_OK', null, () => {
    platform.serverURL = 'http://chosen/data/';
  });
  vq_common.platform._init();
  await pass(20_000);
  expect(platform).toMatchObject({
    serverURL: 'http://a/data/',
    serverURL1: 'http://a/data2/',
    outTestServerUrl: 'http://test/data/',
    socketUrl: 'ws://a',
  });
  expect(chooseDomain).toHaveBeenLastCalledWith(0);
});
