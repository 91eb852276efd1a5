import type { GoodsReward } from '#src/tables/server/index';
import type { Exchange, StateById } from './Exchange';

/** 1 where the player owns it. */
export interface CardStates {
  goldenMCState: number;
  normalMCState: number;
  meleeBookPayState: number;
  lifeTimeCardState: number;
}

/** Which packs were bought, and since when. */
export interface GiftPackStates {
  genreGiftPackStateMap: StateById;
  firstChargeGiftPackOpenTimeMap: StateById;
  chapterGiftPackStateMap: StateById;
  firstPurchaseGiftPackStateMap: StateById;
}

export interface CardTimes extends Partial<CardStates> {
  monthlyCardOpenTime?: number;
  goldenMonthlyCardOpenTime?: number;
}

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

export interface RandomShop {
  dailyRefreshNum: number;
  dailyRefreshMaxNum: number;
  userRandomShopInfo: readonly RandomShopSlot[];
  refreshEndTime?: number;
  floorRemandNum?: number;
}

export interface DailyPicks {
  customizedGoodsInfoBeans: readonly unknown[];
  userDailyPicksGoodsInfos?: readonly unknown[];
  dailyGiftPackPurchasedTagMap?: Readonly<Record<string, unknown>>;
  dailyPicksRefreshNum?: number;
  dailyPicksRefreshMaxNum?: number;
}

/** Paid and never delivered, by runtime. The goods stand between the first two "_" of an order's number. */
export interface UnissuedOrders {
  /** ByteDance. */
  unissuedOrder?: readonly string[];
  unissuedOrderIos?: readonly string[];
  unissuedOrderAndroid?: readonly string[];
  unissuedOrderAppAndroid?: readonly string[];
}

export interface OrderBody {
  /** The goods. */
  index: number;
  /** What the player chose inside them; 0 for nothing. */
  configId: number;
}

export interface DeliveryBody {
  /** The goods. */
  index: number;
  /** Missing where the platform keeps the orders, and for goods that cost diamonds. */
  cpOrderNo?: string;
  configId?: number;
  /** Secret, like the token. */
  sessionKey: string;
  purchaseToken?: string;
}

/** What was bought. Shop goods list it under `rewards`, gift packs under the other three. */
export interface Delivery extends Partial<CardStates> {
  rewards?: readonly GoodsReward[];
  reward1?: readonly GoodsReward[];
  reward2?: readonly GoodsReward[];
  reward3?: readonly GoodsReward[];
  data?: Partial<GiftPackStates>;
  /** 1 when the server took `payNum` diamonds. */
  payType?: number;
  payNum?: number;
  /** Coupons left. */
  demonTowerPassCoupon?: number;
  pvePassCoupon?: number;
  runeList?: readonly unknown[];
}

type Kind = 'shopBuy' | 'customizedBuy' | 'triggerPackBuy' | 'giftPackBuy';
type Runtime = '' | 'Android' | 'AppIos' | 'QQAndroid' | 'HWAndroid' | 'AppAndroid';
export type DeliveryPath = `shop/${Kind}${Runtime}V1`;

type Deliveries = { [P in DeliveryPath]: Exchange<DeliveryBody, Delivery> };

export interface MallRequests extends Deliveries {
  'monthlyCard/getStateV1': Exchange<object, CardTimes>;
  /** Without goods: the rewards of every owned card. */
  'monthlyCard/getDailyRewardV1': Exchange<
    { goodsId?: number },
    { rewards: readonly GoodsReward[]; lifeTimeCardState?: number }
  >;
  'shop/getFirstChargeDailyRewardV2': Exchange<
    { configId: number; goodsId: number },
    { rewards: readonly GoodsReward[] }
  >;
  'shop/getDiamondsShopStateV1': Exchange<
    object,
    {
      /** By goods: 0 while the first purchase still counts double. */
      firstPurchaseDoubleRewardTag: Readonly<Record<string, unknown>>;
    }
  >;
  'shop/getRandomShopInfoV1': Exchange<object, RandomShop>;
  'shop/refreshRandomShopV1': Exchange<object, RandomShop>;
  'shop/buyRandomShopGoodsV1': Exchange<{ index: number }>;
  'shop/shopSkinV1': Exchange<{ index: number }, { skinIds: readonly string[] }>;
  'shop/dailyGoodsHomePageV1': Exchange<object, DailyPicks>;
  'shop/refreshDailyPicksV1': Exchange<object, DailyPicks>;
  'shop/getUnissuedOrderV1': Exchange<object, UnissuedOrders>;
  'shop/generateOrderV1': Exchange<OrderBody, { indent: string }>;
  'shop/generateHwOrderV1': Exchange<OrderBody, { indent: string }>;
  'shop/getPreOrderV1': Exchange<OrderBody & { sessionKey: string }, { indent: string; prePayId: string }>;
}
