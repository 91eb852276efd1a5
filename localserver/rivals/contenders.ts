import { adventureRounds } from '#content/modes/rounds';
import type { RandomSource } from '#engine';
import { MaxStar } from '#src/tables/rows/levels';
import { type Style, styles } from './styles';

/** Rounds that each rival has played. Later in a run, rivals are met as they stood in the last one. */
export const ROUNDS = adventureRounds.length;

/** Number of rivals for each card level. */
const RIVALS = 3 * styles.length;
export const styleOf = (rival: number): Style => styles[rival % styles.length]!;

/**
 * Rungs: the higher the player's, the better the opponents. Everybody begins at 0, and most players stay between 0 and
 * `HIGH`.
 */
const LOWEST = -12;
const HIGH = 8;
const HIGHEST = 24;

/**
 * After a run with all its victories, the player meets better rivals in the next one; after any other, weaker ones. In
 * the long run, the best players win two thirds of their runs this way, and weak players a quarter.
 */
export function nextRung(rung: number, isFull: boolean): number {
  const rise = rung < 0 ? 3 : 1;
  const fall = rung > HIGH ? 2 : 1;
  return Math.min(HIGHEST, Math.max(LOWEST, isFull ? rung + rise : rung - fall));
}

/** How a run stands: what decides the next opponent. */
export interface Form {
  /** Decides how strong the player's rivals are; see `nextRung`. */
  rung: number;
  /** Of the run so far. */
  wins: number;
  losses: number;
  draws: number;
  /** Average card level of the player's last row. */
  level: number;
}

/** A rival who has played an adventure, and the round of it from which the player meets the rival's row. */
export interface Contender {
  /** The rival's number; `styleOf` tells how this rival plays. */
  rival: number;
  /** The level of the rival's cards. */
  level: number;
  /** From 1. */
  round: number;
}

/**
 * How many rounds a rival has played for each of the player's, how many more of these for each rung, and how many more
 * for each victory beyond the defeats.
 */
const PACE = 0.73;
const PER_RUNG = 0.026;
const PER_WIN = 0.3;

/**
 * The next rival, whose cards are like the player's; the better the player does, the later the rival's round. Null
 * before the first fight, which is against a robot.
 */
export function contenderFor({ draws, level, losses, rung, wins }: Form, random: RandomSource): Contender | null {
  const round = 1 + wins + losses + draws;
  if (round === 1) return null;
  const come = round * (PACE + PER_RUNG * rung) + PER_WIN * (wins - losses);
  return {
    rival: Math.floor(random() * RIVALS),
    level: Math.min(MaxStar, Math.max(1, Math.floor(level))),
    round: Math.min(ROUNDS, Math.max(1, Math.round(come))),
  };
}

/** The rival whose adventure is to be played. */
export type RunOrder = Omit<Contender, 'round'>;
