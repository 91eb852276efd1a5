import { buy } from '#src/features/shop/buying/buy';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { monthlyCard, sellCard } from '#src/features/shop/cards/cardOffers';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';

/** How somebody plays. */
export interface Habit {
  name: string;
  /** Number of adventures in each of the day's two visits; with 0 there is no visit. */
  runs(day: number, visit: number): number;
  /** Plays whatever else has opened, once a day. */
  modes: boolean;
  /** Buys for money, before anything else in a visit. */
  buys?(day: number, visit: number): Promise<void>;
}

const RUNS = [2, 1] as const;
const runs = (_day: number, visit: number): number => RUNS[visit] ?? 0;

/** Ids of goods for 6 and 12 yuan: some diamonds, and a plant that the player has had on trial. */
const PACKS = [1004, 1134];

/** Spends 30 yuan on the second day: for the monthly card and the `PACKS`. */
async function buys(day: number, visit: number): Promise<void> {
  if (day !== 2 || visit !== 0) return;
  const [bonus] = findGoods(serverTables.allConfigData, monthlyCard.goodsId)?.options ?? [];
  await sellCard(monthlyCard, { bonus: bonus?.reward, redraw() {} }, ViewMgr.Inst.MainUICode!);
  for (const goodsId of PACKS) await buy(goodsSale({ goodsId }));
}

export const habits = {
  plain: { name: 'A plain player', runs, modes: true },
  paying: { name: 'One who pays 30 yuan', runs, modes: true, buys },
  rare: {
    name: 'One run every other day',
    runs: (day, visit) => (day % 2 === 1 && visit === 0 ? 1 : 0),
    modes: false,
  },
} as const satisfies Record<string, Habit>;

export type HabitName = keyof typeof habits;
