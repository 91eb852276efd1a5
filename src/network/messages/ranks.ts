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

/** Scores, both included, that make up a division of the ranked rooms. */
export interface DivisionBand {
  lowest: number;
  highest: number;
  sectionId: number;
}

export const ranks = optional(list<RankRecord>());
export const ownRank = optional(object<RankRecord>());
