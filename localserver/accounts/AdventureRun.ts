import { randomInt } from 'node:crypto';
import type { BattleResult } from '#src/network/messages/requests/cup';
import type { Told } from '#src/network/messages/requests/index';
import type { EndlessRobot } from '#src/network/messages/requests/pve';
import type { ShownPlant } from '../ladders/Ladder';

/** Ten victories, and all defeats and draws that lives and revivals allow. */
export const MOST_ROUNDS = 60;

export interface EndlessRun {
  /** The last floor that was played. */
  floor: number;
  /** The last one that the server has won for the player, once he has heard of it. */
  skipped?: number;
  opponents: readonly EndlessRobot[];
  /** How often its reward is given. */
  times: number;
}

/** An adventure run as the server has followed it, with the endless run after it. */
export interface AdventureRun {
  /** Draws whom the player meets; absent in runs from before it was kept. */
  luck?: number;
  /** The player has some runs behind him, and meets rivals; absent before his first search. */
  isAmongRivals?: boolean;
  /** Whom he has found in his last round, from 0. Who leaves the fight and comes back meets the same one. */
  met?: { round: number; found: Told<'match/getMatchingUserV2'> };
  results: BattleResult[];
  /** Average level of the player's last row. */
  level: number;
  /** Those of that row; absent in runs from before they were kept. */
  plants?: readonly number[];
  /** As leaderboards show it. */
  row?: readonly ShownPlant[];
  endless: EndlessRun | null;
  /** Worked out once, and given together with the trophies. */
  reward: Told<'pve/getPveRewardV1'> | null;
  trophies: Told<'cup/settlementV1'> | null;
  /** The login in which it was settled: a later one has the reward in its record already. */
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

/** It brings nothing more: given up, or settled in an earlier login, and the record of this one holds what it has brought. */
export const isBooked = ({ trophies, reward, settledIn }: AdventureRun, sessionKey: string): boolean =>
  !!trophies && (!reward || settledIn !== sessionKey);
