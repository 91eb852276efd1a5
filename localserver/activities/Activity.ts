import type { ServerReward } from '#src/framework/data/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import type { Deeds } from '#src/upper/deeds';
import type { Account } from '../accounts/Account';
import type { Feast, Rhythm, Span } from '../calendar';
import type { Feats } from '../fights/feats';

/** What this server books by itself, so that nobody has to be believed. */
export interface Bookings
  extends Pick<
    Deeds,
    | 'arenaOver'
    | 'diamondsSpent'
    | 'goldGained'
    | 'plantsDrawn'
    | 'plantUpgraded'
    | 'roomOver'
    | 'runesDecomposed'
    | 'runesGained'
    | 'runeUpgraded'
    | 'staminaSpent'
    | 'towerFloorWon'
    | 'videoWatched'
  > {
  /** In an adventure, with all victories of the run so far. */
  roundWon: [wins: number];
  adventureOver: [wins: number];
  /** For the first time. */
  bossBeaten: [];
  /** What the player's units have done in the fights of a ranked room. */
  roomFought: [feats: Feats];
}

/** Written as a method, which activities with different records may share a list with. */
type Count<R, Facts extends unknown[]> = { count(record: R, account: Account, ...facts: Facts): void }['count'];

/** Goods that one activity sells, and only while it runs. */
export interface Stall<R> {
  /** Their ids. */
  goods: readonly number[];
  mayBuy(account: Account, record: R, id: number): boolean;
  /** Who is meant by a reward for the activity's plant. */
  plantOf?(record: R, id: number): number;
  /** Paid, and on its way to the player. */
  sold(record: R, id: number): void;
  /** The round ends before it is paid: what it would have opened, beside what is left anyway. */
  missed?(record: R, id: number): readonly ServerReward[];
}

/**
 * Comes again and again, each time with a fresh record. `R` is what the account keeps of the round that runs; of its
 * time nothing is kept, since the calendar tells it.
 */
export interface Activity<R extends object> {
  /** As the mail after its end calls it. */
  name: string;
  rhythm: Rhythm | Feast;
  /** From when on its days are counted, if not from the player's first one; 0 while that isn't known. */
  since?(account: Account): number;
  fresh(account: Account, round: Span): R;
  /** A day of the round, from 0, before anything is asked on it. */
  begin?(record: R, day: number): void;
  /** What was earned and not taken. */
  left(account: Account, record: R): readonly GoodsReward[];
  /** Something waits for the player. */
  isRed(account: Account, record: R): boolean;
  stall?: Stall<R>;
  /** Money was paid, for whatever it was. */
  paid?(record: R, yuan: number): void;
  counts?: { [B in keyof Bookings]?: Count<R, Bookings[B]> };
}
