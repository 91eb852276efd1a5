import { DAY } from '#src/framework/data/TimeUtils';
import { MarketListingState, type RentalCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import { chanceOf } from '../chance';
import type { Offer } from './Offer';
import { somebody } from './people';
import {
  demandFor,
  HOUR,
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
  /** In the future for who will win it. */
  since: number;
  /** What others know him by; only his reservation asks for it. */
  player?: string;
}

/** Leases up to a moment. */
interface Count {
  time: number;
  /** By people of the ladders. */
  people: number;
  /** By players who are no longer listed as tenants. */
  players: number;
}

/** A plant that a player lends. It lies beside the accounts, so that others can rent it. */
export interface Lending {
  id: string;
  /** Of its owner. */
  name: string;
  cardId: number;
  cardLevel: number;
  since: number;
  /** Goes on by itself as long as its owner comes. */
  renews: boolean;
  /** Missing on older servers, where what renewed itself never ended. */
  ends?: number;
  /** Written once a day: who counts leases goes on from there. */
  counted?: Count;
  tenants: Tenant[];
  /** Their reservations. */
  bookings: number;
  /** Up to when the income was collected, and from how many players. */
  collected: { time: number; tenants: number };
}

/** When a listing ends whose owner was last seen now. */
export const endFrom = (now: number, renews: boolean): number => now + (renews ? RENEWED : LISTED);

const endOf = ({ ends, renews, since }: Lending): number =>
  ends ?? (renews ? Number.POSITIVE_INFINITY : since + LISTED);

export const isListed = (lending: Lending, now: number): boolean => now < endOf(lending);

/** Until the first draw, good plants can only be reserved. */
const rentedFrom = ({ cardLevel, since }: Lending): number => (cardLevel < RESERVED_FROM ? since : nextDraw(since));

/** Draws come every day, so most listings needn't ask when. */
export const isReserved = (lending: Lending, now: number): boolean =>
  now - lending.since < DAY && now < rentedFrom(lending);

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

const countOf = ({ counted, since }: Lending): Count => counted ?? { time: since, people: 0, players: 0 };

/** Leases by people until an hour, by listing. */
const counts = new WeakMap<Lending, { hour: number; people: number }>();

/** They rent on the hour, so nobody counts anew before the next one. */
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

/** The same listing, with what has happened to it so far counted. */
export function withCount(lending: Lending, now: number): Lending {
  const tenants = lending.tenants.filter((tenant) => !isOver(tenant, now));
  const players = countOf(lending).players + lending.tenants.length - tenants.length;
  const ends = lending.ends ?? (lending.renews ? endFrom(now, true) : endOf(lending));
  return { ...lending, ends, tenants, counted: { time: now, people: peopleUntil(lending, now), players } };
}

/** Who has the plant now. */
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

/** As its owner sees it. */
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
