import { randomInt } from 'node:crypto';
import { cardConfig } from '#content/battle/plantSheets';
import { giftPackConfig } from '#content/shop/giftPacks';
import { customizedConfig } from '#content/shop/offers';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import type { Goods } from '#src/features/shop/buying/findGoods';
import { HOUR } from '#src/framework/data/TimeUtils';
import type { ChosenPack, DailyPick } from '#src/network/messages/requests/shop';
import { plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import type { GoodsReward } from '#src/tables/server/index';
import type { Call } from '../requests/Call';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { growing } from './plants';

export const REDRAWS_A_DAY = 3;

/** What the mall offers to this player only. */
export interface Market {
  /** Today's picks, by the pack whose place they take; none until the player has looked. */
  picks: Record<string, DailyPick>;
  redraws: number;
  /** The newest first. */
  chosen: ChosenPack[];
  /** Number of chosen packs that the player has ever been offered. */
  opened: number;
}

export const newMarket = (): Market => ({ picks: {}, redraws: 0, chosen: [], opened: 0 });

export function endMarketDay(market: Market): void {
  market.picks = {};
  market.redraws = 0;
}

export function draw<T>(from: T[]): T {
  return from.splice(randomInt(from.length), 1)[0]!;
}

/** Draws a new plant for each of the daily picks. */
export function drawPicks({ account }: Call): void {
  const pools = new Map<number, number[]>();
  const { market } = account.secrets;
  market.picks = {};
  for (const { id, type, payNum, reward1 } of giftPackConfig) {
    if (type[0] !== PackKind.pick) continue;
    const [{ itemId: rarity, itemNum, itemType }] = reward1 as [GoodsReward];
    const plants = () => growing(account, plantsOfChoice(cardConfig, readChoice(itemType, rarity)!));
    const pool = pools.get(rarity)?.length ? pools.get(rarity)! : plants().map((card) => card.id);
    pools.set(rarity, pool);
    const reward = [{ itemType: ERewardTypes.card, itemId: draw(pool), itemNum }];
    market.picks[id] = { goodsId: id, reward, goodsPrice: payNum, state: 0 };
  }
}

/** Offers the next chosen pack in turn, unless it is still on offer. */
export function openChosenPack(call: Call): void {
  const { account, now } = call;
  const { market } = account.secrets;
  market.chosen = openPacks(call);
  const groups = [...new Set(customizedConfig.map(({ group }) => group))];
  const groupId = groups[market.opened % groups.length];
  if (groupId === undefined || market.chosen.some((pack) => pack.groupId === groupId)) return;
  market.chosen.unshift({ groupId, createTime: now });
  market.opened++;
}

const hoursOf = (id: number): number => customizedConfig.find(({ group }) => group === id)?.time ?? 0;

export const openPacks = ({ account, now }: Call): ChosenPack[] =>
  account.secrets.market.chosen.filter(({ groupId, createTime }) => now - createTime < hoursOf(groupId) * HOUR);

const groupOf = (id: number): number | undefined => customizedConfig.find((row) => row.id === id)?.group;

/** `seen`: the plant that the player sees in this place; 0 if the page doesn't tell it. */
export function pickToSell({ secrets }: Account, id: number, seen: number): readonly GoodsReward[] {
  const pick = secrets.market.picks[id];
  if (!pick) throw new Refusal(REFUSED, '尚未开放购买');
  if (seen && pick.reward[0]?.itemId !== seen) throw new Refusal(REFUSED, '商品已更新');
  if (pick.state) throw new Refusal(REFUSED, '已售罄');
  return pick.reward;
}

export const isOpenPack = (call: Call, id: number): boolean =>
  openPacks(call).some(({ groupId }) => groupId === groupOf(id));

/** Takes what was sold from the offers. The picks may have changed since it was ordered. */
export function closeOffer({ secrets: { market } }: Account, { id }: Goods, [first]: readonly GoodsReward[]): void {
  const pick = market.picks[id];
  if (pick && pick.reward[0]?.itemId === first?.itemId) pick.state = 1;
  const group = groupOf(id);
  market.chosen = market.chosen.filter(({ groupId }) => groupId !== group);
}
