import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, list, map, number, optional, orEmpty } from '../fields';
import type { Area } from './Area';

export interface NewYearSignRow {
  id: number;
  /** Days of the event on which the player must have come. */
  days: number;
  rewardInfoBean: readonly ServerReward[];
}

export interface NewYearExchangeRow {
  id: number;
  /** How often a player can get the reward. */
  totalNum: number;
  /** In lucky bags. */
  spendNum: number;
  reward: ServerReward;
}

const counts = map<number>();

/** The new-year event: rewards for days on which the player comes, lucky bags from battles, and packs. */
export const newYear = {
  'newYear/getConfigV1': {
    reply: {
      newYearSignInConfig: orEmpty(list<NewYearSignRow>()),
      newYearShopConfig: orEmpty(list<NewYearExchangeRow>()),
    },
  },
  'newYear/homePageV1': {
    reply: {
      newYearActivityOpenState: orEmpty(boolean),
      newYearActivityOpenTime: orEmpty(number),
      newYearActivityCloseTime: orEmpty(number),
      newYearSignInDay: orEmpty(number),
      newYearSignInRewardStateMap: orEmpty(counts),
      userNewYearExchangeNumMap: orEmpty(counts),
      userLimitGoodsBuyNumMap: orEmpty(map<number | string>()),
      userRedLantern: orEmpty(number),
    },
  },
  /** `cardId` is the plant that the player has chosen. */
  'newYear/getSignInRewardV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: { rewards: list<ServerReward>(), newYearSignInRewardStateMap: counts, signInDay: number },
  },
  'newYear/exchangeShopV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: { rewards: list<ServerReward>(), userNewYearExchangeNumMap: counts, itemNum: number },
  },
} satisfies Area<'newYear'>;
