import { GOLD_FOR_BAG } from '#content/rewards/activities/newYear';
import type { Account } from '../accounts/Account';
import { GOLD_FOR_CRYSTAL } from './leftovers';

// Rewards that count only in the current round of an activity.

/** Adds crystals of `heroes`. After its end, they become gold. */
export function addCrystals(account: Account, count: number): void {
  const record = account.secrets.activities.heroes?.record;
  if (record) record.crystals += count;
  else account.goldCoin += count * GOLD_FOR_CRYSTAL;
}

/** Adds lucky bags of the new year's activity. Those that are paid for after its end become gold. */
export function addLuckyBags(account: Account, count: number): void {
  const record = account.secrets.activities.newYear?.record;
  if (record) record.bags += count;
  else account.goldCoin += count * GOLD_FOR_BAG;
}

/** Adds points of the recharge activity. Between rounds, they are lost. */
export function addScore({ secrets }: Account, points: number): void {
  const record = secrets.activities.recharge?.record;
  if (record) record.score += points;
}
