import { ActionPlant } from './ActionPlant';

/** What a round of the recharge activity is about, and which panel shows it. */
export enum ERechargeActivityLoopOpenType {
  lhxc = 0,
  hyls = 1,
  lhxcAndHylx = 2,
  rune = 3,
  totalTopUp = 4,
}

/** The pages of the recharge activity. */
export enum ERechargeActivityType {
  preview = 0,
  lucky = 1,
  total = 2,
  discount = 3,
  task = 4,
}

/** How often a pack is available: daily for free, or a limited number of times in a round of the activity. */
export enum EDiscountType {
  daily = 0,
  week = 1,
  season = 2,
}

/** The plants that only this activity brings. */
export const eventPlants: readonly number[] = [ActionPlant.luoshi, ActionPlant.parasiticgrass];

const packsOf = (about: string) => ({ week: `${about}每周礼包`, day: `${about}每日礼包`, round: `${about}赛季礼包` });
/** What the rows of a round's packs have as their `goodsName`: in rounds where only payments count, and in all others. */
export const topUpPacks = packsOf('普通累充');
export const usualPacks = packsOf('第0期');
