import type { GoodsReward } from '#src/tables/server/index';
import { list, number, optional } from '../fields';
import type { Area } from './Area';

/** States of the player's cards and passes: 1 for one that the player owns. */
export const cardStates = {
  goldenMCState: optional(number),
  normalMCState: optional(number),
  meleeBookPayState: optional(number),
  lifeTimeCardState: optional(number),
};

export const monthlyCard = {
  'monthlyCard/getStateV1': {
    again: true,
    reply: {
      ...cardStates,
      monthlyCardOpenTime: optional(number),
      goldenMonthlyCardOpenTime: optional(number),
    },
  },
  /** Claims the daily reward of a card; without `goodsId`, those of both monthly cards. */
  'monthlyCard/getDailyRewardV1': {
    once: true,
    body: { goodsId: optional(number) },
    reply: { rewards: list<GoodsReward>(), lifeTimeCardState: optional(number) },
  },
} satisfies Area<'monthlyCard'>;
