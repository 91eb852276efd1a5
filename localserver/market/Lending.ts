import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { MarketListingState, type RentalCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import { chanceOf } from '../chance';
import type { Offer } from './Offer';
import { somebody } from './people';
import {
  demandFor,
  heatOf,
  incomeOf,
  LEASE,
  LISTED,
  nextDraw,
  priceOf,
  RENEWED,
  RESERVED_FROM,
  worthOf,
} from './terms';

/** Another player of this server who has rented the plant, or will win it in the next draw. */
interface Tenant {
  name: string;
  /** When the lease begins: in the future for a player who will win the plant. */
  since: number;
  /** The player's `luckIdOf`, by which `cancelWins` finds reservations; absent for other leases. */
  player?: string;
}

/** How often a plant was rented up to `time`. */
interface Count {
  time: number;
  /** By people of the ladders. */
  people: number;
  /** By players who are no longer listed as tenants. */
  players: number;
}

/** A plant that a player lends. It is stored outside the player's account, so that others can rent it. */
export interface Lending {
  id: string;
  /** The owner's name. */
  name: string;
  cardId: number;
  cardLevel: number;
  since: number;
  /** Whether the listing is renewed whenever its owner logs in. */
  renews: boolean;
  /** Absent in listings stored by older versions, where those that renewed themselves never ended. */
  ends?: number;
  /** Written once a day: counting leases goes on from there. */
  counted?: Count;
  tenants: Tenant[];
  /** Number of reservations by players of this server. */
  bookings: number;
  /** When the income was last collected, and how many leases by players there were until then. */
  collected: { time: number; tenants: number };
}

/** When a listing ends if its owner was last seen at `now`. */
export const endFrom = (now: number, renews: boolean): number => now + (renews ? RENEWED : LISTED);

const endOf = ({ ends, renews, since }: Lending): number =>
  ends ?? (renews ? Number.POSITIVE_INFINITY : since + LISTED);

export const isListed = (lending: Lending, now: number): boolean => now < endOf(lending);

/** When the plant can first be rented. Good plants can only be reserved until the first draw. */
const rentedFrom = ({ cardLevel, since }: Lending): number => (cardLevel < RESERVED_FROM ? since : nextDraw(since));

/** There are draws every day, so for a listing older than a day their times needn't be looked up. */
export const isReserved = (lending: Lending, now: number): boolean =>
  now - lending.since < DAY && now < rentedFrom(lending);

/** When people of the ladders have rented the plant between two moments, worked out from the listing and the hours. */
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

const countOf = ({ counted, since }: Lending): Count => counted ?? { time: since, people: 0, players: 0 };

/** For each listing, the number of leases by people of the ladders until an hour. */
const counts = new WeakMap<Lending, { hour: number; people: number }>();

/** People of the ladders rent on the hour, so the count is reused until the next hour. */
function peopleUntil(lending: Lending, now: number): number {
  const hour = Math.floor(now / HOUR);
  const last = counts.get(lending);
  if (last?.hour === hour) return last.people;
  const { people: before, time } = countOf(lending);
  const people = before + leasesTo(lending, time, now).length;
  counts.set(lending, { hour, people });
  return people;
}

const playersUntil = (lending: Lending, now: number): number =>
  countOf(lending).players + lending.tenants.filter(({ since }) => since <= now).length;

const isOver = ({ since }: Tenant, now: number): boolean => now - since >= LEASE;

/** Returns the listing with its leases so far counted, and without tenants whose lease is over. */
export function withCount(lending: Lending, now: number): Lending {
  const tenants = lending.tenants.filter((tenant) => !isOver(tenant, now));
  const players = countOf(lending).players + lending.tenants.length - tenants.length;
  const ends = lending.ends ?? (lending.renews ? endFrom(now, true) : endOf(lending));
  return { ...lending, ends, tenants, counted: { time: now, people: peopleUntil(lending, now), players } };
}

/** Names of those who rent the plant now. */
function holders(lending: Lending, now: number): string[] {
  const people = leasesTo(lending, now - LEASE, now).map((since) =>
    somebody(1, since, chanceOf(`${lending.id}/${since}/name`)()),
  );
  const players = lending.tenants.filter((tenant) => tenant.since <= now && !isOver(tenant, now));
  return [...players.map(({ name }) => name), ...people];
}

/** Diamonds that wait to be collected. */
export function incomeFrom(lending: Lending, now: number): number {
  const { cardId, cardLevel, collected } = lending;
  const leases = playersUntil(lending, now) - collected.tenants + leasesTo(lending, collected.time, now).length;
  return leases * incomeOf(cardId, cardLevel);
}

export const withoutIncome = (lending: Lending, now: number): Lending => ({
  ...lending,
  collected: { time: now, tenants: playersUntil(lending, now) },
});

const heat = ({ cardId, cardLevel, id, since }: Lending, now: number): number =>
  cardLevel < RESERVED_FROM ? 0 : heatOf(id, worthOf(cardId, cardLevel), since, now);

export function offerOf(lending: Lending, now: number): Offer {
  const { bookings, cardId, cardLevel, id, name, since } = lending;
  return {
    id,
    cardId,
    cardLevel,
    cardPrice: priceOf(cardId, cardLevel),
    name,
    since,
    isReserved: isReserved(lending, now),
    heat: heat(lending, now) + bookings,
    leases: playersUntil(lending, now) + peopleUntil(lending, now),
  };
}

/** The listing in the form in which its owner's client shows it; null once it has ended. */
export function recordOf(lending: Lending, now: number): RentalCardRecord | null {
  if (!isListed(lending, now)) return null;
  const { cardId, cardLevel, id } = lending;
  const { heat: bookCount, isReserved, leases: leaseCount } = offerOf(lending, now);
  const leaseHolders = holders(lending, now).map((name) => ({ name }));
  return {
    id,
    cardId,
    cardStar: cardLevel,
    bookCount,
    leaseCount,
    leaseHolders,
    state: isReserved ? MarketListingState.subscribe : MarketListingState.forSale,
    canDelisting: !isReserved && leaseHolders.length === 0,
  };
}
