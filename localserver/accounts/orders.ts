import type { ServerReward } from '#src/framework/data/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import type { Account } from './Account';

/** What a player has ordered. It is settled before he pays, and arrives whatever the shop sells by then. */
export interface Order {
  goodsId: number;
  rewards: readonly GoodsReward[];
  ended?: Ended;
}

/** The season or round for which something was ordered was over before the payment came. */
interface Ended {
  /** One name for all orders that would have opened the same there. */
  of: string;
  /** What the purchase would have opened there. Null once another order has brought that. */
  missed: readonly ServerReward[] | null;
}

/** What may still be paid, of the season or round that runs. */
export const openOrders = ({ secrets }: Account, isMeant: (goodsId: number) => boolean): Order[] =>
  Object.values(secrets.orders).filter(
    (order): order is Order => typeof order === 'object' && !order.ended && isMeant(order.goodsId),
  );

/** It is missed once, however many orders were open. */
export function closeOthers({ secrets }: Account, { of, missed }: Ended): void {
  if (!missed?.length) return;
  for (const order of Object.values(secrets.orders))
    if (typeof order === 'object' && order.ended?.of === of) order.ended.missed = null;
}
