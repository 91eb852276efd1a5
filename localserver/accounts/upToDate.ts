import { GlobalSetting } from '#src/enums/GlobalSetting';
import type { Account } from './Account';
import { priceOf } from './entries';
import { newAccount, staminaOffers } from './newAccount';

const parts = ({ secrets, physicalStrengthData, monthlyCardState, ...account }: Account): object[] => [
  account,
  secrets,
  physicalStrengthData,
  monthlyCardState,
];

/** The parts of a new record, which show what a stored one lacks; as it is stored, without what is undefined. */
const sample = parts(JSON.parse(JSON.stringify(newAccount(0))));

/** Completes a record stored by an earlier version, which lacks newer fields and may hold other prices. */
export function upToDate(stored: Account, now: number): Account {
  stored.physicalStrengthData = { ...stored.physicalStrengthData, ...staminaOffers };
  const own = parts(stored);
  const isWhole = sample.every((part, i) => Object.keys(part).every((name) => name in own[i]!));
  if (isWhole) return stored;
  const fresh = newAccount(now);
  // An adventure that was begun before payments were noted has been paid for.
  fresh.secrets.paidAhead = priceOf(GlobalSetting.adventure);
  const secrets = { ...fresh.secrets, ...stored.secrets };
  const physicalStrengthData = { ...fresh.physicalStrengthData, ...stored.physicalStrengthData };
  const monthlyCardState = { ...fresh.monthlyCardState, ...stored.monthlyCardState };
  // Players from before the week of gifts keep the seven-day adventure that they have begun.
  const older = { sevenDayActivityNewPlayerState: 0 };
  return { ...fresh, ...older, ...stored, secrets, physicalStrengthData, monthlyCardState };
}
