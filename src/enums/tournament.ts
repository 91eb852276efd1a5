/** The stages of the tournament's week. */
export enum PeakBattleOpenType {
  /** Everybody may try for a place. */
  preconcentration = 1,
  /** The trial is over, and the preliminary hasn't been fought yet. */
  preconcentrationBreak = 2,
  /** The last 64 are known. */
  round64 = 3,
  rencounter = 4,
  battleEnd = 5,
  /** Not on this server; as the error of a request, too. */
  notOpen = 99,
}

/** `round1` is fought by 64, `round6` is the final. */
export enum PeakBattleRoundsType {
  round0,
  round1,
  round2,
  round3,
  round4,
  round5,
  round6,
}

/** What the field of a round is called, and what its winners have reached. */
export const PeakBattleRoundTitle = ['64强', '32强', '16强', '8强', '4强', '半决赛', '决赛'] as const;
export const PeakBattleRoundPromoteTitle = ['64强', '32强', '16强', '8强', '半决赛', '决赛', '决赛'] as const;

/** How far a match of two is, in the tournament and in the arena. */
export enum PeakFinalsState {
  /** Nobody has said so yet. */
  none = -1,
  downTime = 0,
  prepare = 1,
  battle = 2,
  over = 3,
}

/** Whose fight is asked for. */
export enum PeakFightDataType {
  self = 1,
  watchBattle = 2,
  replay = 3,
}

/** What the panel of watched fights shows. */
export enum TPeakBattlePlaybackType {
  /** The player's own fights of the preliminary. */
  playback = 1,
  schedulePlayback = 2,
  watchBattlePrepare = 3,
  watchBattle = 4,
}
