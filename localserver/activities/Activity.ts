import type { ServerReward } from '#src/framework/data/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import type { Deeds } from '#src/upper/deeds';
import type { Account } from '../accounts/Account';
import type { Feast, Rhythm, Span } from '../calendar';
import type { Feats } from '../fights/feats';

/** Events that this server counts by itself, so that it needn't trust the client's reports. */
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
  /** A round of an adventure was won; `wins` are the run's victories so far. */
  roundWon: [wins: number];
  adventureOver: [wins: number];
  /** A level's boss was beaten for the first time. */
  bossBeaten: [];
  /** What the player's units have done in the fights of a ranked room. */
  roomFought: [feats: Feats];
}

/**
 * Written as a method, since TypeScript compares the parameters of methods loosely: activities with different records
 * fit into one list.
 */
type Count<R, Facts extends unknown[]> = { count(record: R, account: Account, ...facts: Facts): void }['count'];

/** Goods that one activity sells, and only while it runs. */
export interface Stall<R> {
  /** Their ids. */
  goods: readonly number[];
  mayBuy(account: Account, record: R, id: number): boolean;
  /** The plant that is given for a reward of the type `activityOptional`. */
  plantOf?(record: R, id: number): number;
  /** Called when one of the goods was paid for. */
  sold(record: R, id: number): void;
  /**
   * For goods that are paid for after the round's end: the rewards that they would have opened, beside those of `left`.
   */
  missed?(record: R, id: number): readonly ServerReward[];
}

/**
 * An activity that comes again and again, each time with a fresh record. `R` is the record of the current round, which
 * the account stores. The round's times aren't stored, since the calendar gives them.
 */
export interface Activity<R extends object> {
  /** The name of the activity in the mail that is sent after its end. */
  name: string;
  rhythm: Rhythm | Feast;
  /** The time from which its days are counted, if not from the player's registration; 0 while that isn't known. */
  since?(account: Account): number;
  fresh(account: Account, round: Span): R;
  /** Called when the account is first opened on a day of the round, before anything else. Days count from 0. */
  begin?(record: R, day: number): void;
  /** Rewards that the player has earned but not taken. They are sent by mail when the round has ended. */
  left(account: Account, record: R): readonly GoodsReward[];
  /** Whether something waits for the player, so that the activity gets a red point. */
  isRed(account: Account, record: R): boolean;
  stall?: Stall<R>;
  /** Called when the player has paid money for anything, in any part of the game. */
  paid?(record: R, yuan: number): void;
  counts?: { [B in keyof Bookings]?: Count<R, Bookings[B]> };
}
