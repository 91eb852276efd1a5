import { expect, test, vi } from 'vitest';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { gg } from '#src/framework/gg';
import { gold, openShop, type runtimes } from './fixture';

test('paid goods are delivered, booked and reported once', async () => {
  const shop = openShop();
  const paid = vi.fn();
  gg.eventManager.on('MoneyBuyChange', paid);
  const delivery = { error: 0, rewards: [gold], normalMCState: 1, pvePassCoupon: 2 };
  shop.answer('shop/shopBuyV1', { ...delivery, goldenMCState: null });
  const { success, fail } = await shop.buy({ configId: 8 });
  expect(shop.paths()).toEqual(['shop/getUnissuedOrderV1', 'shop/generateOrderV1', 'shop/shopBuyV1']);
  expect(shop.payments[0]).toMatchObject({ price: 6, productId: '105', productDesc: '礼包', customId: '1_105_1' });
  expect(shop.sent[2]!.body).toMatchObject({ index: 105, configId: 8, cpOrderNo: '1_105_1', purchaseToken: 'token' });
  expect(success).toHaveBeenCalledExactlyOnceWith(delivery);
  expect(fail).not.toHaveBeenCalled();
  expect(paid).toHaveBeenCalledExactlyOnceWith(6);
  expect(shop.record).toEqual({ monthlyCardState: { normalMCState: 1 }, pvePassCoupon: 2 });
  expect(shop.panels).toEqual([]);
});

test.each<[keyof typeof runtimes, order: string | null, customId: string, delivery: string]>([
  ['wxAndroid', null, '', 'shopBuyAndroidV1'],
  ['wxIos', 'generateOrderV1', '1_105_1', 'shopBuyV1'],
  ['byteDance', 'generateOrderV1', '1_105_1', 'shopBuyV1'],
  ['qq', 'getPreOrderV1', 'pre', 'shopBuyQQAndroidV1'],
  ['huawei', 'generateHwOrderV1', '1_105_1', 'shopBuyHWAndroidV1'],
  ['nativeIos', 'generateOrderV1', '1_105_1', 'shopBuyAppIosV1'],
  ['nativeAndroid', 'generateOrderV1', '1_105_1', 'shopBuyAppAndroidV1'],
])('on %s the order is made by %s and named "%s" to the platform', async (runtime, order, customId, delivery) => {
  const shop = openShop(runtime);
  const { success } = await shop.buy();
  const [last, ...others] = shop.paths().reverse();
  expect(last).toBe(`shop/${delivery}`);
  expect(others.filter((path) => path !== 'shop/getUnissuedOrderV1')).toEqual(order ? [`shop/${order}`] : []);
  expect(shop.payments[0]!.customId).toBe(customId);
  expect(shop.sent.at(-1)!.body.sessionKey).toBe(runtime === 'wxAndroid' ? 'platform-key' : '');
  expect(success).toHaveBeenCalledOnce();
});

test.each([
  { code: 0, isConsumed: true, toasts: [] },
  { code: 2011, isConsumed: true, toasts: ['该订单已经下发过奖励'] },
  { code: 2010, isConsumed: false, toasts: ['已经购买过该商品，请联系客服'] },
  { code: 2900, isConsumed: false, toasts: [] },
  { code: 2008, isConsumed: false, toasts: [] },
  { code: 2009, isConsumed: false, toasts: [] },
  { code: 2017, isConsumed: false, toasts: [] },
  { code: -3, isConsumed: false, toasts: [] },
])('a purchase is consumed only when it was delivered: $code', async ({ code, isConsumed, toasts }) => {
  for (const runtime of ['huawei', 'nativeIos'] as const) {
    const shop = openShop(runtime);
    shop.answer(runtime === 'huawei' ? 'shop/shopBuyHWAndroidV1' : 'shop/shopBuyAppIosV1', { error: code });
    const { ends, success } = await shop.buy();
    expect(shop.consumed.mock.calls).toEqual(isConsumed ? [['token']] : []);
    expect(shop.finished.mock.calls).toEqual(isConsumed ? [['token']] : []);
    expect([ends, success.mock.calls.length]).toEqual([1, code === 0 ? 1 : 0]);
    expect(shop.toasts).toEqual(toasts);
  }
});

test('a delivery that stays pending is asked for nine times in 21 seconds', async () => {
  const shop = openShop();
  const reply = { error: 2017 };
  shop.answer('shop/shopBuyV1', reply);
  const { fail } = await shop.buy({}, 20_500);
  expect(fail).not.toHaveBeenCalled();
  await shop.pass(1000);
  expect(fail).toHaveBeenCalledExactlyOnceWith(reply, true);
  expect(shop.paths().filter((path) => path === 'shop/shopBuyV1')).toHaveLength(9);
  // the overlay stands from the second reply to the fourth
  expect(shop.overlay.changes).toEqual([
    [true, 4],
    [false, 6],
  ]);
});

