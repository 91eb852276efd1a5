import { adventureRounds } from '#content/modes/rounds';
import type { RandomSource } from '#engine';
import { MaxStar } from '#src/tables/rows/levels';
import { type Style, styles } from './styles';

/** Each has played so many; they are met in the last one from then on. */
export const ROUNDS = adventureRounds.length;

/** Of each level. */
const RIVALS = 3 * styles.length;
export const styleOf = (rival: number): Style => styles[rival % styles.length]!;

/** Steps by which opponents get better. Everybody begins at 0, and most players stay between there and the high ones. */
const LOWEST = -12;
const HIGH = 8;
const HIGHEST = 24;

/**
 * After a run with all its victories, the player meets better rivals in the next one; after any other, weaker ones. In the long
 * run the best so win two thirds of their runs, and weak players a quarter.
 */
export function nextRung(rung: number, isFull: boolean): number {
  const rise = rung < 0 ? 3 : 1;
  const fall = rung > HIGH ? 2 : 1;
  return Math.min(HIGHEST, Math.max(LOWEST, isFull ? rung + rise : rung - fall));
}

/** How a run stands for who looks for an opponent. */
export interface Form {
  /** As earlier runs have led there. */
  rung: number;
  /** Of the run so far. */
  wins: number;
  losses: number;
  draws: number;
  /** Average of the player's last row. */
  level: number;
}

/** Somebody who has played an adventure, and the round of it in which he is met. */
export interface Contender {
  /** His number; `styleOf` tells how he plays. */
  rival: number;
  /** Of his cards. */
  level: number;
  /** From 1. */
  round: number;
}

/** What he has behind him, for each round of the player's, and more of that for each rung; for each victory more than defeats. */
const PACE = 0.73;
const PER_RUNG = 0.026;
const PER_WIN = 0.3;

/** His cards are the player's; the better the player does, the further he has come. The first fight is against a robot. */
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

/** Whose adventure it is. */
export type RunOrder = Omit<Contender, 'round'>;
