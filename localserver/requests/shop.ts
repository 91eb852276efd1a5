import { fightItemConfig } from '#content/battle/foods';
import { REFRESHES_A_DAY } from '#content/shop/randomShop';
import { shopConfig } from '#content/shop/shop';
import { EAwardType } from '#src/enums/EAwardType';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { Told } from '#src/network/messages/requests/index';
import type { DeliveryPath } from '#src/network/messages/requests/shopDelivery';
import { takeChargeDay } from '../accounts/firstCharge';
import { spend } from '../accounts/holdings';
import { drawPicks, openChosenPack, openPacks, REDRAWS_A_DAY } from '../accounts/market';
import { type Order, withList } from '../accounts/orders';
import { buyFromShop, renewShop } from '../accounts/randomShop';
import { recommendedPacks, recommendPlants } from '../accounts/recommended';
import { goodsOf, handOver, isFirstRecharge, orderedGoods, settle } from '../accounts/sales';
import type { Call } from './Call';
import { impossible, notNow, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

/** Returns the order with this number. Refuses a number that was never given, or was given for other goods. */
function findOrder({ account }: Call, number: string, goodsId: number): Order | 'open' | 'delivered' {
  const { orders } = account.secrets;
  const order = Object.hasOwn(orders, number) ? orders[number] : undefined;
  if (!order || number.split('_')[1] !== String(goodsId)) impossible();
  return typeof order === 'object' ? withList(account, order) : order;
}

/** How many orders are kept. They don't expire with age: an unpaid order looks like a paid one whose goods got lost. */
const MOST_ORDERS = 100;

/** Stores an order under a new number, and returns that number. */
function keepOrder({ account: { secrets }, now }: Call, goodsId: number, order: Order): string {
  const orders = Object.entries(secrets.orders);
  const last = Number(orders.at(-1)?.[0].split('_')[2] ?? 0);
  const number = `${now}_${goodsId}_${last + 1}`;
  secrets.orders = Object.fromEntries([...orders, [number, order] as const].slice(-MOST_ORDERS));
  return number;
}

/** Delivers goods of any kind. Those that cost diamonds are paid here; all others have been ordered before. */
const deliver: NonNullable<Requests[DeliveryPath]> = (call, { index, cpOrderNo = '', configId = 0 }) => {
  const { account } = call;
  const isOrdered = Object.hasOwn(account.secrets.orders, cpOrderNo);
  const goods = isOrdered ? orderedGoods(index) : goodsOf(index);
  if (goods.isForDiamonds) {
    if (account.diamonds < goods.payNum) throw new Refusal(ResCode.DIAMONDS_NOT_ENOUGH);
    const order = settle(call, goods, configId);
    spend(account, EAwardType.JEWEL, goods.payNum);
    return handOver(call, goods, order);
  }
  const order = findOrder(call, cpOrderNo, index);
  if (order === 'delivered') throw new Refusal(ResCode.REWARDS_HAVE_BEEN_ISSUED_ERROR);
  account.secrets.orders[cpOrderNo] = 'delivered';
  return handOver(call, goods, order === 'open' ? settle(call, goods, configId) : order);
};

const dailyGoods = (call: Call): Told<'shop/dailyGoodsHomePageV1'> => {
  const { boughtToday, market } = call.account.secrets;
  const picks = Object.entries(market.picks).map(([id, pick]) => [id, JSON.stringify(pick)]);
  return {
    customizedGoodsInfoBeans: openPacks(call),
    userDailyPicksGoodsInfos: Object.fromEntries(picks),
    dailyGiftPackPurchasedTagMap: boughtToday,
    dailyPicksRefreshNum: market.redraws,
    dailyPicksRefreshMaxNum: REDRAWS_A_DAY,
  };
};

const randomShop = ({ account }: Call): Told<'shop/getRandomShopInfoV1'> => {
  const { endTime, left, refreshes, slots } = account.secrets.randomShop;
  return {
    userRandomShopInfo: slots,
    refreshEndTime: endTime,
    floorRemandNum: left,
    dailyRefreshNum: refreshes,
    dailyRefreshMaxNum: REFRESHES_A_DAY,
  };
};

export const shop: Requests = {
  'shop/buyFightItemV1': ({ account }, { fightItemId }) => {
    const row = fightItemConfig.find(({ itemId }) => itemId === fightItemId);
    if (!row || row.unlock <= 0 || account.fightItemIds.includes(fightItemId)) impossible();
    spend(account, row.unlock, row.unlockNum);
    account.fightItemIds.push(fightItemId);
    return {};
  },

  'shop/customizedBuyAppAndroidV1': deliver,

  'shop/customizedBuyAppIosV1': deliver,

  'shop/customizedBuyV1': deliver,

  /** For each goods id, 0 while the first purchase counts double, then 1. */
  'shop/getDiamondsShopStateV1': reads(({ account }) => ({
    firstPurchaseDoubleRewardTag: Object.fromEntries(
      shopConfig.map(({ goodsId }) => [goodsId, isFirstRecharge(account, goodsId) ? 0 : 1]),
    ),
  })),

  'shop/dailyGoodsHomePageV1': reads((call) => {
    const { market } = call.account.secrets;
    if (Object.keys(market.picks).length === 0) drawPicks(call);
    if (market.opened === 0) openChosenPack(call);
    return dailyGoods(call);
  }),

  // The first new set of picks on a day brings a chosen pack, too.
  'shop/refreshDailyPicksV1': (call) => {
    const { market } = call.account.secrets;
    if (market.redraws >= REDRAWS_A_DAY) notNow();
    if (market.redraws === 0) openChosenPack(call);
    market.redraws++;
    drawPicks(call);
    return dailyGoods(call);
  },

  'shop/generateOrderV1': (call, { index, configId }) => {
    const order = settle(call, goodsOf(index), configId);
    return { indent: keepOrder(call, index, order) };
  },

  // The assortment is only renewed when the player looks at it, so that everything shown can be bought.
  'shop/getRandomShopInfoV1': reads((call) => {
    if (call.now >= call.account.secrets.randomShop.endTime) renewShop(call);
    return randomShop(call);
  }),

  'shop/refreshRandomShopV1': (call) => {
    const shop = call.account.secrets.randomShop;
    if (shop.refreshes >= REFRESHES_A_DAY) notNow();
    shop.refreshes++;
    renewShop(call);
    return randomShop(call);
  },

  'shop/buyRandomShopGoodsV1': (call, { index, refreshEndTime }) => {
    buyFromShop(call, index, refreshEndTime);
    return {};
  },

  'shop/getFirstChargeDailyRewardV2': (call, { goodsId, configId }) => ({
    rewards: takeChargeDay(call, goodsOf(goodsId), configId),
  }),

  // Browsers pay at once, so no order is ever paid and forgotten.
  'shop/getUnissuedOrderV1': reads(() => ({})),

  // This server can't ask an app store, so a receipt is as good as its order.
  'shop/receiptVerifyAppIosV1': (call, { index, cpOrderNo, receipt }) => {
    if (!receipt) impossible();
    findOrder(call, cpOrderNo, Number(index));
    return {};
  },

  'shop/giftPackBuyAppAndroidV1': deliver,

  'shop/giftPackBuyAppIosV1': deliver,

  'shop/giftPackBuyV1': deliver,

  'shop/shopBuyAppAndroidV1': deliver,

  'shop/shopBuyAppIosV1': deliver,

  'shop/shopBuyV1': deliver,

  'shop/triggerPackBuyAppAndroidV1': deliver,

  'shop/triggerPackBuyV1': deliver,

  'shop/triggerPackHomePageV1': reads((call) => {
    recommendPlants(call);
    return { userTriggerPackList: recommendedPacks(call).map((pack) => JSON.stringify(pack)) };
  }),
};
