import { EAwardType } from '#src/enums/EAwardType';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { DeliveryPath } from '#src/network/messages/requests/shopDelivery';
import { spend } from '../accounts/holdings';
import { goodsOf, handOver, isFirstRecharge, type Order, settle } from '../accounts/sales';
import type { Call } from './Call';
import { Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

/** Refuses one that was never made, or for other goods. */
function findOrder({ account }: Call, number: string, goodsId: number): Order | 'delivered' {
  const { orders } = account.secrets;
  const order = Object.hasOwn(orders, number) ? orders[number] : undefined;
  if (!order || number.split('_')[1] !== String(goodsId)) throw new Refusal(ResCode.PARAM_ERROR);
  return order;
}

/** The same for all goods: what costs diamonds is paid here, the rest was ordered first. */
const deliver: NonNullable<Requests[DeliveryPath]> = (call, { index, cpOrderNo = '', configId = 0 }) => {
  const { account } = call;
  const goods = goodsOf(call, index);
  if (goods.isForDiamonds) {
    if (account.diamonds < goods.payNum) throw new Refusal(ResCode.DIAMONDS_NOT_ENOUGH);
    const order = settle(call, goods, configId);
    spend(account, EAwardType.JEWEL, goods.payNum);
    return handOver(call, goods, order);
  }
  const order = findOrder(call, cpOrderNo, index);
  if (order === 'delivered') throw new Refusal(ResCode.REWARDS_HAVE_BEEN_ISSUED_ERROR);
  account.secrets.orders[cpOrderNo] = 'delivered';
  return handOver(call, goods, order);
};

export const shop: Requests = {
  'shop/buyFightItemV1': ({ account, tables }, { fightItemId }) => {
    const row = tables.fightItemConfig.find(({ itemId }) => itemId === fightItemId);
    if (!row || row.unlock <= 0 || account.fightItemIds.includes(fightItemId)) throw new Refusal(ResCode.PARAM_ERROR);
    spend(account, row.unlock, row.unlockNum);
    account.fightItemIds.push(fightItemId);
    return {};
  },

  'shop/customizedBuyAppAndroidV1': deliver,

  'shop/customizedBuyAppIosV1': deliver,

  'shop/customizedBuyV1': deliver,

  /** 0 while the first purchase counts double. */
  'shop/getDiamondsShopStateV1': reads(({ account, tables }) => ({
    firstPurchaseDoubleRewardTag: Object.fromEntries(
      tables.shopConfig.map(({ goodsId }) => [goodsId, isFirstRecharge(account, tables, goodsId) ? 0 : 1]),
    ),
  })),

  // What speaks against the purchase is said now, before the money.
  'shop/generateOrderV1': (call, { index, configId }) => {
    const { orders } = call.account.secrets;
    const order = settle(call, goodsOf(call, index), configId);
    const indent = `${call.now}_${index}_${Object.keys(orders).length + 1}`;
    orders[indent] = order;
    return { indent };
  },

  // Browsers pay at once, so no order is ever paid and forgotten.
  'shop/getUnissuedOrderV1': reads(() => ({})),

  // This server knows no store, so a receipt is as good as its order.
  'shop/receiptVerifyAppIosV1': (call, { index, cpOrderNo, receipt }) => {
    if (!receipt) throw new Refusal(ResCode.PARAM_ERROR);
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
};
