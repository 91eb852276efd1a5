import type { MatchFight as PlainFight } from './matches';

export { type MatchPlayer, PeakFinalsState } from './matches';

/** What `ResMatchStatus` tells. */
export enum MatchStatus {
  none = 0,
  searching = 1,
  inMatch = 2,
}

/** Lineups travel as the JSON text of a `GivenRow`, talents as that of an `ArenaTalentSave`, fights as that of this. */
export interface MatchFight extends PlainFight {
  /** Empty without a talent. */
  leftTalentData: string;
  rightTalentData: string;
  /** 0 none, 1 gold pass, 2 luxury pass. */
  leftPassPayState: number;
  rightPassPayState: number;
  /** 0 while the match goes on, 1 once the left seat has won it, 2 for the right one. */
  totalResult: number;
}

/** With what a finished season has left the player. */
export interface PastSeason {
  soloScore: number;
  soloSection: number;
  pvpScore: number;
  pvpSection: number;
}
