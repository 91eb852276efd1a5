import type { MatchWinner, MatchFight as PlainFight } from './matches';
import type { PassState } from './passes';

export { type MatchPlayer, PeakFinalsState } from './matches';

/** The player's state in the arena, as the socket message `ResMatchStatus` reports it. */
export enum MatchStatus {
  none = 0,
  searching = 1,
  /** A rival was found. Higher numbers mean the same. */
  inMatch = 2,
}

/**
 * A fight of an arena match. The socket carries fights, lineups (`GivenRow`) and talents (`ArenaTalentSave`) as JSON
 * text.
 */
export interface MatchFight extends PlainFight {
  /** Empty without a talent. */
  leftTalentData: string;
  rightTalentData: string;
  leftPassPayState: PassState;
  rightPassPayState: PassState;
  totalResult: MatchWinner;
}

/** Scores and divisions with which the player ended a past season. */
export interface PastSeason {
  soloScore: number;
  soloSection: number;
  pvpScore: number;
  pvpSection: number;
}
