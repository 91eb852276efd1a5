import type { LeaseCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import type { Account } from '../accounts/Account';
import type { Visitor } from '../ladders/index';
import type { Call } from '../requests/Call';
import { luckIdOf } from '../services/player';
import type { PlayerKey } from '../store';
import type { Offer } from './Offer';
import { LEASE, winsDraw } from './terms';

interface Lease {
  listing: string;
  card: LeaseCardRecord;
  /** The lease was won in a draw. */
  isWon?: boolean;
}

export interface Reservation {
  offer: Offer;
  drawnAt: number;
}

/** What the player has rented, reserved and earned on the rental market. */
export interface Renting {
  /** The player's current lease. There is only one at a time. */
  lease: Lease | null;
  leasesToday: number;
  /** When the player may rent again. */
  notBefore: number;
  reserved: Reservation[];
  reservedToday: number;
  /** Plants won in draws. Each lease begins when the player comes and the lease before it is over. */
  waiting: Offer[];
  /** Diamonds from the player's own listings that are over. */
  income: number;
}

export const newRenting = (): Renting => ({
  lease: null,
  leasesToday: 0,
  notBefore: 0,
  reserved: [],
  reservedToday: 0,
  waiting: [],
  income: 0,
});

export function leaseOf({ cardId, cardLevel, id, leases, name }: Offer, since: number): Lease {
  const leaseExpirationTime = since + LEASE;
  const card = { id: cardId, level: cardLevel, leaseExpirationTime, leaseCount: leases + 1, lessorName: name };
  return { listing: id, card };
}

/** What reservations have cost, which comes back when they aren't won. */
export const costOf = (reservations: readonly Reservation[]): number =>
  reservations.reduce((sum, { offer }) => sum + offer.cardPrice, 0);

/** The reservation that the player wins among those of one draw: one plant at most. */
export const wonOf = (player: PlayerKey, together: readonly Reservation[]): Reservation | undefined =>
  together.find(({ offer }) => winsDraw(luckIdOf(player), offer.id, offer.heat));

/** Ends a lease that has run out, and draws the reservations that are due. Those that aren't won are paid back. */
export function catchUpRenting({ account, now, player }: Visitor): void {
  // records of older versions lack newer fields
  account.secrets.renting = { ...newRenting(), ...account.secrets.renting };
  const { renting } = account.secrets;
  const due = renting.reserved.filter(({ drawnAt }) => drawnAt <= now);
  renting.reserved = renting.reserved.filter(({ drawnAt }) => drawnAt > now);
  for (const drawn of new Set(due.map(({ drawnAt }) => drawnAt))) {
    const together = due.filter(({ drawnAt }) => drawnAt === drawn);
    const won = wonOf(player, together);
    const refund = costOf(together.filter((reservation) => reservation !== won));
    account.diamonds += refund;
    account.marketRefunds += refund;
    if (won) renting.waiting.push(won.offer);
  }
  if (renting.lease && renting.lease.card.leaseExpirationTime <= now) renting.lease = null;
}

/**
 * All diamonds that lost reservations have ever paid back. The client asks every few seconds, so the record is only
 * opened when a draw is due.
 */
export function refundsOf(call: Call): number {
  // The first `drawnAt` in the record is the earliest one.
  const drawnAt = call.firstNumber('drawnAt' satisfies keyof Reservation);
  if (drawnAt !== null && drawnAt <= call.now) return call.account.marketRefunds;
  return call.firstNumber('marketRefunds' satisfies keyof Account) ?? 0;
}

/** Called when the player comes: the six hours with the next plant that was won in a draw begin now. */
export function beginWon(renting: Renting, now: number): void {
  const next = renting.lease ? undefined : renting.waiting.shift();
  if (next) renting.lease = { ...leaseOf(next, now), isWon: true };
}

export function endRentingDay(renting: Renting): void {
  renting.leasesToday = 0;
  renting.reservedToday = 0;
}
