import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { vq_platform_wx } from '#src/platform/adapters/mini/wx/vq_platform_wx';
import { type Host, host } from '#src/platform/host';
import { vq_common_def_report } from '#src/platform/names/vq_common_def_report';
import { deployment } from '#src/platform/records/deployment';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { request } from '../native/fixture';
import { miniWorld, type Name, names } from './fixture';

async function pay(name: Name, os: Host['os'], reply: object | null, more: object = {}) {
  const game = await miniWorld(name, { os, platform: { cpId: 'cp', cpKey: 'signing key', appId: 'app' }, ...more });
  vq_common.platform.login({});
  await game.pass(1000);
  const path = os === 'ios' ? 'ios/PreOrder' : 'android/clientwxCheckBalance';
  if (reply) game.server.answer(path as never, reply as never);
  else game.server.spoil(path as never, 'drop');
  const { heard, callbacks } = request('success', 'fail');
  const goods = { price: 6, productId: '105', productName: '礼包', customId: 'order' };
  vq_common.platform.requestGamePayment({ ...goods, ...callbacks });
  await game.pass(20_000);
  return { ...game, heard, sent: game.server.to(path as never)[0] };
}

test.each([
  [{ ErrorCode: '0', Balance: 60 }, 0],
  [{ ErrorCode: '0', Balance: 59 }, 1],
  [{ ErrorCode: 0, Balance: 60 }, 1],
  [null, 1],
])('WeChat with the balance %o opens %d payments', async (reply, opened) => {
  const { fake, heard, sent } = await pay('wx', 'android', reply);
  const payments = fake.questions('requestMidasPayment');
  expect([heard, payments.length]).toEqual([['success'], opened]);
  for (const payment of payments) expect(payment).toMatchObject({ buyQuantity: 60, mode: 'game', zoneId: '1' });
  if (sent) expect(sent.body).toMatchObject({ gameId: 7, openId: 'me', sessionKey: 'secret key' });
});

test.each([
  [{ error: 1 }, 'success', 1],
  [null, 'fail', 0],
])(
  'a payment in WeChat on iOS sends a signed link, and then opens the customer service',
  async (reply, outcome, opened) => {
    const { fake, heard, sent } = await pay('wx', 'ios', reply);
    expect([heard, fake.questions('openCustomerServiceConversation').length]).toEqual([[outcome], opened]);
    if (!sent) return;
    const link = String(sent.body.payToken);
    const [query = '', sign] = link.slice(link.indexOf('?') + 1).split('&sign=');
    expect(sign).toBe(createHash('md5').update(`${query}#signing key`).digest('hex'));
    expect(query).toMatch(/^amount=1&cp_id=cp&cp_orderid=order&create_time=\d+&ext_data=\{"gameId":"7_7",/);
    expect(query).toMatch(/&price=6&product_id=105&product_name=56S85YyF&token=secret token$/);
  },
);

test.each([
  ['tt', 'android', 'requestGamePayment', { buyQuantity: 60, customId: 'order' }],
  ['tt', 'ios', 'openAwemeCustomerService', { buyQuantity: 60, customId: 'order' }],
  ['qq', 'android', 'requestMidasPayment', { starCurrency: 60, prepayId: 'order' }],
  ['qq', 'ios', null, {}],
  ['huawei', 'android', 'createPurchaseIntent', {}],
] as const)('%s on %s asks for %s', async (name, os, operation, order) => {
  const { fake, heard } = await pay(name, os, {});
  expect(heard).toEqual([operation ? (name === 'huawei' ? ['success', 'token'] : 'success') : 'fail']);
  if (operation) expect(fake.questions(operation)).toEqual([expect.objectContaining(order)]);
  if (name !== 'huawei') return;
  const { purchaseIntentReq } = fake.questions('createPurchaseIntent')[0]!;
  expect(purchaseIntentReq).toMatchObject({
    applicationID: 'app',
    productId: `${deployment.miniGames.huaweiProductPrefix}105`,
    developerPayload: '{"customId":"order"}',
  });
});

test('an old version of ByteDance on iOS can’t take payments', async () => {
  const game = await miniWorld('tt', { os: 'ios' });
  game.fake.runtime.getSystemInfoSync = () => ({ SDKVersion: '2.63.9', screenWidth: 1, screenHeight: 1 });
  const { heard, callbacks } = request('success', 'fail');
  vq_common.platform.requestGamePayment(callbacks);
  await game.pass(100);
  expect([heard, game.fake.questions('openAwemeCustomerService')]).toEqual([['fail'], []]);
});

test.each(names)('%s keeps its secrets out of the log', async (name) => {
  for (const os of ['android', 'ios'] as const) {
    const { console, pass } = await pay(name, os, {});
    const { platform } = vq_common;
    platform.getCurrentSessionKey().catch(() => {});
    platform.consumeOwnedPurchase('token');
    await pass(100);
    expect(console.filter((line) => /secret|"token"|signing key/.test(line))).toEqual([]);
  }
});

test('why a payment was refused stands in the log', async () => {
  const { console, fake, pass } = await miniWorld('huawei');
  fake.mood = 'refuses';
  vq_common.platform.requestGamePayment({});
  await pass(100);
  const reason = 'Error: createPurchaseIntent refused {"errMsg":"refused"} 7';
  expect(console.at(-1)).toBe(`vq_platform_huawei::requestGamePayment-> ${reason}`);
});

test('WeChat reports why it gave no operations configuration and no session key', async () => {
  const { pass, reports } = await miniWorld('wx');
  const refuse = () => Promise.reject({ errMsg: 'busy' });
  Object.assign(mpsdk, { getCurrentSessionKey: refuse });
  vi.spyOn(mpsdk.Hack, 'getOpenLevel').mockImplementationOnce(refuse);
  vq_common.platform.login({});
  await pass(1000);
  reports.mockClear();
  new vq_platform_wx(host.wx)._initUMSConfig();
  vq_common.platform.requestGamePayment({});
  await pass(100);
  expect(reports).toHaveBeenCalledWith(1028, '{"errMsg":"busy"}');
  expect(reports).toHaveBeenCalledWith(vq_common_def_report.REPORT_PAY_ERROR, '{"errMsg":"busy"}', undefined);
});

test('QQ renews its session key only when it is stale', async () => {
  const { fake, pass, server } = await miniWorld('qq');
  vq_common.platform.login({});
  await pass(1000);
  const ask = async () => {
    const key = vq_common.platform.getCurrentSessionKey().catch(() => 'refused');
    await pass(1000);
    return key;
  };
  expect(await ask()).toBe('secret key');
  fake.runtime.checkSession = ({ fail }) => fail?.();
  const path = 'reGetQQSessionKey.action' as never;
  server.answer(path, { error: 1 } as never);
  expect(await ask()).toBe('refused');
  server.answer(path, { error: 0, session_key: 'new key' } as never);
  expect(await ask()).toBe('new key');
  expect(server.to(path)[0]!.query.get('code')).toBe('code');
});
