import type { ServerReward } from '#src/framework/data/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import type { Account } from './Account';

/** Goods that a player has ordered. Their contents are fixed before the payment, even if the shop changes. */
export interface Order {
  goodsId: number;
  rewards: readonly GoodsReward[];
  ended?: Ended;
}

/** Noted in an order when its season or round has ended before the payment came. */
interface Ended {
  /** A name shared by all orders that would have opened the same in that season or round. */
  of: string;
  /** What the purchase would have opened there. Null once another order has brought that. */
  missed: readonly ServerReward[] | null;
}

/**
 * Called when a season or round is over: orders for it that may still be paid note the rewards that were missed there.
 * Of several orders for the same goods, only the last one lists them.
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

/** The order with the list of missed rewards, which only the last order for the same goods holds. */
export function withList({ secrets }: Account, order: Order): Order {
  const { ended, goodsId } = order;
  if (!ended?.missed) return order;
  const last = Object.values(secrets.orders).findLast(
    (one) => typeof one === 'object' && one.goodsId === goodsId && one.ended?.of === ended.of,
  ) as Order;
  return { ...order, ended: last.ended };
}

/** Marks what was missed as given on all orders that would have opened the same, so that it is given only once. */
export function closeOthers({ secrets }: Account, { of, missed }: Ended): void {
  if (!missed?.length) return;
  for (const order of Object.values(secrets.orders))
    if (typeof order === 'object' && order.ended?.of === of) order.ended.missed = null;
}
