import type { ServerTables } from '#src/tables/server/index';
import type { Call } from '../requests/Call';
import type { Account } from './Account';
import { spendStamina } from './stamina';

/** Rows of the global settings with the stamina that a run costs. */
export const ADVENTURE = 1;
export const BOSS = 4;
export const ROOM = 25;
export const TOWER = 74;
/** What was paid for runs that have brought nothing isn't kept for good. */
const MOST_PAID = 30;

export const priceOf = ({ globalConfig }: ServerTables, row: number): number =>
  globalConfig.find(({ id }) => id === row)?.wayPoint ?? 0;

/** The player's game pays as soon as a battle is loaded. */
export function payAhead({ secrets }: Account, stamina: number): void {
  secrets.paidAhead = Math.min(MOST_PAID, secrets.paidAhead + stamina);
}

/** What was never paid for a run, because nobody told. */
export const unpaidOf = ({ account, tables }: Call, row: number): number =>
  Math.max(0, priceOf(tables, row) - account.secrets.paidAhead);

/**
 * A run brings something for the first time. What was never paid for it, because nobody told, is paid now. Who has less is
 * refused, unless what has happened can't wait for him: then all that he has is taken.
 */
export function enter(call: Call, row: number, mayOwe = false): void {
  const { account, now, tables } = call;
  const { physicalStrengthData: stamina, secrets } = account;
  const missing = unpaidOf(call, row);
  spendStamina(account, mayOwe ? Math.min(missing, stamina.userPhysicalStrength) : missing, now);
  secrets.paidAhead -= priceOf(tables, row) - missing;
}

/** The run comes to nothing: says what was paid for it, which is the player's again. */
export function callOff({ account: { secrets }, tables }: Call, row: number): number {
  const paid = Math.min(priceOf(tables, row), secrets.paidAhead);
  secrets.paidAhead -= paid;
  return paid;
}
