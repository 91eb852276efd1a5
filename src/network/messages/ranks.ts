import type { ServerReward } from '#src/framework/data/rewards';
import { list, object, optional } from './fields';

/** A place of a leaderboard as the game server writes it. */
export interface RankRecord {
  /** From 0; missing in the own record of a player without a place. */
  ranking?: number | string | null;
  score?: number;
  /** In place of the score where levels are counted. */
  levelNum?: number;
  name?: string;
  /** An address, or the number of a head of the game. */
  avatar?: string | number;
  headBox?: number | string;
  /** Places won since the last list, lost below 0. */
  change?: number;
  /** JSON text of the row that won the place. */
  plantIds?: string;
  /** JSON text of the plant that the podium shows. */
  plant?: string;
  /** JSON text of the tower's helper. */
  helpPlant?: string;
  /** Level that the boss challenge has reached. */
  id?: number;
}

/** A place as a season has left it. */
export interface LastRankRecord extends RankRecord {
  /** From 0, in place of `ranking`. */
  rankId?: number;
  rewardInfoBeans?: readonly ServerReward[];
}

/** Scores, both included, that make up a part of a division. */
export interface DivisionBand {
  id: number;
  lowest: number;
  highest: number;
  /** The division, 1 to 5. */
  sectionId: number;
  /** Arena coins that can be earned in a day. */
  maxReward: number;
}

export const bandOf = (score: number, bands: readonly DivisionBand[]): DivisionBand | undefined =>
  bands.find(({ highest, lowest }) => lowest <= score && score <= highest) ?? bands[0];

/** From 1. */
export const divisionOf = (score: number, bands: readonly DivisionBand[]): number =>
  bandOf(score, bands)?.sectionId ?? 1;

export const ranks = optional(list<RankRecord>());
export const ownRank = optional(object<RankRecord>());
