import type { ServerReward } from '#src/framework/data/rewards';
import type { ServerTables } from '#src/tables/server/index';
import type { Account } from './Account';

/** The way of victories: what each so many of them bring. */
export interface Raffle {
  /** Finished adventures, up to the one from which on victories count. */
  runs: number;
  track: number;
  wins: number;
  taken: number[];
  /** The second track. */
  isPaid: boolean;
}

/** The pack that opens the second track. */
export const RAFFLE_PACK = 1053;
const FIRST_RUNS = 3;
const PAID_TRACK = 2;

/** Who has played before there was a raffle needn't wait for it. */
const begun = ({ userMaxCupNum }: Account): Raffle => ({
  runs: userMaxCupNum > 0 ? FIRST_RUNS : 0,
  track: 1,
  wins: 0,
  taken: [],
  isPaid: false,
});

/** To be looked at. Whoever changes it keeps it. */
const stateOf = (account: Account): Raffle => account.secrets.raffle ?? begun(account);

export const raffleOf = (account: Account): Raffle => (account.secrets.raffle ??= begun(account));

export function countVictory(account: Account): void {
  const raffle = raffleOf(account);
  if (raffle.runs >= FIRST_RUNS) raffle.wins++;
}

export function countRun(account: Account): void {
  const raffle = raffleOf(account);
  raffle.runs = Math.min(FIRST_RUNS, raffle.runs + 1);
}

const waiting = (account: Account, { flRaffleTicketConfig }: ServerTables) => {
  const { isPaid, taken, track, wins } = stateOf(account);
  const isOpen = track !== PAID_TRACK || isPaid;
  return flRaffleTicketConfig.filter(({ id, num, type }) => {
    return isOpen && type === track && num <= wins && !taken.includes(id);
  });
};

export const hasRaffleReward = (account: Account, tables: ServerTables): boolean => waiting(account, tables).length > 0;

/** Null when it isn't the player's. With the last one of a track, the next begins. */
export function takeRaffleReward(account: Account, tables: ServerTables, id: number): ServerReward | null {
  const row = waiting(account, tables).find((one) => one.id === id);
  if (!row) return null;
  const raffle = raffleOf(account);
  raffle.taken.push(id);
  const isLeft = tables.flRaffleTicketConfig.some((one) => one.type === raffle.track && !raffle.taken.includes(one.id));
  if (!isLeft && raffle.track < PAID_TRACK) Object.assign(raffle, { track: PAID_TRACK, wins: 0 });
  return row.rewardInfoBean;
}

export function raffleState(account: Account) {
  const { taken, track, wins } = stateOf(account);
  return {
    flRaffleTicketActivityType: track,
    flRaffleTicketActivityRewardMap: Object.fromEntries(taken.map((id) => [id, '1'])),
    flRaffleTicketActivityProgress: wins,
  };
}

export const isRafflePaid = (account: Account): boolean => stateOf(account).isPaid;
