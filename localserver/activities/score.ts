import type { Account } from '../accounts/Account';

/** Points of the recharge activity belong to the round in which they are earned. */
export function addScore({ secrets }: Account, points: number): void {
  const record = secrets.activities.recharge?.record;
  if (record) record.score += points;
}
