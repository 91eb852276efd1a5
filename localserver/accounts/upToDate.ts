import type { ServerTables } from '#src/tables/server/index';
import type { Account } from './Account';
import { ADVENTURE, priceOf } from './entries';
import { newAccount } from './newAccount';

const parts = ({ secrets, physicalStrengthData, monthlyCardState, ...account }: Account): object[] => [
  account,
  secrets,
  physicalStrengthData,
  monthlyCardState,
];

/** What a record holds today. */
const samples = new WeakMap<ServerTables, object[]>();

function sampleOf(tables: ServerTables): object[] {
  const known = samples.get(tables);
  if (known) return known;
  // as it is stored, without what is undefined
  const sample = parts(JSON.parse(JSON.stringify(newAccount(tables, 0))));
  samples.set(tables, sample);
  return sample;
}

/** A record from an earlier version lacks what has come since. */
export function upToDate(stored: Account, tables: ServerTables, now: number): Account {
  const own = parts(stored);
  const isWhole = sampleOf(tables).every((part, i) => Object.keys(part).every((name) => name in own[i]!));
  if (isWhole) return stored;
  const fresh = newAccount(tables, now);
  // An adventure that was begun before payments were noted has been paid for.
  fresh.secrets.paidAhead = priceOf(tables, ADVENTURE);
  const secrets = { ...fresh.secrets, ...stored.secrets };
  const physicalStrengthData = { ...fresh.physicalStrengthData, ...stored.physicalStrengthData };
  const monthlyCardState = { ...fresh.monthlyCardState, ...stored.monthlyCardState };
  // Who was there before the week of gifts keeps the adventure that he has begun.
  const older = { sevenDayActivityNewPlayerState: 0 };
  return { ...fresh, ...older, ...stored, secrets, physicalStrengthData, monthlyCardState };
}
