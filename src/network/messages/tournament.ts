/*
 * Messages that the socket server sends without being asked, each as soon as the change is on the disk:
 * - Every player gets `NoticeOpen` after a login, and when the stage or the round changes.
 * - Players who have joined the hall get `ResData`, and a `ResResult` for each match. Their client joins again when it
 *   hears of a new stage or round; when a round begins that it knows already, `ResData` comes by itself.
 * - Finalists get the `SyncStatus` of their own match after each login and with each of its phases, from ten minutes
 *   before an evening on, and `NoticeStopRank` after each login until the client confirms it. `isBack` marks the answer
 *   to `Running`.
 * - Players who watch a match get `PlaybackPrepareData` with each preparation, then one `SyncBattleLineup` with the
 *   rows that will fight, and in the end a `ResFightData` without a fight. Players who come during a fight get that
 *   fight at once.
 */

/** Stage of the tournament's week. */
export enum PeakBattleOpenType {
  /** The trial is open. */
  preconcentration = 1,
  /** The trial has closed, and the preliminary hasn't been fought yet. */
  preconcentrationBreak = 2,
  /** The last 64 are known. */
  round64 = 3,
  rencounter = 4,
  battleEnd = 5,
  notOpen = 99,
}

/** Fights that everybody has in the preliminary. */
export const PRELIMINARY_FIGHTS = 4;
/** The day of the preliminary, as `Date` counts days. The finals follow on the next two. */
export const FRIDAY = 5;
/** The hour at which the trial closes on Friday. */
export const TRIAL_ENDS = 18;
/** The hour at which the preliminary begins, and the finals on their two days. */
export const EVENING = 20;

/** Rounds of the finals. The 64 play the first one; before it stands `round0`. */
export enum PeakBattleRoundsType {
  round0 = 0,
  round1 = 1,
  round2 = 2,
  round3 = 3,
  round4 = 4,
  round5 = 5,
  round6 = 6,
}

/** Which fight is asked for: the player's own, one that is being watched, one of a finished match. */
export enum PeakFightDataType {
  self = 1,
  watchBattle = 2,
  replay = 3,
}

/** State of a match in the schedule. The match's `result` is a `MatchWinner`. */
export enum MatchStatus {
  waiting = 0,
  fought = 1,
  over = 2,
}

/** Refusals of `peakBattlefield/…`. */
export enum TrialCode {
  /** The row comes after the end of the trial; to send it again is no use. */
  late = 98,
  /** The tournament isn't open on this server. */
  notOpen = 99,
}

/** Minutes of the day between which players can chat in the hall. */
export const [TALK_FROM, TALK_UNTIL] = [19 * 60 + 30, 21 * 60] as const;
