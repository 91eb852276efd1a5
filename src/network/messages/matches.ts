import type { FightRecord } from '#src/battle/core/record/FightRecord';

/** The state of a match between two players. */
export enum PeakFinalsState {
  /** Not known yet. */
  none = -1,
  /** The match hasn't begun yet. */
  downTime = 0,
  prepare = 1,
  battle = 2,
  over = 3,
}

export const isRunning = (state: PeakFinalsState): boolean =>
  state === PeakFinalsState.prepare || state === PeakFinalsState.battle;

export enum MatchWinner {
  /** The match goes on. */
  none = 0,
  left = 1,
  right = 2,
}

export interface MatchPlayer {
  userId: string;
  /** URL of the player's picture. */
  avatar: string;
  name: string;
  headBox: number;
}

/** A fight between two players, as JSON text where it travels over the socket. */
export interface MatchFight extends FightRecord {
  /** The open id of a viewer who plays in the fight; for everybody else the `userId`. */
  leftPlayer: string;
  rightPlayer: string;
  leftPlayerInfo: MatchPlayer;
  rightPlayerInfo: MatchPlayer;
  /** Lives before this fight. */
  leftHp: number;
  rightHp: number;
  /** What each player has rolled with the dice, 1 to 6 and never the same; both 0 when nobody rolls. */
  leftPriority: number;
  rightPriority: number;
}
