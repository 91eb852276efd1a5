import { finalsRounds } from '#content/modes/rounds';

/** How many entrants the preliminary has at least, and how many of them reach the finals. */
export const FIELD = 128;
export const FINALISTS = 64;

/** The number of the finals' last round, which is played by two. */
export const FINAL = 6;
/** The first round of the finals that is played on Sunday. */
export const SUNDAY = 4;

/** A match of the finals. Times are in milliseconds. */
export const match = {
  lives: 10,
  /** After so many fights, the seat with more lives wins, then the one with more damage in the trial. */
  mostRounds: 6,
  rounds: finalsRounds,
  prepareTime: 1000 * finalsRounds[0]!.WaitTime,
  /** How long players can watch a fight, with its opening, the dice and the result. */
  fightTime: 60_000,
  /** How long after the beginning of a preparation rivals report ready, at the earliest and at the latest. */
  readyAfter: [15_000, 40_000] as const,
  /** What a defeat costs beside one life for each unit that the winner has left. */
  baseLoss: (round: number): number => finalsRounds[Math.min(round, finalsRounds.length) - 1]!.faildLose,
};
