import type { LeaseCardRecord } from '#src/network/messages/requests/bossChallengeLease';

/** Plants that the player rents. They count as the player's own in the boss challenge. */
export class Market {
  plantIsBorrow(_plantId: number): boolean {
    return false;
  }
  /** Returns the level of a rented plant, from 1; 0 for a plant that the player doesn't rent. */
  getBorrowPlantStarLevel(_plantId: number): number {
    return 0;
  }
  /** Keys are the ids of the listings. */
  getUserLeaseCardMap(): Readonly<Record<string, LeaseCardRecord>> {
    return {};
  }
  /** Credits diamonds that came back for lost reservations. `refunded` is the sum of all that ever did. */
  hearRefunds(_refunded?: number): void {}
}
