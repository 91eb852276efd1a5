import type { Account } from '../accounts/Account';

/** Adds points to the current round of the recharge activity. Between rounds, they are lost. */
export function addScore({ secrets }: Account, points: number): void {
  const record = secrets.activities.recharge?.record;
  if (record) record.score += points;
}
