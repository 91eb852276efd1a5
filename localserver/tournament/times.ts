import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { dayAt, weekAt } from '../calendar';
import { SUNDAY } from './rules';
import type { Week } from './Week';

const FRIDAY = 4;

/** The times of a tournament's week, in the server's time zone. */
export interface Times {
  begin: number;
  /** The trial closes. */
  closing: number;
  preliminary: number;
  end: number;
}

function hourOf(begin: number, day: number, hour: number): number {
  const monday = new Date(begin);
  return new Date(monday.getFullYear(), monday.getMonth(), monday.getDate() + day, hour).getTime();
}

export function timesAt(time: number): Times {
  const { begin, end } = weekAt(time);
  return { begin, end, closing: hourOf(begin, FRIDAY, 18), preliminary: hourOf(begin, FRIDAY, 20) };
}

/** When the evening of a finals' round begins: three rounds on Saturday, three on Sunday. */
export const eveningOf = (begin: number, rounds: number): number =>
  hourOf(begin, FRIDAY + (rounds < SUNDAY ? 1 : 2), 20);

/** The earliest time at which a week can have reached its present stage. */
export function reachedAt({ begin, matches, stage }: Week): number {
  const { closing, preliminary } = timesAt(begin);
  if (stage === PeakBattleOpenType.preconcentration) return begin;
  if (stage === PeakBattleOpenType.preconcentrationBreak) return closing;
  return Math.max(preliminary, ...matches.map((match) => match.begin ?? 0));
}

/** Until when matches that the server has slept through can still begin on the same evening. */
export const lastCall = (evening: number): number => hourOf(dayAt(evening).begin, 0, 23);
