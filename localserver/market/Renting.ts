import type { LeaseCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import type { Visitor } from '../ladders/index';
import { userIdOf } from '../services/player';
import type { Offer } from './Offer';
import { LEASE, winsDraw } from './terms';

interface Lease {
  listing: string;
  card: LeaseCardRecord;
}

interface Reservation {
  offer: Offer;
  drawnAt: number;
}

/** What the player has to do with other people's plants. */
export interface Renting {
  /** One at a time. */
  lease: Lease | null;
  leasesToday: number;
  /** When he may rent again. */
  notBefore: number;
  reserved: Reservation[];
  reservedToday: number;
  /** Won in a draw: the owners still have to hear of it. */
  won: { listing: string; since: number }[];
  /** Diamonds from listings of his own that are over. */
  income: number;
}

export const newRenting = (): Renting => ({
  ...{ lease: null, leasesToday: 0, notBefore: 0 },
  ...{ reserved: [], reservedToday: 0, won: [], income: 0 },
});

export function leaseOf({ cardId, cardLevel, id, leases, name }: Offer, since: number): Lease {
  const leaseExpirationTime = since + LEASE;
  const card = { id: cardId, level: cardLevel, leaseExpirationTime, leaseCount: leases + 1, lessorName: name };
  return { listing: id, card };
}

/** What reservations have cost, which comes back when they aren't won. */
export const costOf = (reservations: readonly Reservation[]): number =>
  reservations.reduce((sum, { offer }) => sum + offer.cardPrice, 0);

/** Ends what has run out, and draws the reservations that are due: one plant can be won, the others are paid back. */
export function passRenting({ account, now, player }: Visitor): void {
  const { renting } = account.secrets;
  const due = renting.reserved.filter(({ drawnAt }) => drawnAt <= now);
  renting.reserved = renting.reserved.filter(({ drawnAt }) => drawnAt > now);
  for (const drawn of new Set(due.map(({ drawnAt }) => drawnAt))) {
    const together = due.filter(({ drawnAt }) => drawnAt === drawn);
    const won = together.find(({ offer }) => winsDraw(userIdOf(player!), offer.id, offer.heat));
    const refund = costOf(together.filter((reservation) => reservation !== won));
    account.diamonds += refund;
    account.marketRefunds += refund;
    if (!won) continue;
    renting.lease = leaseOf(won.offer, drawn);
    renting.won.push({ listing: won.offer.id, since: drawn });
  }
  if (renting.lease && renting.lease.card.leaseExpirationTime <= now) renting.lease = null;
}

export function endRentingDay(renting: Renting): void {
  renting.leasesToday = 0;
  renting.reservedToday = 0;
}
