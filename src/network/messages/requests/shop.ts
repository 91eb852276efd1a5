import type { GoodsReward } from '#src/tables/server/index';
import { list, longString, map, number, optional, stateMap, string } from '../fields';
import type { Area } from './Area';
import { delivery } from './shopDelivery';

export interface RandomShopSlot {
  /** 0 free gold, 1 plant, 2 item, 3 skin. */
  rewardType: number;
  detailRewardType: number;
  rewardNum: number;
  /** 1 gold, 2 diamonds. */
  payType: number;
  payNum: number;
  /** 1 once bought. */
  rewardState: number;
}

const randomShop = {
  dailyRefreshNum: number,
  dailyRefreshMaxNum: number,
  userRandomShopInfo: list<RandomShopSlot>(),
  refreshEndTime: optional(number),
  floorRemandNum: optional(number),
};

/** A plant that is on offer today. */
export interface DailyPick {
  /** The gift pack that is bought. */
  goodsId: number;
  /** The plant and its copies. */
  reward: readonly GoodsReward[];
  /** Price in yuan, which replaces that of the gift pack. */
  goodsPrice: number;
  /** 1 once bought. */
  state: number;
}

/** An offer from which the player chooses one reward. Its table rows say how many hours it is open. */
export interface ChosenPack {
  groupId: number;
  createTime: number;
}

/** A gift pack for a plant that is recommended for a day. */
export interface RecommendedPack {
  cardId: number;
  triggerPackId: number;
  /** In milliseconds. */
  expireTime: number;
}

const dailyGoods = {
  /** Offers that are open, the newest first. */
  customizedGoodsInfoBeans: optional(list<ChosenPack>()),
  /** Each as the JSON text of a `DailyPick`. */
  userDailyPicksGoodsInfos: optional(map<string>()),
  /** How often a daily pack was bought today. */
  dailyGiftPackPurchasedTagMap: optional(stateMap),
  dailyPicksRefreshNum: optional(number),
  dailyPicksRefreshMaxNum: optional(number),
};

/** `index` is the goods' id, `configId` what the player has chosen from them; 0 for nothing. */
const order = { index: number, configId: number };

export const shop = {
  ...delivery,
  'shop/getFirstChargeDailyRewardV2': {
    once: true,
    body: { configId: number, goodsId: number },
    reply: { rewards: list<GoodsReward>() },
  },
  /** By goods: 0 while the first purchase still counts double. */
  'shop/getDiamondsShopStateV1': { again: true, reply: { firstPurchaseDoubleRewardTag: map<unknown>() } },
  'shop/getRandomShopInfoV1': { again: true, reply: randomShop },
  'shop/refreshRandomShopV1': { once: true, reply: randomShop },
  /** `refreshEndTime`: that of the assortment which the player sees; older pages don't tell it. */
  'shop/buyRandomShopGoodsV1': { once: true, body: { index: number, refreshEndTime: optional(number) } },
  'shop/shopSkinV1': { once: true, body: { index: number }, reply: { skinIds: list<string>() } },
  'shop/dailyGoodsHomePageV1': { again: true, reply: dailyGoods },
  /** Each as the JSON text of a `RecommendedPack`. */
  'shop/triggerPackHomePageV1': { again: true, reply: { userTriggerPackList: list<string>() } },
  'shop/refreshDailyPicksV1': { once: true, reply: dailyGoods },
  'shop/buyMapSkinV1': { once: true, body: { goodsId: number } },
  'shop/buyFightItemV1': { once: true, body: { fightItemId: number } },
  /**
   * Orders that were paid and never delivered, by runtime. The goods stand between the first two "_" of an order's
   * number.
   */
  'shop/getUnissuedOrderV1': {
    again: true,
    reply: {
      /** Orders on ByteDance. */
      unissuedOrder: optional(list<string>()),
      unissuedOrderIos: optional(list<string>()),
      unissuedOrderAndroid: optional(list<string>()),
      unissuedOrderAppAndroid: optional(list<string>()),
    },
  },
  'shop/generateOrderV1': { again: true, body: order, reply: { indent: string } },
  'shop/generateHwOrderV1': { again: true, body: order, reply: { indent: string } },
  'shop/getPreOrderV1': { body: { ...order, sessionKey: string }, reply: { indent: string, prePayId: string } },
  /** Is the store's receipt good for this order? */
  'shop/receiptVerifyAppIosV1': { body: { index: string, cpOrderNo: string, receipt: longString } },
} satisfies Area<'shop'>;
