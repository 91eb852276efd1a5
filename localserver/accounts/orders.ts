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

/**
 * A season or round is over, and what was ordered for it and may still be paid notes what was missed there. Of orders for the
 * same goods, only the last one lists it.
 */
export function noteMissed(
  { secrets }: Account,
  isMeant: (goodsId: number) => boolean,
  endOf: (order: Order) => Ended,
): Order[] {
  const open = Object.values(secrets.orders).filter(
    (order): order is Order => typeof order === 'object' && !order.ended && isMeant(order.goodsId),
  );
  const ends = new Map<number, Ended>();
  for (const order of open.toReversed()) {
    order.ended = ends.get(order.goodsId) ?? endOf(order);
    const { missed, of } = order.ended;
    ends.set(order.goodsId, { of, missed: missed && [] });
  }
  return open;
}

/** With that list. */
export function withList({ secrets }: Account, order: Order): Order {
  const { ended, goodsId } = order;
  if (!ended?.missed) return order;
  const last = Object.values(secrets.orders).findLast(
    (one) => typeof one === 'object' && one.goodsId === goodsId && one.ended?.of === ended.of,
  ) as Order;
  return { ...order, ended: last.ended };
}

/** It is missed once, however many orders were open. */
export function closeOthers({ secrets }: Account, { of, missed }: Ended): void {
  if (!missed?.length) return;
  for (const order of Object.values(secrets.orders))
    if (typeof order === 'object' && order.ended?.of === of) order.ended.missed = null;
}
