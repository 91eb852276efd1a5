import type { Lineup } from '#src/battle/units/records';

/** How the opponent is presented to the player. */
export interface OpponentInfo {
  /** Address of a picture. */
  headIcon: string;
  name: string;
  cupNum?: number | null;
  headBox?: number;
  /** Address of the film that is shown after the fight. */
  video?: string;
}

export interface OpponentLineup {
  data: Lineup;
  info: OpponentInfo | null;
}

/** The opponent that was fetched for the coming fight. */
export interface FetchedOpponent {
  dataPlant: Lineup;
  playInfo: OpponentInfo | null;
}

/** The opponent of a round that was played. */
export interface PastOpponent {
  data: Lineup;
  userinfo: OpponentInfo;
}

/** The real player whose lineup was fought. */
export interface MatchedOpponent {
  roundsIndex: number;
  userId: string;
  userSectionData: readonly unknown[];
}
