import { EVENING, FRIDAY, PeakBattleOpenType, TRIAL_ENDS } from '#src/network/messages/tournament';
import { weekAt } from '../calendar';
import { SUNDAY } from './rules';
import type { Week } from './Week';

/** The times of a tournament's week, in the server's time zone. */
export interface Times {
  begin: number;
  /** The trial closes. */
  closing: number;
  preliminary: number;
  end: number;
}

/** Returns the time of an hour in the week that begins at `begin`. Monday is day 1. */
function hourOf(begin: number, day: number, hour: number): number {
  const monday = new Date(begin);
  return new Date(monday.getFullYear(), monday.getMonth(), monday.getDate() + day - 1, hour).getTime();
}

export function timesAt(time: number): Times {
  const { begin, end } = weekAt(time);
  return { begin, end, closing: hourOf(begin, FRIDAY, TRIAL_ENDS), preliminary: hourOf(begin, FRIDAY, EVENING) };
}

/** When the evening of a finals' round begins: three rounds on Saturday, three on Sunday. */
export const eveningOf = (begin: number, rounds: number): number =>
  hourOf(begin, FRIDAY + (rounds < SUNDAY ? 1 : 2), EVENING);

/** The earliest time at which a week can have reached its present stage. */
export function reachedAt({ begin, matches, stage }: Week): number {
  const { closing, preliminary } = timesAt(begin);
  if (stage === PeakBattleOpenType.preconcentration) return begin;
  if (stage === PeakBattleOpenType.preconcentrationBreak) return closing;
  return Math.max(preliminary, ...matches.map((match) => match.begin ?? 0));
}

/** Until when matches that the server has slept through can still begin on the same evening. */
export const lastCall = (evening: number): number => new Date(evening).setHours(23, 0, 0, 0);
