import type { MarketListing } from '#src/network/messages/requests/bossChallengeLease';

/** A plant on the market, with what its order and its draw follow from. */
export interface Offer extends MarketListing {
  id: string;
  /** When it was listed. */
  since: number;
  /** Whoever reserves it takes part in the next draw. */
  isReserved: boolean;
  heat: number;
  /** How often it has been rented. */
  leases: number;
}
