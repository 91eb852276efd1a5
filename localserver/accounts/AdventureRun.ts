import { randomInt } from 'node:crypto';
import type { RankPlant } from '#src/network/messages/ranks';
import type { BattleResult } from '#src/network/messages/requests/cup';
import type { Told } from '#src/network/messages/requests/index';
import type { EndlessRobot } from '#src/network/messages/requests/pve';

/** The longest possible adventure: ten victories, and all defeats and draws that lives and revivals allow. */
export const MOST_ROUNDS = 60;

export interface EndlessRun {
  /** The last floor that was played. */
  floor: number;
  /** The last floor that the server has won by skipping; set once the client has been sent the result. */
  skipped?: number;
  opponents: readonly EndlessRobot[];
  /** How many times the reward for the floors is given. */
  times: number;
}

/** An adventure run as the server has followed it, with the endless run after it. */
export interface AdventureRun {
  /** Seed that decides whom the player meets; absent in runs stored by older versions. */
  luck?: number;
  /** Whether the player has played enough runs to meet rivals; absent before the run's first search for an opponent. */
  isAmongRivals?: boolean;
  /**
   * The opponent found last, and for which round (from 0). A player who leaves the fight and comes back meets the same
   * one.
   */
  met?: { round: number; found: Told<'match/getMatchingUserV2'> };
  results: BattleResult[];
  /**
   * Ids of the requests that have told them. A client that has missed the answer tells a round again when the player
   * goes on with the run, which may be days later. Absent in runs stored by older versions.
   */
  toldBy?: string[];
  /** Average level of the player's last row. */
  level: number;
  /** Ids of the player's own plants in that row; absent in runs stored by older versions. */
  plants?: readonly number[];
  /** The player's last row in the form that leaderboards show. */
  row?: readonly RankPlant[];
  endless: EndlessRun | null;
  /** The run's reward. It is worked out once, and given together with the trophies. */
  reward: Told<'pve/getPveRewardV1'> | null;
  trophies: Told<'cup/settlementV1'> | null;
  /**
   * `sessionKey` of the login in which the run was settled: the record that a later login gets includes the reward
   * already.
   */
  settledIn: string;
  /** The box for a video was taken. */
  hasBox: boolean;
}

export const newRun = (): AdventureRun => ({
  luck: randomInt(2 ** 32),
  results: [],
  level: 1,
  endless: null,
  reward: null,
  trophies: null,
  settledIn: '',
  hasBox: false,
});

/**
 * Whether the run brings nothing more: it was given up, or settled in an earlier login, so that this login's record
 * includes its reward.
 */
export const isBooked = ({ trophies, reward, settledIn }: AdventureRun, sessionKey: string): boolean =>
  !!trophies && (!reward || settledIn !== sessionKey);
