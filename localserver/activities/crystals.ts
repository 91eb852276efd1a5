import { GOLD_FOR_BAG } from '#content/rewards/activities/newYear';
import type { Account } from '../accounts/Account';
import { GOLD_FOR_CRYSTAL } from './leftovers';

/** They belong to the round in which they are earned. After its end they are gold. */
export function addCrystals(account: Account, count: number): void {
  const record = account.secrets.activities.heroes?.record;
  if (record) record.crystals += count;
  else account.goldCoin += count * GOLD_FOR_CRYSTAL;
}

/** Of the new year. Those that were bought and come after its end are gold. */
export function addLuckyBags(account: Account, count: number): void {
  const record = account.secrets.activities.newYear?.record;
  if (record) record.bags += count;
  else account.goldCoin += count * GOLD_FOR_BAG;
}
