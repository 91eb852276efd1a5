import { settingOf } from '#content/globalConfig';
import type { GlobalSetting } from '#src/enums/GlobalSetting';
import type { Call } from '../requests/Call';
import type { Account } from './Account';
import { spendStamina } from './stamina';

/** The most stamina that is remembered as paid for runs that have brought nothing. */
const MOST_PAID = 30;

export const priceOf = (row: GlobalSetting): number => settingOf(row).wayPoint ?? 0;

/** Notes stamina that the client has paid. It pays as soon as a battle is loaded, before the run brings anything. */
export function payAhead({ secrets }: Account, stamina: number): void {
  secrets.paidAhead = Math.min(MOST_PAID, secrets.paidAhead + stamina);
}

/** The stamina still owed for a run, because the client never reported that it was paid. */
export const unpaidOf = ({ account }: Call, row: GlobalSetting): number =>
  Math.max(0, priceOf(row) - account.secrets.paidAhead);

/**
 * Called when a run first brings something: takes the stamina that is still owed for it. A player with less is refused;
 * with `mayOwe`, where the result can't wait, the player pays as much as they have.
 */
export function enter(call: Call, row: GlobalSetting, mayOwe = false): void {
  const { account, now } = call;
  const { physicalStrengthData: stamina, secrets } = account;
  const missing = unpaidOf(call, row);
  spendStamina(account, mayOwe ? Math.min(missing, stamina.userPhysicalStrength) : missing, now);
  secrets.paidAhead -= priceOf(row) - missing;
}

/** Called when a run comes to nothing: returns the stamina that was paid for it, for the caller to give back. */
export function callOff({ account: { secrets } }: Call, row: GlobalSetting): number {
  const paid = Math.min(priceOf(row), secrets.paidAhead);
  secrets.paidAhead -= paid;
  return paid;
}
