import { GOLD_FOR_BAG } from '#content/rewards/activities/newYear';
import type { Account } from '../accounts/Account';

/** They belong to the round in which they are earned. */
export function addCrystals({ secrets }: Account, count: number): void {
  const record = secrets.activities.heroes?.record;
  if (record) record.crystals += count;
}

/** Of the new year. Those that were bought and come after its end are gold. */
export function addLuckyBags(account: Account, count: number): void {
  const record = account.secrets.activities.newYear?.record;
  if (record) record.bags += count;
  else account.goldCoin += count * GOLD_FOR_BAG;
}
