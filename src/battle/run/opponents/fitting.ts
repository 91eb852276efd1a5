import { RoundResult } from '#src/enums/RoundResult';
import { OWN_ROBOTS, RobotMode } from '#src/enums/run';
import { TEAMTYPE } from '#src/enums/team';
import type { RobotRow } from '#src/tables/server/index';

export type Difficulty = 'easy' | 'nomal' | 'diff';

const moods: Readonly<Record<number, Difficulty>> = { [RobotMode.hard]: 'diff', [RobotMode.easy]: 'easy' };
const moodOf = ({ mode }: RobotRow): Difficulty => moods[mode] ?? 'nomal';

/** The number of first runs in which a player only meets robots. */
export const ROBOT_RUNS = 5;
/**
 * Before this round, a losing streak turns an ordinary difficulty into an easy one; from it on, a winning streak turns
 * it into a hard one.
 */
const LATE_ROUND = 8;
/** With this many wins, one more ends the run. */
const LAST_WIN = 9;

/** How the player has done lately. */
export interface Form {
  /** The round that is being played, from 0. */
  round: number;
  /** How many rounds in a row the player has just won, and lost. */
  wins: number;
  losses: number;
}

interface Wanted extends Form {
  difficulty: Difficulty;
  school: TEAMTYPE;
  /** Runs that the player has finished. */
  runs: number;
}

/** How many of the last rounds in a row ended with this result. */
function streak(results: readonly RoundResult[], result: RoundResult): number {
  const end = results.findLastIndex((other) => other !== result);
  return results.length - 1 - end;
}

/** `results` are those of the run so far. */
export const formOf = (results: readonly RoundResult[]): Form => ({
  round: results.length,
  wins: streak(results, RoundResult.won),
  losses: streak(results, RoundResult.lost),
});

/** The robots of a player's first runs are numbered like those runs, from 1; 0 stands for those of all later ones. */
export const robotSet = (runs: number): number => (runs < OWN_ROBOTS ? runs + 1 : 0);

/**
 * Chooses the difficulty of the next opponent. `won` counts all victories of the run, `runs` the player's finished ones.
 * Players who were helped meet an easy one.
 */
export function difficultyFor({ round, wins, losses }: Form, won: number, runs: number, isHelped = false): Difficulty {
  if (runs < ROBOT_RUNS) return 'nomal';
  if (isHelped || round < 2) return 'easy';
  if (won === LAST_WIN || wins >= 2) return 'diff';
  return losses >= 2 ? 'easy' : 'nomal';
}

/** Picks those of a round's robots that the player may meet. */
export function suitable(rows: readonly RobotRow[], wanted: Wanted): readonly RobotRow[] {
  const { difficulty, school } = wanted;
  if (school > TEAMTYPE.ALL) {
    const themed = rows.filter(({ group }) => Number(group) === school);
    const fitting = themed.filter((row) => moodOf(row) === difficulty);
    // A single one would be met again and again.
    if (themed.length > 0) return fitting.length > 1 ? fitting : themed;
  }
  const mood = moodFor(wanted);
  const ofMood = rows.filter((row) => moodOf(row) === mood);
  return ofMood.length > 0 ? ofMood : rows.filter((row) => moodOf(row) === 'nomal');
}

function moodFor({ round, wins, losses, difficulty, runs }: Wanted): Difficulty {
  if (runs >= 2 && runs <= 5) return wins >= 2 ? 'diff' : wins === 0 && losses >= 1 ? 'easy' : 'nomal';
  const isLate = round >= LATE_ROUND;
  if ((!isLate && losses >= 2) || difficulty === 'easy') return 'easy';
  return (isLate && wins >= 2) || difficulty === 'diff' ? 'diff' : 'nomal';
}
