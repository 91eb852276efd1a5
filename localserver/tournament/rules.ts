import { finalsRounds } from '#content/modes/rounds';

/** Who enters the preliminary, and who goes on from there. */
export const FIELD = 128;
export const FINALISTS = 64;
/** Fights that everybody has in the preliminary. */
export const PRELIMINARY_FIGHTS = 4;

/** Of the finals; the last one is played by two. */
export const FINAL = 6;
/** The first one of Sunday. */
export const SUNDAY = 4;

/** A match of the finals. Times are in milliseconds. */
export const match = {
  lives: 10,
  /** After so many fights, who has more lives wins, then who has dealt more damage in the trial. */
  mostRounds: 6,
  rounds: finalsRounds,
  prepareTime: 1000 * finalsRounds[0]!.WaitTime,
  /** Covers opening, dice, playback and result. */
  fightTime: 60_000,
  /** Rivals are ready after so long. */
  readyAfter: [15_000, 40_000] as const,
  /** What a defeat costs beside one life for each unit that the winner has left. */
  baseLoss: (round: number): number => finalsRounds[Math.min(round, finalsRounds.length) - 1]!.faildLose,
};
