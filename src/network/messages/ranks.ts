import type { ServerReward } from '#src/framework/data/rewards';
import { list, object, optional } from './fields';

/** A plant of the row with which somebody has reached their place on a leaderboard. */
export interface RankPlant {
  id: number;
  plantSkin: number;
  level: number;
}

/** A place of a leaderboard as the game server writes it. */
export interface RankRecord {
  /** The place, from 0; missing in the player's own record when they have no place. */
  ranking?: number | string | null;
  score?: number;
  /** Takes the place of `score` on leaderboards that count levels. */
  levelNum?: number;
  name?: string;
  /** URL of the player's picture, or the number of one of the game's own head pictures. */
  avatar?: string | number;
  headBox?: number | string;
  /** Places won since the last list; negative for places lost. */
  change?: number;
  /** JSON text of the row of plants with which the player won the place. */
  plantIds?: string;
  /** JSON text of the plant that the podium shows. */
  plant?: string;
  /** JSON text of the helper plant with which the player climbed the tower. */
  helpPlant?: string;
  /** Level that the player has reached in the boss challenge. */
  id?: number;
}

/** A place on the leaderboard of a finished season. */
export interface LastRankRecord extends RankRecord {
  /** The place, from 0; it stands here instead of in `ranking`. */
  rankId?: number;
  rewardInfoBeans?: readonly ServerReward[];
}

/** A part of a division: the scores from `lowest` to `highest`, both included. */
export interface DivisionBand {
  id: number;
  lowest: number;
  highest: number;
  /** The division, 1 to 5. */
  sectionId: number;
  /** Arena coins that can be earned in a day. */
  maxReward: number;
}

/** How many bands each division has. */
export const DIVISION_BANDS = 5;

/** Returns the band of a score. The last one has no end: testers can give themselves more than its highest score. */
export const bandOf = (score: number, bands: readonly DivisionBand[]): DivisionBand | undefined =>
  bands.findLast(({ lowest }) => lowest <= score) ?? bands[0];

/** Returns the division of a score, from 1. */
export const divisionOf = (score: number, bands: readonly DivisionBand[]): number =>
  bandOf(score, bands)?.sectionId ?? 1;

export const ranks = optional(list<RankRecord>());
export const ownRank = optional(object<RankRecord>());
