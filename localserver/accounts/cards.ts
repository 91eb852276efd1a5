import { GoodsId } from '#src/enums/GoodsId';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MonthlyCardState } from '#src/player/record/ServerRecord';
import { dayAt } from '../calendar';
import type { Account } from './Account';

interface Card {
  owned: 'goldenMCState' | 'normalMCState' | 'lifeTimeCardState';
  /** The field that says whether today's reward was taken. */
  taken: keyof MonthlyCardState & `${string}RewardState`;
  /** In days; for ever when absent. */
  lasts?: number;
}

/** Monthly and lifetime cards, by their goods id. */
export const cards: Readonly<Record<number, Card | undefined>> = {
  [GoodsId.goldenCard]: { owned: 'goldenMCState', taken: 'goldenMonthlyCardRecDailyRewardState', lasts: 30 },
  [GoodsId.normalCard]: { owned: 'normalMCState', taken: 'monthlyCardRecDailyRewardState', lasts: 30 },
  [GoodsId.lifetimeCard]: { owned: 'lifeTimeCardState', taken: 'lifeTimeCardDailyRewardState' },
};

const all = Object.entries(cards).flatMap(([id, card]) => (card ? [{ id, ...card }] : []));

export const newCardStates = (): MonthlyCardState =>
  Object.fromEntries(all.flatMap(({ owned, taken }) => [owned, taken]).map((state) => [state, 0]));

const passes = [
  'meleeBookPayState',
  ...(['goldPassShopId', 'luxuryGoldPassShopId', 'upgradeLuxuryGoldPassShopId'] as const),
  ...(['soloGoldPassShopId', 'soloLuxuryGoldPassShopId', 'soloUpgradeLuxuryGoldPassShopId'] as const),
] as const;

/** Picks the states that can run out: those of cards, of their daily rewards, and of a season's passes. */
export const cardStates = (states: MonthlyCardState): MonthlyCardState =>
  Object.fromEntries(
    [...all.flatMap(({ owned, taken }) => [owned, taken]), ...passes].map((name) => [name, states[name]]),
  );

/** Makes the cards' daily rewards available again. */
export function openCards({ monthlyCardState }: Account): void {
  for (const { taken } of all) monthlyCardState[taken] = 0;
}

/** When the player's card ends, or has ended; 0 if the player never had it. */
export function cardEnd({ secrets }: Pick<Account, 'secrets'>, id: number | string): number {
  const since = secrets.cardTimes[id];
  return since ? since + (cards[Number(id)]?.lasts ?? Number.POSITIVE_INFINITY) * DAY : 0;
}

/** When the last day of the player's card is over: only at midnight do open pages learn what has run out. */
export function lastMidnight(account: Pick<Account, 'secrets'>, id: number | string): number {
  const end = cardEnd(account, id);
  return end && Number.isFinite(end) ? dayAt(end - 1).end : end;
}

export function endCards(account: Account, now: number): void {
  for (const { id, owned } of all) {
    const end = lastMidnight(account, id);
    if (end && now >= end) account.monthlyCardState[owned] = 0;
  }
}
