import type { PhysicalStrength } from '#src/player/record/ServerRecord';
import { booked } from '../activities/index';
import type { Account } from './Account';
import { less } from './holdings';

/** Adds the stamina that has recovered by now. */
export function recover(stamina: PhysicalStrength, now: number): void {
  // Testers can take away more stamina than there is. Below 0, not even a price of 0 could be paid.
  stamina.userPhysicalStrength = Math.max(0, stamina.userPhysicalStrength);
  const missing = stamina.maxPhysicalStrength - stamina.userPhysicalStrength;
  const since = stamina.physicalStrengthLastRecoveryTime;
  const points = Math.floor((now - since) / stamina.physicalStrengthRecoveryNeedTime);
  if (missing <= 0) {
    stamina.physicalStrengthLastRecoveryTime = -1;
  } else if (since <= 0 || since > now) {
    stamina.physicalStrengthLastRecoveryTime = now;
  } else if (points >= missing) {
    stamina.userPhysicalStrength = stamina.maxPhysicalStrength;
    stamina.physicalStrengthLastRecoveryTime = -1;
  } else if (points > 0) {
    stamina.userPhysicalStrength += points;
    stamina.physicalStrengthLastRecoveryTime += points * stamina.physicalStrengthRecoveryNeedTime;
  }
}

export function spendStamina(account: Account, amount: unknown, now: number): void {
  const { physicalStrengthData: stamina } = account;
  const left = less(stamina.userPhysicalStrength, amount, '体力不足');
  booked(account, 'staminaSpent', stamina.userPhysicalStrength - left);
  stamina.userPhysicalStrength = left;
  // below the cap it recovers from this moment
  recover(stamina, now);
}
