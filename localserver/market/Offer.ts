import type { MarketListing } from '#src/network/messages/requests/bossChallengeLease';

/** A plant on the market, with the values that decide its place in lists and its draw. */
export interface Offer extends MarketListing {
  id: string;
  /** When it was listed. */
  since: number;
  /** The plant can't be rented yet, only reserved for the next draw. */
  isReserved: boolean;
  heat: number;
  /** How often it has been rented. */
  leases: number;
}
