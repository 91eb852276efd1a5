import { ERewardTypes } from '#src/enums/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { sendLetter } from '../accounts/mailbox';
import { noteMissed } from '../accounts/orders';
import { roundAt, roundOf } from '../calendar';
import type { Visitor } from '../ladders/index';
import { notNow } from '../requests/Refusal';
import type { Activity, Bookings, Stall } from './Activity';
import { fiveDays } from './fiveDays';
import { heroes } from './heroes';
import { leftoverMail } from './leftovers';
import { newYear } from './newYear';
import { recharge } from './recharge';
import { slots } from './slots';
import { treasure } from './treasure';
import { week } from './week';

const activities = { fiveDays, heroes, slots, treasure, recharge, newYear, week };

export type ActivityName = keyof typeof activities;
type RecordOf<N extends ActivityName> = (typeof activities)[N] extends Activity<infer R> ? R : never;

/** The rounds that run for the player. `day` is the last one for which `begin` was called, from 1. */
export type Rounds = { [N in ActivityName]?: { number: number; day?: number; record: RecordOf<N> } };

const all = Object.entries(activities) as [ActivityName, Activity<object>][];

/** The activities that run for the player, with their records. */
const running = ({ secrets }: Account): { activity: Activity<object>; record: object }[] =>
  all.flatMap(([name, activity]) => {
    const round = secrets.activities[name];
    return round ? [{ activity, record: round.record }] : [];
  });

const sinceOf = (account: Account, { since }: Activity<object>): number => since?.(account) ?? account.registerTime;

/** Ends the rounds that have run out for the player, and begins those that are due. */
export function catchUpActivities(visitor: Pick<Visitor, 'account' | 'now'>): void {
  const { account, now } = visitor;
  const { activities: rounds } = account.secrets;
  for (const [name, activity] of all) {
    const due = spanOf(visitor, name);
    const own = rounds[name];
    if (own && own.number !== due?.number) {
      const rewards = activity.left(account, own.record);
      const counted = roundOf(own.number, sinceOf(account, activity), activity.rhythm).end;
      // an older server has counted the rounds of a feast from 1
      const end = counted < account.registerTime ? now : counted;
      sendLetter(visitor, leftoverMail(activity.name, end, rewards));
      const isMeant = (id: number): boolean => stallOf(id)?.name === name;
      noteMissed(account, isMeant, ({ goodsId }) => ({
        of: `${goodsId} ${own.number}`,
        missed: activity.stall?.missed?.(own.record, goodsId) ?? [],
      }));
      delete rounds[name];
    }
    if (!due) continue;
    if (!rounds[name]) Object.assign(rounds, { [name]: { number: due.number, record: activity.fresh(account, due) } });
    const round = rounds[name]!;
    if (round.day === due.day) continue;
    round.day = due.day;
    activity.begin?.(round.record, due.day - 1);
  }
}

/** The player's record of an activity; refused when it doesn't run. */
export const recordOf = <N extends ActivityName>({ secrets }: Account, name: N): RecordOf<N> =>
  (secrets.activities[name]?.record as RecordOf<N> | undefined) ?? notNow();

/** The activity's current round with its times; null when none runs. */
export function spanOf({ account, now }: Pick<Visitor, 'account' | 'now'>, name: ActivityName) {
  const activity: Activity<object> = activities[name];
  const since = sinceOf(account, activity);
  return since ? roundAt(now, since, activity.rhythm) : null;
}

/** When the round ends; 0 when none runs. */
export const endOf = (visitor: Pick<Visitor, 'account' | 'now'>, name: ActivityName): number =>
  spanOf(visitor, name)?.end ?? 0;

export function isRed(account: Account, name: ActivityName): boolean {
  const round = account.secrets.activities[name];
  return !!round && (activities[name] as Activity<object>).isRed(account, round.record);
}

/** Reports an event to all running activities that count it. */
export function booked<B extends keyof Bookings>(account: Account, booking: B, ...facts: Bookings[B]): void {
  for (const { activity, record } of running(account)) activity.counts?.[booking]?.(record, account, ...facts);
}

// Purchases

const stallOf = (id: number): { name: ActivityName; stall: Stall<object> } | undefined => {
  const found = all.find(([, { stall }]) => stall?.goods.includes(id));
  return found && { name: found[0], stall: found[1].stall! };
};

/** Goods of an activity are sold while it runs and its `mayBuy` allows it. Other goods aren't checked here. */
export function mayBuyHere(account: Account, id: number): boolean {
  const seller = stallOf(id);
  const round = seller && account.secrets.activities[seller.name];
  return !seller || (!!round && seller.stall.mayBuy(account, round.record, id));
}

/** Puts the activity's plant in place of rewards that stand for it. */
export function withPlant(account: Account, id: number, rewards: readonly GoodsReward[]): readonly GoodsReward[] {
  const seller = stallOf(id);
  const round = seller && account.secrets.activities[seller.name];
  const plant = round && seller.stall.plantOf?.(round.record, id);
  if (!plant) return rewards;
  return rewards.map((reward) =>
    reward.itemType === ERewardTypes.activityOptional
      ? { ...reward, itemType: ERewardTypes.card, itemId: plant }
      : reward,
  );
}

/** Something was bought for money. */
export function paid(account: Account, yuan: number): void {
  for (const { activity, record } of running(account)) activity.paid?.(record, yuan);
}

/** Called when goods are paid for while the round in which they were ordered still runs. */
export function sold(account: Account, id: number): void {
  const seller = stallOf(id);
  const round = seller && account.secrets.activities[seller.name];
  if (round) seller.stall.sold(round.record, id);
}
