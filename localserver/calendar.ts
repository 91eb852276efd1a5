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
function spanAt(time: number, days: number): Span {
  const date = new Date(time);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  const passed = Date.UTC(year, month, day) / DAY - FIRST_DAY;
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
