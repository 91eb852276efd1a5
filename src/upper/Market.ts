import type { LeaseCardRecord } from '#src/network/messages/requests/bossChallengeLease';

/** Plants that the player rents. They count as his own in the boss challenge. */
export class Market {
  plantIsBorrow(_plantId: number): boolean {
    return false;
  }
  /** 0 for a plant that he doesn't rent. */
  getBorrowPlantStarLevel(_plantId: number): number {
    return 0;
  }
  /** By listing. */
  getUserLeaseCardMap(): Readonly<Record<string, LeaseCardRecord>> {
    return {};
  }
  /** The diamonds that lost reservations have brought back, ever. */
  hearRefunds(_refunded?: number): void {}
}
