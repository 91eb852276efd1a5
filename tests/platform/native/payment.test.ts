import { expect, test } from 'vitest';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { vq_common } from '#src/platform/vq_common';
import { type ServerTables, serverTables } from '#src/tables/server/index';
import { FakeApp } from './FakeApp';
import { nativeWorld, type Os, request } from './fixture';

const goods = { price: 6, productId: '105', productName: '礼包', customId: 'order' };
const verify = 'shop/receiptVerifyAppIosV1';

function pay(more: object = {}) {
  const { heard, callbacks } = request('success', 'fail');
  vq_common.platform.requestGamePayment({ ...goods, ...callbacks, ...more });
  return heard;
}

test('Android is told the product, the price and the order of a payment', async () => {
  const { sent } = await nativeWorld('android');
  pay();
  const [order] = sent('pay') as [{ extension: string }];
  expect(order).toMatchObject({ productId: '105', productName: '礼包', price: 6, orderId: 'order' });
  expect(order).not.toHaveProperty('productDesc');
  expect(JSON.parse(order.extension)).toMatchObject({
    gameId: '7_7',
    orderId: 'order',
    serverId: null,
    platform: 'tt',
  });
});

test.each<Os>(['android', 'ios'])(
  'of two payments at once on %s the second is refused, and the answer belongs to the first',
  async (os) => {
    const { answer, pass, sent } = await nativeWorld(os);
    const first = pay();
    expect(pay()).toEqual([['fail', null]]);
    await answer('payfail');
    await answer('payfail');
    expect(first).toEqual([['fail', null]]);
    const silent = pay();
    await pass(60_000);
    const next = pay();
    await answer('payfail');
    expect([silent, next]).toEqual([[], [['fail', null]]]);
    expect(sent('pay')).toHaveLength(3);
  },
);

test('outside of an app a payment fails', async () => {
  for (const os of ['android', 'ios'] as const) {
    const { window } = await nativeWorld(os, { alone: true });
    expect([pay(), window.isUp]).toEqual([[['fail', null]], false]);
  }
});

const receipt = (id: string, customId = 'order') => ({ receipt: `receipt of ${id}`, customId, productId: '105' });

test('a store purchase stays in the store until it is delivered', async () => {
  const { answer, sent, server, pass, window } = await nativeWorld('ios');
  server.answer(verify, {});
  const heard = pay();
  expect(sent('pay')).toEqual([{ 1: 'order', 2: '105', 3: '礼包', 5: 6 }]);
  await answer('update_transactions', [{ transactionId: 'old' }, JSON.stringify({ transactionId: 'new' })]);
  expect(sent('getreceipt')).toEqual(['new']);
  await answer('getreceipt_complete', receipt('new'));
  await pass(10);
  expect(server.to(verify)[0]!.body).toMatchObject({ index: '105', cpOrderNo: 'order', receipt: 'receipt of new' });
  expect([heard, sent('finish_transaction'), window.isUp]).toEqual([[['success', 'new']], [], true]);
  const finished = vq_common.platform.finishOrder('new');
  await pass(0);
  await answer('finish_transaction_complete', 'new');
  await finished;
  expect(sent('finish_transaction')).toEqual(['new']);
});

test.each([
  ['refused', { error: 2013 }, ['new']],
  ['never checked, the server being busy', { error: 500 }, []],
  ['never checked, the server having no settings', { error: 1004 }, []],
  ['never checked, the network being gone', null, []],
])('a receipt is %s', async (_what, reply, ended) => {
  const { answer, sent, server, pass, window } = await nativeWorld('ios');
  if (reply) server.answer(verify, reply);
  else server.spoil(verify, 'drop');
  const heard = pay();
  await answer('update_transactions', [{ transactionId: 'new' }]);
  await answer('getreceipt_complete', receipt('new'));
  // also when the app never says that the transaction is finished
  await pass(20_000);
  expect([heard, sent('finish_transaction'), window.isUp]).toEqual([[['fail', null]], ended, false]);
});

test.each([
  ['good', {}],
  ['refused', { error: 2013 }],
])('a purchase of another order doesn’t answer this one: its receipt is %s', async (_what, reply) => {
  const { answer, server, pass } = await nativeWorld('ios');
  server.answer(verify, reply);
  const heard = pay({ customId: 'later' });
  await answer('update_transactions', [{ transactionId: 'new' }]);
  await answer('getreceipt_complete', receipt('new'));
  await pass(20_000);
  expect(heard).toEqual([]);
});

test('unfinished purchases without a good receipt are marked, and don’t hold up the others', async () => {
  const { answer, server, sent, pass } = await nativeWorld('ios');
  server.answer(verify, {});
  const found = vq_common.platform.getUnfinishedOrders();
  expect(vq_common.platform.getUnfinishedOrders()).toBe(found);
  const list = ['a', 'b', 'c'].map((transactionId) => ({ transactionId, customId: `of ${transactionId}` }));
  await answer('getunfinishedorders_complete', list);
  await answer('getreceipt_complete', '');
  await pass(10);
  // b is never answered
  await pass(15_000);
  // or too late
  await answer('getreceipt_complete', receipt('b', 'of b'));
  await answer('getreceipt_complete', receipt('c', 'of c'));
  await pass(10);
  const marked = list.slice(0, 2).map((transaction) => ({ ...transaction, isUnchecked: true }));
  expect(await found).toEqual([...marked, list[2]]);
  expect(server.to(verify)[0]!.body).toMatchObject({ receipt: 'receipt of c' });
  expect([sent('getreceipt'), server.to(verify)]).toMatchObject([['a', 'b', 'c'], [{}]]);
});

test('without the app there are no unfinished purchases to ask for', async () => {
  await nativeWorld('ios', { alone: true });
  await expect(vq_common.platform.getUnfinishedOrders()).rejects.toThrow('getUnfinishedOrders->bridge is null');
  await expect(vq_common.platform.finishOrder('')).rejects.toThrow();
});

test('a player who has paid gets the goods, if need be at the next purchase', async () => {
  const app = new FakeApp();
  const { pass, server } = await nativeWorld('ios', { app });
  const shopConfig = [
    { goodsId: 105, name: '礼包', goodsInfo: '', payNum: 6, shopType: 2, reward: [], dailyReward: [] },
  ];
  const empty = { giftPackConfig: [], customizedConfig: [], triggerPackConfig: [] };
  serverTables.allConfigData = { shopConfig, ...empty } as unknown as ServerTables;
  server.answer('shop/generateOrderV1', { indent: '1_105_1' });
  server.answer(verify, {});
  server.answer('shop/shopBuyAppIosV1', { rewards: [] });
  const buy = async () => {
    const { heard, callbacks } = request('success', 'fail');
    MallRequest.getInstance().toPay({ goodsId: 105, channel: EShopChannel.mall, ...callbacks });
    await pass(30_000);
    return [heard.map((word) => [word].flat()[0]), app.purchases.length, server.to('shop/shopBuyAppIosV1').length];
  };
  server.answer('shop/shopBuyAppIosV1', { error: 500 });
  expect(await buy()).toEqual([['fail'], 1, 1]);
  // nothing more is paid while nobody can look at the receipt
  server.answer(verify, { error: 500 });
  expect(await buy()).toEqual([['fail'], 1, 1]);
  // the old order comes in place of the new one
  server.answer(verify, {});
  server.answer('shop/shopBuyAppIosV1', { rewards: [] });
  expect(await buy()).toEqual([['fail'], 0, 2]);
  expect(await buy()).toEqual([['success'], 0, 3]);
});
