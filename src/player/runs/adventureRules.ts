import { RoundResult } from '#src/enums/RoundResult';
import { NOMALMODE_WINNUM, SAFE_RUNS, SHORT_RUNS } from '#src/enums/run';
import type { RoundRow } from '#src/tables/rows/index';

// The rules of an adventure: for players, and for the rivals whose runs the server plays. `finished` is the number of
// runs that the player has finished before.

/** The lives that a run begins with. */
export const FULL_LIVES = 10;
/** The sunshine that a round brings for the next one. */
export const INCOME = 10;
/** The rounds, from 1, before which the player chooses a blessing. */
const BLESSED_ROUNDS: readonly number[] = [6, 12];

/** Newcomers get new lives for nothing when they run out, and no blessings yet. */
export const isNewcomer = (finished: number): boolean => finished < SAFE_RUNS;

/** The victories that end a run. */
export const goalOf = (finished: number): NOMALMODE_WINNUM =>
  finished < SHORT_RUNS ? NOMALMODE_WINNUM.new : NOMALMODE_WINNUM.nomal;

export const isBlessed = (round: number, finished: number): boolean =>
  !isNewcomer(finished) && BLESSED_ROUNDS.includes(round);

/** Lives that a round costs. */
export interface RoundCosts {
  /** After a defeat, and after a draw. */
  bai: number;
  ping: number;
}

/** What the table row of a round says. `draws` is the number of drawn rounds in the run, with the one that is over. */
export const costsOf = ({ faildLose = 0, deadLose = 0 }: RoundRow, draws: number, freeDraws: number): RoundCosts => ({
  bai: faildLose,
  ping: draws <= freeDraws ? 0 : deadLose,
});

/** The lives that a result costs. Defeats cost none in a player's very first run. */
export function livesLost(result: RoundResult, { bai, ping }: RoundCosts, isFirstRun: boolean): number {
  if (result === RoundResult.won) return 0;
  if (result === RoundResult.drawn) return ping;
  return isFirstRun ? 0 : bai;
}
