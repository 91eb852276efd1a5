import { randomInt } from 'node:crypto';
import { GOLD_FOR_BAG, newYearSigns } from '#content/rewards/activities/newYear';
import { newYearWeeks } from '#content/rewards/activities/rhythms';
import { item } from '#content/rewards/rewards';
import { newYearGoods } from '#content/shop/newYearGoods';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toGoods } from '#src/framework/data/rewards';
import type { NewYearSignRow } from '#src/network/messages/requests/newYear';
import type { GoodsReward } from '#src/tables/server/index';
import type { Activity } from './Activity';

/** Lucky bags from battles, and gifts for the days on which the player comes. */
export interface NewYear {
  /** Number of days on which the player has come, and the last of these days. */
  days: number;
  lastDay: number;
  signs: Record<string, number>;
  bags: number;
  /** Number of exchanges, by table row. */
  exchanged: Record<string, number>;
  /** Number of packs bought, by goods id. */
  packs: Record<string, number>;
}

export const isSignDue = ({ days, signs }: NewYear, row: NewYearSignRow): boolean => days >= row.days && !signs[row.id];

const isBag = ({ itemId, itemType }: GoodsReward): boolean =>
  itemType === ERewardTypes.props && itemId === EAwardType.newYear;

/**
 * The chance that a match brings lucky bags, and the most at once. Tower floors are won faster, and the arena takes no
 * stamina: both bring fewer.
 */
const MATCH = { chance: 0.7, most: 3 };
const LESS = { chance: 0.2, most: 1 };

function drop(record: NewYear, { chance, most }: typeof MATCH): void {
  if (randomInt(100) < chance * 100) record.bags += randomInt(most) + 1;
}

export const newYear: Activity<NewYear> = {
  name: '新春活动',
  rhythm: newYearWeeks,
  fresh: () => ({ days: 0, lastDay: -1, signs: {}, bags: 0, exchanged: {}, packs: {} }),
  begin(record, day) {
    if (record.lastDay !== day) record.days++;
    record.lastDay = day;
  },
  left(_account, record) {
    const signs = newYearSigns.filter((row) => isSignDue(record, row));
    const gifts = signs.flatMap(({ rewardInfoBean }) => rewardInfoBean.map(toGoods));
    // Bags can't be exchanged after the end, so they become gold.
    const bags = gifts.filter(isBag).reduce((sum, { itemNum }) => sum + itemNum, record.bags);
    return [...gifts.filter((gift) => !isBag(gift)), ...(bags > 0 ? [item(EAwardType.GOLD, bags * GOLD_FOR_BAG)] : [])];
  },
  isRed: (_account, record) => newYearSigns.some((row) => isSignDue(record, row)),
  stall: {
    goods: newYearGoods.map(({ goodsId }) => goodsId),
    mayBuy: (_account, { packs }, id) =>
      (packs[id] ?? 0) < (newYearGoods.find(({ goodsId }) => goodsId === id)?.limit0 ?? 0),
    sold({ packs }, id) {
      packs[id] = (packs[id] ?? 0) + 1;
    },
  },
  counts: {
    adventureOver: (record, _account, wins) => wins > 0 && drop(record, MATCH),
    roomOver: (record) => drop(record, MATCH),
    // Only victories count, or players could give up one match after the other for bags.
    arenaOver: (record, _account, isWon) => isWon && drop(record, LESS),
    bossBeaten: (record) => drop(record, MATCH),
    towerFloorWon: (record) => drop(record, LESS),
  },
};
