import { settingOf } from '#content/globalConfig';
import type { GlobalSetting } from '#src/enums/GlobalSetting';
import type { Call } from '../requests/Call';
import type { Account } from './Account';
import { spendStamina } from './stamina';

/** The most stamina that is remembered as paid for runs that have brought nothing. */
const MOST_PAID = 30;

export const priceOf = (row: GlobalSetting): number => settingOf(row).wayPoint ?? 0;

/**
 * Takes stamina that the client pays as soon as a battle is loaded. On a bad line, this may arrive after what the run has
 * brought: then it has been taken already.
 */
export function payAhead({ account, now }: Call, stamina: number): void {
  const { secrets } = account;
  const taken = Math.max(0, Math.min(stamina, -secrets.paidAhead));
  spendStamina(account, stamina - taken, now);
  secrets.paidAhead = Math.min(MOST_PAID, secrets.paidAhead + stamina);
}

/**
 * Called when a run begins, before the client pays for it. A payment that is still missing for an earlier run was lost,
 * and the new one mustn't count in its place.
 */
export function forgetLatePayments({ secrets }: Account): void {
  secrets.paidAhead = Math.max(0, secrets.paidAhead);
}

const paidFor = ({ secrets }: Account, row: GlobalSetting): number =>
  Math.min(priceOf(row), Math.max(0, secrets.paidAhead));

/** The stamina still owed for a run, because the client never reported that it was paid. */
export const unpaidOf = ({ account }: Call, row: GlobalSetting): number => priceOf(row) - paidFor(account, row);

/**
 * Called when a run first brings something: takes the stamina that is still owed for it. A player with less is refused;
 * with `mayOwe`, where the result can't wait, the player pays as much as they have.
 */
export function enter(call: Call, row: GlobalSetting, mayOwe = false): void {
  const { account, now } = call;
  const { physicalStrengthData: stamina, secrets } = account;
  const missing = unpaidOf(call, row);
  spendStamina(account, mayOwe ? Math.min(missing, stamina.userPhysicalStrength) : missing, now);
  secrets.paidAhead -= priceOf(row);
}

/** Called when a run comes to nothing: returns the stamina that was paid for it, for the caller to give back. */
export function callOff({ account }: Call, row: GlobalSetting): number {
  const paid = paidFor(account, row);
  account.secrets.paidAhead -= paid;
  return paid;
}
