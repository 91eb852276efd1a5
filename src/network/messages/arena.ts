import type { FightRecord } from '#src/battle/core/record/FightRecord';

/** How a match of two stands, in the arena and in the tournament. */
export enum PeakFinalsState {
  none = -1,
  downTime = 0,
  prepare = 1,
  battle = 2,
  over = 3,
}

/** What `ResMatchStatus` tells. */
export enum MatchStatus {
  none = 0,
  searching = 1,
  inMatch = 2,
}

/** Somebody in a match. */
export interface MatchPlayer {
  /** The one that the socket knows him by. */
  userId: string;
  avatar: string;
  name: string;
  headBox: number;
}

/** Lineups travel as the JSON text of a `GivenRow`, talents as that of an `ArenaTalentSave`, fights as that of this. */
export interface MatchFight extends FightRecord {
  /** The receiver is named by his open id, everybody else by his `userId`. */
  leftPlayer: string;
  rightPlayer: string;
  leftPlayerInfo: MatchPlayer;
  rightPlayerInfo: MatchPlayer;
  /** Lives before the fight. */
  leftHp: number;
  rightHp: number;
  /** Of the dice, 1 to 6, never equal. */
  leftPriority: number;
  rightPriority: number;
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
