import type { Account } from '../accounts/Account';

/** They belong to the round in which they are earned. */
export function addCrystals({ secrets }: Account, count: number): void {
  const record = secrets.activities.heroes?.record;
  if (record) record.crystals += count;
}
