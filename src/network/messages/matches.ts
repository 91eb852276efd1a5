import type { FightRecord } from '#src/battle/core/record/FightRecord';

/** How a match of two stands, for its players. */
export enum PeakFinalsState {
  /** Nobody has told yet. */
  none = -1,
  /** The next one hasn't begun. */
  downTime = 0,
  prepare = 1,
  battle = 2,
  over = 3,
}

/** Somebody in a match. */
export interface MatchPlayer {
  userId: string;
  /** An address. */
  avatar: string;
  name: string;
  headBox: number;
}

/** A fight between two players, as JSON text where it travels over the socket. */
export interface MatchFight extends FightRecord {
  /** The viewer's open id at his own seat; everybody else's `userId`. */
  leftPlayer: string;
  rightPlayer: string;
  leftPlayerInfo: MatchPlayer;
  rightPlayerInfo: MatchPlayer;
  /** Before this fight. */
  leftHp: number;
  rightHp: number;
  /** Of the dice, 1 to 6 and never the same; both 0 when nobody rolls. */
  leftPriority: number;
  rightPriority: number;
}