const troubles = [null, 502, '', '{}', '<html>'];

test.each(['shop/getUnissuedOrderV1', 'shop/generateOrderV1'] as const)(
  'trouble at %s ends the purchase once, before the payment',
  async (path) => {
    for (const trouble of troubles) {
      const shop = openShop();
      shop.answer(path, trouble);
      const { ends, fail } = await shop.buy();
      expect([ends, fail.mock.calls.length, shop.toasts.length, shop.payments.length]).toEqual([1, 1, 1, 0]);
      expect(shop.overlay.changes).toEqual([]);
    }
  },
);

test('a delivery whose reply is lost is asked for again under its id, while the player can go on', async () => {
  const shop = openShop();
  const pending = { error: 2017 };
  shop.answer('shop/shopBuyV1', pending, pending, ...troubles, { error: 0, rewards: [gold] });
  const { success, fail } = await shop.buy({}, 15_000);
  expect([success.mock.calls.length, fail.mock.calls.length, shop.overlay.isUp]).toEqual([0, 0, false]);
  await shop.pass(30_000);
  expect([success.mock.calls.length, fail.mock.calls.length, shop.payments.length]).toEqual([1, 0, 1]);
  const ids = shop.sent.filter(({ path }) => path === 'shop/shopBuyV1').map(({ body }) => body.requestId);
  expect([ids.length, new Set(ids).size, new Set(ids.slice(2)).size]).toEqual([8, 3, 1]);
});

test.each<[keyof typeof runtimes, number, EShopChannel]>([
  ['browser', 999, EShopChannel.mall],
  ['browser', 105, EShopChannel.newYear],
  ['qq', 401, EShopChannel.recommonPlantGift],
  ['huawei', 401, EShopChannel.recommonPlantGift],
])('nobody pays for what can’t be delivered: on %s, goods %i by channel %i', async (runtime, goodsId, channel) => {
  const shop = openShop(runtime);
  const { fail } = await shop.buy({ goodsId, channel });
  expect(fail).toHaveBeenCalledOnce();
  expect(shop.payments).toEqual([]);
  expect(shop.paths().filter((path) => path !== 'shop/getUnissuedOrderV1')).toEqual([]);
  expect(shop.toasts).toEqual(['商品不存在']);
});

test.each([
  ['huawei', 'obtainOwnedPurchases'],
  ['nativeIos', 'getUnfinishedOrders'],
  ['qq', 'getCurrentSessionKey'],
] as const)('on %s, a player whose platform refuses %s reads why nothing is charged', async (runtime, question) => {
  const shop = openShop(runtime);
  vi.mocked(shop.platform[question]).mockRejectedValue(60050);
  expect((await shop.buy()).fail).toHaveBeenCalledOnce();
  expect(shop.payments).toEqual([]);
  expect(shop.toasts).toEqual(['支付服务繁忙，请稍后再试']);
});

test('a cancelled payment delivers nothing, and a minor is told of the spending limit', async () => {
  const shop = openShop();
  vi.mocked(shop.platform.requestGamePayment).mockImplementation((info) => info.fail?.('cancelled'));
  expect((await shop.buy()).fail).toHaveBeenCalledOnce();
  shop.answer('shop/generateOrderV1', { error: 5000, msg: '超过限额' });
  expect((await shop.buy()).fail).toHaveBeenCalledOnce();
  expect(shop.paths()).not.toContain('shop/shopBuyV1');
  expect(shop.panels).toEqual([{ panel: 'GameRechargeTips' }]);
});

test('without the platform’s session key the order stays open', async () => {
  const shop = openShop('wxAndroid');
  vi.mocked(shop.platform.getCurrentSessionKey).mockRejectedValue(new Error('expired'));
  expect((await shop.buy()).fail).toHaveBeenCalledExactlyOnceWith(undefined, true);
  expect([shop.toasts, shop.paths()]).toEqual([['设备sessionKey获取失败'], ['shop/getUnissuedOrderV1']]);
});

test('neither session keys nor purchase tokens are logged', async () => {
  const shop = openShop('wxAndroid');
  const log = vi.spyOn(gg.logger, 'log');
  await shop.buy();
  expect(shop.sent.at(-1)!.body).toMatchObject({ sessionKey: 'platform-key', purchaseToken: 'token' });
  expect([...log.mock.calls.flat(), ...shop.console].join()).not.toMatch(/platform-key|"token"/);
});
