import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, object, optional, orEmpty } from '../fields';
import type { Area } from './Area';

/** A limited activity, as the hub and its page need it. */
export interface LimitActivityRow {
  id: number;
  /** Lists of plants of which the player is offered one list, or one plant each. */
  cardIdArray?: readonly (readonly number[])[];
  /** Texts about what its plants can do: lists joined by "|", plants by ",". */
  message?: string;
}

/** A draw of the diamond machine. */
export interface SlotsRow {
  /** From 1. */
  num: number;
  /** The stake, in diamonds. */
  spendItemNum: number;
  rewardArray: readonly (readonly [type: number, item: number, count: number, weight: number])[];
}

/** Activities that run for some days, by their ids. */
export const commercialActivity = {
  'commercialActivity/getConfigV1': {
    reply: { activityTimeConfig: list<LimitActivityRow>(), xsDiamondConfig: list<SlotsRow>() },
  },
  'commercialActivity/xsActivityHomePageV1': {
    reply: { activityCloseTime: optional(map<number>()), userActivityOpenStateMap: optional(map<number>()) },
  },

  // An activity that sells one pack a day. The reply has the purchases by tier, and the chosen plants by pack.
  'commercialActivity/xsFiveDayActivityHomePageV1': {
    reply: {
      fiveDayDailyPurchasedStateMap: map<number>(),
      fiveDayActivityDayPurchasedMap: map<number>(),
      fiveDayActivityPlayerState: number,
      fiveDayActivitySelfCardMap: map<number>(),
    },
  },
  'commercialActivity/xsActivitySyncSelfCardIdV1': { once: true, body: { giftPackId: number, cardId: number } },

  // Rewards for victories. Rows whose reward was taken have another state than "0".
  'commercialActivity/flRaffleTicketHomePageV1': {
    reply: {
      /** The track: 1 or 2. 0 stands for 1, too. */
      flRaffleTicketActivityType: orEmpty(number),
      flRaffleTicketActivityRewardMap: orEmpty(map<string>()),
      flRaffleTicketActivityProgress: orEmpty(number),
      flRaffleTicketActivityPayState: orEmpty(number),
      /** "1" for rows beside which ten more draws were bought. */
      flRaffleTicketAnotherStateMap: optional(map<string>()),
    },
  },
  'commercialActivity/getFlRaffleTicketRewardV1': {
    once: true,
    body: { id: number },
    reply: {
      reward: object<ServerReward>(),
      // The fields that the claim has changed. 0 means that the track is still the same.
      flRaffleTicketActivityType: optional(number),
      flRaffleTicketActivityRewardMap: optional(map<string>()),
      flRaffleTicketActivityProgress: optional(number),
    },
  },

  // The diamond machine
  'commercialActivity/xsDiamondsDrawHomePageV1': {
    reply: { configTotalDrawNum: number, userDrawNum: number, remainingNum: number, lastDrawNum: optional(number) },
  },
  'commercialActivity/xsDiamondsDrawDiamondsV1': { once: true, reply: { reward: object<ServerReward>() } },

  // Chests
  'commercialActivity/xsBoxHomePageV1': {
    reply: {
      xsBoxPlayerState: optional(number),
      xsBoxBuyPackId: optional(list<number>()),
      xsBoxCardIdArrayIndexArray: optional(list<number>()),
    },
  },
} satisfies Area<'commercialActivity'>;
