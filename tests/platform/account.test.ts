import { expect, test } from 'vitest';
import { vq_common } from '#src/platform/vq_common';
import { loginOf, platformWorld } from './fixture';

test('reports wait for the account, pass the filter then, and go out newest first', () => {
  platformWorld({ platform: { isWeb: false } });
  const sent: unknown[] = [];
  vq_common.platform.reportEvent = (id) => void sent.push(id);
  for (const id of [1, 2, 3, 4]) vq_common.mpsdk.reportEvent(id);
  vq_common.config._setUMSConfig({ reportfilter: '2' });
  vq_common.mpsdk.loginInfo = loginOf({ openid: '' });
  expect(sent).toEqual([]);
  vq_common.mpsdk.loginInfo = loginOf({ openId: 'x', unionId: 'y' });
  expect(sent).toEqual([4, 3, 1]);
  expect(vq_common.mpsdk.account).toMatchObject({ openid: 'x', unionid: 'y', createTime: 0 });
  vq_common.mpsdk.reportEventOnce(20010, '1.0.5');
  vq_common.mpsdk.reportEventOnce(20010, '1.0.5');
  expect(sent).toEqual([4, 3, 1, 20010]);
});

test('the user data of each runtime gets the field names of the game', () => {
  platformWorld();
  vq_common.mpsdk.loginInfo = { ...loginOf({}), userinfo: { nickname: 'a', headimgurl: 'b', sex: 1, city: 'c' } };
  expect(vq_common.mpsdk.userinfo).toEqual({ nickName: 'a', avatarUrl: 'b', gender: 1, city: 'c' });
});

test.each([
  ['abcdefghijkLMNOpqrstuvwxYZ01', 'LMNOYZ01'],
  ['abcdefghijkLMNOpqrstuvwxYZ0', null],
])('the short id of %s', (openid, short) => {
  platformWorld();
  vq_common.mpsdk.loginInfo = loginOf({ openid });
  expect(vq_common.mpsdk.shortid).toBe(short);
});
