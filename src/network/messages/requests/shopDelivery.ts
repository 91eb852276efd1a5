import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { GoodsReward } from '#src/tables/server/index';
import { list, longString, map, number, object, optional, string } from '../fields';
import type { Area } from './Area';
import { cardStates } from './monthlyCard';

type States = Readonly<Record<string, number | string>>;

/** Which packs were bought, and since when. */
export interface GiftPackStates {
  genreGiftPackStateMap: States;
  firstChargeGiftPackOpenTimeMap: States;
  chapterGiftPackStateMap: States;
  firstPurchaseGiftPackStateMap: States;
}

/** Trigger packs list their rewards in the form of tasks and mails. */
export type RewardRecord = GoodsReward | ServerReward;

const rewards = optional(list<RewardRecord>());

/** A request that delivers what was bought: the same for every kind of goods and every runtime. */
const bought = {
  once: true as const,
  body: {
    /** Id of the goods. */
    index: number,
    /** Missing where the platform keeps the orders, and for goods that cost diamonds. */
    cpOrderNo: optional(string),
    configId: optional(number),
    /** Secret, like the token. */
    sessionKey: string,
    purchaseToken: optional(longString),
  },
  reply: {
    ...cardStates,
    // Shop goods list what was bought under `rewards`, gift packs under the other three.
    rewards,
    reward1: rewards,
    reward2: rewards,
    reward3: rewards,
    data: optional(object<Partial<GiftPackStates>>()),
    /** 1 when the server took `payNum` diamonds. */
    payType: optional(number),
    payNum: optional(number),
    /** Coupons left. */
    demonTowerPassCoupon: optional(number),
    pvePassCoupon: optional(number),
    runeList: optional(list<OwnedRune>()),
    /** Only sent after a purchase on the trophy road. */
    pveScoreRewardStateMap: optional(map<string>()),
  },
};

/** Hands over what was bought with money. */
export const delivery = {
  'shop/shopBuyV1': bought,
  'shop/shopBuyAndroidV1': bought,
  'shop/shopBuyAppIosV1': bought,
  'shop/shopBuyQQAndroidV1': bought,
  'shop/shopBuyHWAndroidV1': bought,
  'shop/shopBuyAppAndroidV1': bought,
  'shop/giftPackBuyV1': bought,
  'shop/giftPackBuyAndroidV1': bought,
  'shop/giftPackBuyAppIosV1': bought,
  'shop/giftPackBuyQQAndroidV1': bought,
  'shop/giftPackBuyHWAndroidV1': bought,
  'shop/giftPackBuyAppAndroidV1': bought,
  'shop/customizedBuyV1': bought,
  'shop/customizedBuyAndroidV1': bought,
  'shop/customizedBuyAppIosV1': bought,
  'shop/customizedBuyQQAndroidV1': bought,
  'shop/customizedBuyHWAndroidV1': bought,
  'shop/customizedBuyAppAndroidV1': bought,
  'shop/triggerPackBuyV1': bought,
  'shop/triggerPackBuyAndroidV1': bought,
  'shop/triggerPackBuyAppAndroidV1': bought,
} satisfies Area<'shop'>;

export type DeliveryPath = keyof typeof delivery;
