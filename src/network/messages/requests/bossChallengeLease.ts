import type { MarketSpan } from '#src/enums/market';
import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, type Field, list, number, object, optional, string } from '../fields';
import type { Area } from './Area';

export type ListingId = number | string;

/** The state of the player's own listing. */
export enum MarketListingState {
  delist = -2,
  sellOut = -1,
  /** It can be reserved. */
  subscribe = 0,
  /** It can be rented. */
  forSale = 1,
}

/** A plant that the player rents. */
export interface LeaseCardRecord {
  id: number;
  level: number;
  leaseExpirationTime: number;
  /** How often it has been rented in all. */
  leaseCount: number;
  lessorName: string;
}

/** A plant that somebody lends. */
export interface MarketListing {
  id: ListingId;
  cardId: number;
  cardLevel: number;
  /** In diamonds. */
  cardPrice: number;
  /** The owner's name. */
  name: string;
  /** How many players want it. */
  heat?: number;
}

export interface MarketPage {
  contentList: readonly MarketListing[];
  /** From 1. */
  currentPage: number;
  totalPage: number;
}

/** The player's own listing. */
export interface RentalCardRecord {
  id: ListingId;
  /** 0 for none. */
  cardId: number;
  /** Level of the plant. */
  cardStar: number;
  state: MarketListingState;
  /** Reservations and rentals in all. */
  bookCount: number;
  leaseCount: number;
  /** Players who rent the plant now. */
  leaseHolders: readonly { name: string }[];
  canDelisting: boolean;
}

/** A reservation that was won in a draw. */
export interface WonPlant {
  /** Id of the listing. */
  id: ListingId;
  cardId: number;
  /**
   * True until its lease begins: when the player next opens the boss challenge or the market, and no other lease runs.
   */
  waits: boolean;
}

export interface ChallengeBossMarketHomeData {
  /** Rented plants by the ids of their listings. */
  userLeaseCardMap?: Record<string, LeaseCardRecord>;
  /** Rentals of today. */
  dailyLeaseCount: number;
  /** Time from which on the player can rent again. */
  canLeaseTime: number;
  userBookedCards: readonly ListingId[];
  /** Reservations of today, those included that were drawn or given up. Not all servers tell it. */
  reservedToday?: number;
  dailyCanLeaseBook: boolean;
  rentalCardInfo: RentalCardRecord | null;
  /** Income that waits to be collected. */
  lastIncome: number;
  /** When reservations are drawn; 0 for never. */
  nextUpdateBookTime: number;
  /** Diamonds that lost reservations have brought back, ever. Not all servers tell it. */
  refunded?: number;
  /** Plants won in draws, until their leases are over; missing from older servers. */
  won?: readonly WonPlant[];
}

const orNull = <T>(field: Field<T>) => optional(field as Field<T | null>);
const span = list<number>() as Field<MarketSpan>;

const query = {
  pageNum: number,
  plantId: orNull(number),
  /** Number of a school. */
  groupId: orNull(number),
  quality: orNull(number),
  rankRange: orNull(span),
  starRange: orNull(span),
  /** 1 lowest star, 2 highest star, 3 newest, 4 hottest first. */
  sortType: number,
};

/** What the player has paid, and has left. */
export interface Purse {
  /** Below 0 when the reservations that the player gives up had cost more. If it is missing, `diamonds` tells it. */
  spent?: number;
  /** What the player has left. Some servers leave out a 0. */
  diamonds: number;
  /** Diamonds that lost reservations have brought back, ever. */
  refunded?: number;
}

const rewards = { data: object<{ rewards?: readonly ServerReward[] }>() };

/** Plants that players rent from each other. */
export const bossChallengeLease = {
  'bossChallengeLease/homePageV1': {
    again: true,
    /** `unasked`: the page asks by itself and the player may be away, so no lease that was won begins. */
    body: { unasked: optional(boolean) },
    reply: { data: object<ChallengeBossMarketHomeData>() },
  },
  'bossChallengeLease/getRentalStoreInfoPage': { again: true, body: query, reply: { data: object<MarketPage>() } },
  'bossChallengeLease/getBookStoreInfoPage': {
    again: true,
    body: query,
    reply: {
      data: object<MarketPage>(),
      /** The reservations most in demand. */
      fiveBookIdList: optional(list<ListingId>()),
    },
  },
  'bossChallengeLease/lease': {
    once: true,
    body: { leaserCardId: number, customId: string },
    reply: {
      data: object<Purse & { userLeaseCardMap: Record<string, LeaseCardRecord>; canLeaseTime: number }>(),
    },
  },
  'bossChallengeLease/book': {
    once: true,
    body: { leaserCardId: number, customId: string as Field<ListingId> },
    reply: { data: object<Purse & { userBookedCards: readonly ListingId[] }>() },
  },
  'bossChallengeLease/getIncome': { once: true, reply: rewards },
  'bossChallengeLease/listing': {
    once: true,
    body: { cardId: number, automaticRenewal: boolean },
    reply: { data: object<{ rentalCardInfo: RentalCardRecord | null }>() },
  },
  'bossChallengeLease/delisting': { once: true, body: { cardId: number }, reply: rewards },
} satisfies Area<'bossChallengeLease'>;
