import { DAY } from '#src/framework/data/TimeUtils';

/** The one clock of a server. It runs on from wherever it was set; tests move it. */
export class Clock {
  private _ahead: number;

  constructor(start = Date.now()) {
    this._ahead = start - Date.now();
  }

  readonly now = (): number => Date.now() + this._ahead;

  moveTo(time: number): void {
    this._ahead = time - Date.now();
  }
}

/** A stretch of time that is counted. Its end is the beginning of the next one. */
export interface Span {
  number: number;
  begin: number;
  end: number;
}

const WEEK = 7;
const SEASON = 4 * WEEK;
/** A Monday: the first day of week 1 and of season 1. */
const FIRST_DAY = Date.UTC(2024, 0, 1) / DAY;

/** Days have 23 to 25 hours where clocks are changed, so spans are counted in dates. */
function dateOf(time: number): readonly [year: number, month: number, day: number, count: number] {
  const date = new Date(time);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  return [year, month, day, Date.UTC(year, month, day) / DAY];
}

function spanAt(time: number, days: number): Span {
  const [year, month, day, count] = dateOf(time);
  const passed = count - FIRST_DAY;
  const number = Math.floor(passed / days);
  const first = day - (passed - number * days);
  return {
    number: number + 1,
    begin: new Date(year, month, first).getTime(),
    end: new Date(year, month, first + days).getTime(),
  };
}

export const dayAt = (time: number): Span => spanAt(time, 1);

/** From Monday to Sunday. Ranked weeks and the tower's are the same. */
export const weekAt = (time: number): Span => spanAt(time, WEEK);

/** Four weeks. */
export const seasonAt = (time: number): Span => spanAt(time, SEASON);

/** Something that runs for some days, pauses, and comes again. */
export interface Rhythm {
  /** Days between the player's first one and the first round. */
  after: number;
  days: number;
  pause: number;
}

/** Of a player who registered at `since`; rounds count from 1. */
export function roundOf(number: number, since: number, { after, days, pause }: Rhythm): Span {
  const [year, month, day] = dateOf(since);
  const first = day + after + (number - 1) * (days + pause);
  return { number, begin: new Date(year, month, first).getTime(), end: new Date(year, month, first + days).getTime() };
}

/** The round that runs, with its day from 1; null in a pause. */
export function roundAt(time: number, since: number, rhythm: Rhythm): (Span & { day: number }) | null {
  const { after, days, pause } = rhythm;
  const passed = dateOf(time)[3] - dateOf(since)[3] - after;
  const number = Math.floor(passed / (days + pause)) + 1;
  const day = passed - (number - 1) * (days + pause) + 1;
  return number < 1 || day > days ? null : { ...roundOf(number, since, rhythm), day };
}
