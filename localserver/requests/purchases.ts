import { EAwardType } from '#src/framework/names/EAwardType';
import type { PlayerRef, ServerReply } from '#src/network/messages/http';
import { spend } from '../accounts/holdings';
import { grant, type ShopReward } from '../accounts/rewards';
import type { Answer, Call, Requests } from './Call';
import { Refusal, ResultCode } from './Refusal';

/** Goods of this kind are paid with diamonds and need no order. */
const DIAMOND_SHOP = 3;

interface OrderRequest extends PlayerRef {
  /** The goods. */
  index: number;
}

interface OrderReply extends ServerReply {
  indent: string;
}

interface DeliveryRequest extends OrderRequest {
  cpOrderNo?: string;
}

interface DeliveryReply extends ServerReply {
  rewards: readonly ShopReward[];
  /** 1: paid with `payNum` diamonds. */
  payType: 0 | 1;
  payNum: number;
}

function findGoods({ tables }: Call, id: number) {
  const goods = tables.shopConfig.find(({ goodsId }) => goodsId === id);
  if (!goods) throw new Refusal(ResultCode.SHOP_ITEM_NOT_EXIST_ERROR, '商品不存在');
  return goods;
}

export const purchases: Requests = {
  'shop/generateOrderV1': (call, { index }: OrderRequest): Answer<OrderReply> => {
    const { goodsId } = findGoods(call, index);
    const { orders } = call.account;
    // the client reads the goods between the first two "_"
    const indent = `${call.now}_${goodsId}_${Object.keys(orders).length + 1}`;
    orders[indent] = 'open';
    return { indent };
  },

  // Browsers pay at once, so no order is ever paid and forgotten.
  'shop/getUnissuedOrderV1': () => ({
    unissuedOrder: [],
    unissuedOrderIos: [],
    unissuedOrderAndroid: [],
    unissuedOrderAppAndroid: [],
  }),

  'shop/shopBuyV1': (call, { index, cpOrderNo = '' }: DeliveryRequest): Answer<DeliveryReply> => {
    const { account } = call;
    const { goodsId, shopType, payNum, reward } = findGoods(call, index);
    const isForDiamonds = shopType === DIAMOND_SHOP;
    if (isForDiamonds) {
      if (account.diamonds < payNum) throw new Refusal(ResultCode.DIAMONDS_NOT_ENOUGH, '钻石不足');
      spend(account, EAwardType.JEWEL, payNum);
    } else {
      const state = Object.hasOwn(account.orders, cpOrderNo) ? account.orders[cpOrderNo] : undefined;
      if (state === 'delivered') throw new Refusal(ResultCode.REWARDS_HAVE_BEEN_ISSUED_ERROR, '该订单已经下发过奖励');
      if (!state || cpOrderNo.split('_')[1] !== String(goodsId)) throw new Refusal(ResultCode.PARAM_ERROR);
      account.orders[cpOrderNo] = 'delivered';
    }
    grant(account, reward);
    return { rewards: reward, payType: isForDiamonds ? 1 : 0, payNum };
  },
};
