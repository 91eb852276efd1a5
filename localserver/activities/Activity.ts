import type { PackKind } from '#src/enums/PackKind';
import type { GiftPackRow, GoodsReward } from '#src/tables/server/index';
import type { Deeds } from '#src/upper/deeds';
import type { Account } from '../accounts/Account';
import type { Rhythm, Span } from '../calendar';

/** What this server books by itself, so that nobody has to be believed. */
export interface Bookings
  extends Pick<Deeds, 'arenaOver' | 'plantUpgraded' | 'roomOver' | 'runesDecomposed' | 'runesGained' | 'runeUpgraded'> {
  /** With the number of the floor. */
  towerFloorWon: [floor: number];
}

/** Written as a method, which activities with different records may share a list with. */
type Count<R, Facts extends unknown[]> = { count(record: R, account: Account, ...facts: Facts): void }['count'];

/** Packs that one activity sells, and only while it runs. */
export interface Stall<R> {
  kinds: readonly PackKind[];
  mayBuy(account: Account, record: R, pack: GiftPackRow): boolean;
  /** Who is meant by a reward for the activity's plant. */
  plantOf?(record: R, pack: GiftPackRow): number;
  /** Paid, and on its way to the player. */
  sold(record: R, pack: GiftPackRow): void;
}

/**
 * Comes again and again, each time with a fresh record. `R` is what the account keeps of the round that runs; of its
 * time nothing is kept, since the calendar tells it.
 */
export interface Activity<R extends object> {
  /** As the mail after its end calls it. */
  name: string;
  rhythm: Rhythm;
  fresh(account: Account, round: Span): R;
  /** What was earned and not taken. */
  left(account: Account, record: R): readonly GoodsReward[];
  /** Something waits for the player. */
  isRed(account: Account, record: R): boolean;
  stall?: Stall<R>;
  /** Money was paid, for whatever it was. */
  paid?(record: R, yuan: number): void;
  counts?: { [B in keyof Bookings]?: Count<R, Bookings[B]> };
}
