import type { GoodsReward } from '#src/tables/server/index';
import { list, number, optional } from '../fields';
import type { Area } from './Area';

/** 1 where the player owns it. */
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
  /** Without goods: the rewards of every owned card. */
  'monthlyCard/getDailyRewardV1': {
    once: true,
    body: { goodsId: optional(number) },
    reply: { rewards: list<GoodsReward>(), lifeTimeCardState: optional(number) },
  },
} satisfies Area<'monthlyCard'>;
