import { expect, test, vi } from 'vitest';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { gg } from '#src/framework/gg';
import { gold, openShop } from './fixture';

const deliveries = (shop: ReturnType<typeof openShop>) => shop.paths().filter((path) => /Buy/.test(path));

test('an old order is delivered in place of the purchase', async () => {
  const shop = openShop('wxIos');
  shop.answer('shop/getUnissuedOrderV1', { error: 0, unissuedOrderIos: ['1_201_1'], unissuedOrder: ['1_105_9'] });
  shop.answer('shop/giftPackBuyV1', { error: 2017 }, { error: 0, reward2: [gold] });
  const paid = vi.fn();
  gg.eventManager.on('MoneyBuyChange', paid);
  const { ends, fail } = await shop.buy();
  expect(paid).toHaveBeenCalledExactlyOnceWith(6);
  expect([ends, fail.mock.calls.length, shop.payments.length]).toEqual([1, 1, 0]);
  expect(deliveries(shop)).toEqual(['shop/giftPackBuyV1', 'shop/giftPackBuyV1']);
  expect(shop.panels).toMatchObject([{ panel: 'commonGotTips', source: '商店', items: [{ type: 2, num: 100 }] }]);
  expect([shop.toasts, shop.overlay.changes]).toEqual([[], []]);
  // the server may still list it for a moment
  expect((await shop.buy()).success).toHaveBeenCalledOnce();
});

test('an old order that is refused again is announced once and blocks nothing', async () => {
  const shop = openShop('byteDance');
  shop.answer('shop/getUnissuedOrderV1', { error: 0, unissuedOrder: ['1_105_1', '1_106_2'] });
  shop.answer('shop/shopBuyV1', { error: 77 }, { error: 2010 }, { error: 0 });
  expect((await shop.buy()).fail).toHaveBeenCalledOnce();
  expect(shop.toasts).toEqual(['领取奖励失败', '已经购买过该商品，请联系客服']);
  expect((await shop.buy()).success).toHaveBeenCalledOnce();
  expect(shop.toasts).toHaveLength(2);
});

test.each([2009, 500, -2, 1004, 1005])(
  'an old order stays while the server answers %i: nothing else is paid',
  async (error) => {
    const shop = openShop('byteDance');
    shop.answer('shop/getUnissuedOrderV1', { error: 0, unissuedOrder: ['1_105_1'] });
    shop.answer('shop/shopBuyV1', { error });
    for (let i = 0; i < 3; i++) expect((await shop.buy()).fail).toHaveBeenCalledOnce();
    expect(shop.payments).toEqual([]);
    expect(shop.toasts.filter((text) => text === '领取奖励失败')).toHaveLength(3);
    shop.answer('shop/shopBuyV1', { error: 0, rewards: [gold] });
    await shop.buy();
    expect(shop.panels).toHaveLength(1);
  },
);

test('a purchase that was refused after the payment is claimed once more', async () => {
  const shop = openShop('byteDance');
  shop.answer('shop/shopBuyV1', { error: 500 }, { error: 0, rewards: [gold] });
  await shop.buy();
  shop.answer('shop/getUnissuedOrderV1', { error: 0, unissuedOrder: ['1_105_1'] });
  await shop.buy();
  expect([shop.payments.length, shop.panels.length]).toEqual([1, 1]);
});

test('a player who comes back from paying gets the goods by the purchase that waits for them', async () => {
  const shop = openShop('wxIos');
  shop.answer('shop/shopBuyV1', { error: 2017 }, { error: 0, rewards: [gold] }, { error: 2011 });
  const { fail, success } = await shop.buy({}, 1000);
  shop.answer('shop/getUnissuedOrderV1', { error: 0, unissuedOrderIos: ['1_105_1', '1_201_1'] });
  shop.answer('shop/giftPackBuyV1', { error: 0 });
  shop.mall.getPayFinishOrder((orders) => void shop.mall.requestPayFinishOrderAward(shop.mall.getOrderInfo(orders)));
  await shop.pass(5000);
  expect([success.mock.calls.length, fail.mock.calls.length, shop.toasts]).toEqual([1, 0, []]);
  expect(deliveries(shop)).toEqual(['shop/shopBuyV1', 'shop/giftPackBuyV1', 'shop/shopBuyV1']);
});

test('the platform’s own purchases are claimed and consumed, and an unreadable one is skipped', async () => {
  const shop = openShop('huawei');
  const unreadable = '{"purchaseToken":"x","developerPayload":"?"}';
  const purchase = JSON.stringify({ purchaseToken: 'old', developerPayload: '{"customId":"1_301_1"}' });
  shop.owned.mockResolvedValue({ inAppPurchaseDataList: [unreadable, purchase] });
  await shop.buy();
  expect(deliveries(shop)).toEqual(['shop/customizedBuyHWAndroidV1']);
  expect(shop.consumed.mock.calls).toEqual([['old']]);
});

test.each([
  ['1_105_7', 105, EShopChannel.mall],
  ['1_106_7', 106, EShopChannel.totalGift],
  ['1_201_7', 201, EShopChannel.firstPay],
  ['1_202_7', 202, EShopChannel.sift],
  ['1_301_7', 301, EShopChannel.customized],
  ['1_401_7', 401, EShopChannel.recommonPlantGift],
  ['1_999_7', 999, EShopChannel.mall],
])('order %s is for goods %i of channel %i', (orderId, goodsid, channel) => {
  const { mall } = openShop();
  expect(mall.getOrderInfo([{ orderId }])).toEqual([{ data: { goodsid, cpOrderNo: orderId }, channel }]);
});

test('the reward popup opens only for rewards that it can list', () => {
  const { mall, panels } = openShop();
  const reward = (itemType: ERewardTypes) => ({ itemType, itemId: 3, itemNum: 1 });
  const closed = vi.fn();
  mall.showPayFinishAward([reward(ERewardTypes.mapSkin)], closed);
  expect(panels).toEqual([]);
  expect(closed).toHaveBeenCalledOnce();
  mall.showPayFinishAward([reward(ERewardTypes.mapSkin), reward(ERewardTypes.headBox)], null, '月卡');
  mall.showGiftPackReward({ reward1: [reward(ERewardTypes.card)], reward3: [reward(ERewardTypes.skin), gold] });
  expect(panels).toMatchObject([
    { source: '月卡', items: [{ type: 107, cardid: 3, num: 1 }] },
    {
      items: [
        { type: 100, cardid: 3, num: 1 },
        { type: 2, cardid: null, num: 100 },
      ],
    },
  ]);
});
