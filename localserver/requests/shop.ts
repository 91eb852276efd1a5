import { EAwardType } from '#src/enums/EAwardType';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { ShopConfigRow } from '#src/tables/server/index';
import { spend } from '../accounts/holdings';
import { grant } from '../accounts/rewards';
import type { Call } from './Call';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

/** Kinds of goods. The others are cards and passes, which come with their features. */
const RECHARGE = 2;
const FOR_DIAMONDS = 3;

function findGoods({ tables }: Call, id: number): ShopConfigRow {
  const goods = tables.shopConfig.find(({ goodsId }) => goodsId === id);
  if (!goods) throw new Refusal(ResCode.SHOP_ITEM_NOT_EXIST_ERROR);
  if (goods.shopType !== RECHARGE && goods.shopType !== FOR_DIAMONDS) {
    throw new Refusal(REFUSED, `本地服务器还不能出售${goods.name}`);
  }
  return goods;
}

/** Refuses one that was never made, or for other goods. */
function findOrder({ account }: Call, order: string, goodsId: number): 'open' | 'delivered' {
  const { orders } = account.secrets;
  const state = Object.hasOwn(orders, order) ? orders[order] : undefined;
  if (!state || order.split('_')[1] !== String(goodsId)) throw new Refusal(ResCode.PARAM_ERROR);
  return state;
}

const buy: NonNullable<Requests['shop/shopBuyV1']> = (call, { index, cpOrderNo = '' }) => {
  const { account } = call;
  const { goodsId, shopType, payNum, reward } = findGoods(call, index);
  if (shopType === FOR_DIAMONDS) {
    if (account.diamonds < payNum) throw new Refusal(ResCode.DIAMONDS_NOT_ENOUGH);
    spend(account, EAwardType.JEWEL, payNum);
  } else {
    const state = findOrder(call, cpOrderNo, goodsId);
    if (state === 'delivered') throw new Refusal(ResCode.REWARDS_HAVE_BEEN_ISSUED_ERROR);
    account.secrets.orders[cpOrderNo] = 'delivered';
  }
  grant(account, reward);
  return { rewards: reward, payType: shopType === FOR_DIAMONDS ? 1 : 0, payNum };
};

export const shop: Requests = {
  'shop/buyFightItemV1': ({ account, tables }, { fightItemId }) => {
    const row = tables.fightItemConfig.find(({ itemId }) => itemId === fightItemId);
    if (!row || row.unlock <= 0 || account.fightItemIds.includes(fightItemId)) throw new Refusal(ResCode.PARAM_ERROR);
    spend(account, row.unlock, row.unlockNum);
    account.fightItemIds.push(fightItemId);
    return {};
  },

  'shop/generateOrderV1': (call, { index }) => {
    const { goodsId } = findGoods(call, index);
    const { orders } = call.account.secrets;
    const indent = `${call.now}_${goodsId}_${Object.keys(orders).length + 1}`;
    orders[indent] = 'open';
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

  'shop/shopBuyV1': buy,

  'shop/shopBuyAppAndroidV1': buy,

  'shop/shopBuyAppIosV1': buy,
};
