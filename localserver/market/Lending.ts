import { MarketListingState, type RentalCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import { chanceOf } from '../chance';
import type { Offer } from './Offer';
import { somebody } from './people';
import { demandFor, HOUR, heatOf, incomeOf, LEASE, LISTED, nextDraw, priceOf, RESERVED_FROM, worthOf } from './terms';

/** Somebody who has rented the plant. */
interface Tenant {
  name: string;
  since: number;
}

/** A plant that a player lends. It lies beside the accounts, so that others can rent it. */
export interface Lending {
  id: string;
  /** Of its owner. */
  name: string;
  cardId: number;
  cardLevel: number;
  since: number;
  /** Goes on by itself when its time is over. */
  renews: boolean;
  /** Other players of this server. */
  tenants: Tenant[];
  /** Their reservations. */
  bookings: number;
  /** Up to when the income was collected, and from how many of these tenants. */
  collected: { time: number; tenants: number };
}

/** When the listing ends; while it renews itself, never. */
const endOf = ({ renews, since }: Lending): number => (renews ? Number.POSITIVE_INFINITY : since + LISTED);

export const isListed = (lending: Lending, now: number): boolean => now < endOf(lending);

/** Until the first draw, good plants can only be reserved. */
const rentedFrom = ({ cardLevel, since }: Lending): number => (cardLevel < RESERVED_FROM ? since : nextDraw(since));

/** When people of the ladders have rented it between two moments. That follows from the listing and the hours alone. */
function leasesTo(lending: Lending, from: number, to: number): number[] {
  const { cardId, cardLevel, id } = lending;
  const begin = Math.max(from, rentedFrom(lending));
  const end = Math.min(to, endOf(lending));
  const demand = demandFor(cardId, cardLevel) / 24;
  const leases: number[] = [];
  for (let hour = Math.floor(begin / HOUR) + 1; hour <= Math.floor(end / HOUR); hour++)
    if (chanceOf(`${id}/${hour}`)() < demand) leases.push(hour * HOUR);
  return leases;
}

/** Who has the plant now. */
function holders(lending: Lending, now: number): string[] {
  const people = leasesTo(lending, now - LEASE, now).map((since) =>
    somebody(1, since, chanceOf(`${lending.id}/${since}/name`)()),
  );
  const players = lending.tenants.filter(({ since }) => now - since < LEASE).map(({ name }) => name);
  return [...players, ...people];
}

/** Diamonds that wait to be collected. */
export function incomeFrom(lending: Lending, now: number): number {
  const { cardId, cardLevel, collected, tenants } = lending;
  const leases = tenants.length - collected.tenants + leasesTo(lending, collected.time, now).length;
  return leases * incomeOf(cardId, cardLevel);
}

const heat = ({ cardId, cardLevel, id, since }: Lending, now: number): number =>
  cardLevel < RESERVED_FROM ? 0 : heatOf(id, worthOf(cardId, cardLevel), since, now);

export function offerOf(lending: Lending, now: number): Offer {
  const { bookings, cardId, cardLevel, id, name, since, tenants } = lending;
  return {
    ...{ id, cardId, cardLevel, cardPrice: priceOf(cardId, cardLevel), name, since },
    isReserved: now < rentedFrom(lending),
    heat: heat(lending, now) + bookings,
    leases: tenants.length + leasesTo(lending, since, now).length,
  };
}

/** As its owner sees it. */
export function recordOf(lending: Lending, now: number): RentalCardRecord | null {
  if (!isListed(lending, now)) return null;
  const { cardId, cardLevel, id } = lending;
  const { heat: bookCount, isReserved, leases: leaseCount } = offerOf(lending, now);
  const leaseHolders = holders(lending, now).map((name) => ({ name }));
  return {
    ...{ id, cardId, cardStar: cardLevel, bookCount, leaseCount, leaseHolders },
    state: isReserved ? MarketListingState.subscribe : MarketListingState.forSale,
    canDelisting: !isReserved && leaseHolders.length === 0,
  };
}
