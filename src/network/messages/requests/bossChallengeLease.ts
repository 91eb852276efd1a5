import type { MarketSpan } from '#src/enums/market';
import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, type Field, list, number, object, optional, string } from '../fields';
import type { Area } from './Area';

export type ListingId = number | string;

/** Where the player's own listing stands. */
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
  /** Of its owner. */
  name: string;
  /** How many want it. */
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
  /** The level. */
  cardStar: number;
  state: MarketListingState;
  /** Reservations and rentals in all. */
  bookCount: number;
  leaseCount: number;
  /** Who rents it now. */
  leaseHolders: readonly { name: string }[];
  canDelisting: boolean;
}

/** A reservation that was won in a draw. */
export interface WonPlant {
  /** Of the listing. */
  id: ListingId;
  cardId: number;
  /** Its lease begins with a later look at the market, when the one that runs is over. */
  waits: boolean;
}

export interface ChallengeBossMarketHomeData {
  /** By listing. */
  userLeaseCardMap?: Record<string, LeaseCardRecord>;
  /** Rentals of today. */
  dailyLeaseCount: number;
  /** No earlier rental. */
  canLeaseTime: number;
  userBookedCards: readonly ListingId[];
  dailyCanLeaseBook: boolean;
  rentalCardInfo: RentalCardRecord | null;
  /** Waits to be collected. */
  lastIncome: number;
  /** When reservations are drawn; 0 for never. */
  nextUpdateBookTime: number;
  /** Diamonds that lost reservations have brought back, ever. Not all servers tell it. */
  refunded?: number;
  /** Until their leases are over; unknown to older servers. */
  won?: readonly WonPlant[];
}

const orNull = <T>(field: Field<T>) => optional(field as Field<T | null>);
const span = list<number>() as Field<MarketSpan>;

const query = {
  pageNum: number,
  plantId: orNull(number),
  /** A school. */
  groupId: orNull(number),
  quality: orNull(number),
  rankRange: orNull(span),
  starRange: orNull(span),
  /** 1 lowest star, 2 highest star, 3 newest, 4 hottest first. */
  sortType: number,
};

/** What the player has paid. */
export interface Purse {
  /** Less than nothing when reservations that he gives up had cost more. Where it is missing, `diamonds` say it. */
  spent?: number;
  /** What he has left. */
  diamonds: number;
  /** Of them, what lost reservations have brought back, ever. */
  refunded?: number;
}

const rewards = { data: object<{ rewards?: readonly ServerReward[] }>() };

/** Plants that players rent from each other. */
export const bossChallengeLease = {
  'bossChallengeLease/homePageV1': {
    again: true,
    /** `unasked`: an open page looks by itself, and nobody may be there. A lease that was won doesn't begin then. */
    body: { unasked: optional(boolean) },
    reply: { data: object<ChallengeBossMarketHomeData>() },
  },
  'bossChallengeLease/getRentalStoreInfoPage': { again: true, body: query, reply: { data: object<MarketPage>() } },
  'bossChallengeLease/getBookStoreInfoPage': {
    again: true,
    body: query,
    reply: {
      data: object<MarketPage>(),
      /** The ones most in demand. */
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
