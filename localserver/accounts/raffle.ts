import { raffleRows } from '#content/rewards/raffle';
import { RUNS_BEFORE_RAFFLE } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import type { Account } from './Account';

/** Rewards for numbers of victories in adventures, on two tracks. */
export interface Raffle {
  /** Finished adventures, counted up to `RUNS_BEFORE_RAFFLE`: from then on victories count. */
  runs: number;
  track: number;
  wins: number;
  taken: number[];
  /** Whether the second track was paid for. */
  isPaid: boolean;
}

const PAID_TRACK = 2;

/** For players who began before there was a raffle, victories count at once. */
const begun = ({ userMaxCupNum }: Account): Raffle => ({
  runs: userMaxCupNum > 0 ? RUNS_BEFORE_RAFFLE : 0,
  track: 1,
  wins: 0,
  taken: [],
  isPaid: false,
});

/** Only for reading: a raffle that has just begun isn't stored. To change it, use `raffleOf`. */
const stateOf = (account: Account): Raffle => account.secrets.raffle ?? begun(account);

export const raffleOf = (account: Account): Raffle => (account.secrets.raffle ??= begun(account));

export function countVictory(account: Account): void {
  const raffle = raffleOf(account);
  if (raffle.runs >= RUNS_BEFORE_RAFFLE) raffle.wins++;
}

export function countRun(account: Account): void {
  const raffle = raffleOf(account);
  raffle.runs = Math.min(RUNS_BEFORE_RAFFLE, raffle.runs + 1);
}

const waiting = (account: Account) => {
  const { isPaid, taken, track, wins } = stateOf(account);
  const isOpen = track !== PAID_TRACK || isPaid;
  return raffleRows.filter(({ id, num, type }) => {
    return isOpen && type === track && num <= wins && !taken.includes(id);
  });
};

export const hasRaffleReward = (account: Account): boolean => waiting(account).length > 0;

/** Null if the player can't take this reward. After the last reward of a track, the next track begins. */
export function takeRaffleReward(account: Account, id: number): ServerReward | null {
  const row = waiting(account).find((one) => one.id === id);
  if (!row) return null;
  const raffle = raffleOf(account);
  raffle.taken.push(id);
  const hasMore = raffleRows.some((one) => one.type === raffle.track && !raffle.taken.includes(one.id));
  if (!hasMore && raffle.track < PAID_TRACK) Object.assign(raffle, { track: PAID_TRACK, wins: 0 });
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
