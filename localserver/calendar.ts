import { DAY, HOUR } from '#src/framework/data/TimeUtils';

/** A clock that goes back by less than this is being corrected; one that goes back further had been set wrong. */
export const CORRECTION = HOUR;

/** A numbered stretch of time, such as a week or a season. Its end is the beginning of the next one. */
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

/** The last moment before midnight, for pages that name a span's last day. */
export const lastMoment = ({ end }: Span): number => end - 1;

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

/** Comes once a year, for all players at the same time. */
export interface Feast {
  /** Days before the spring festival. */
  before: number;
  days: number;
}

const lunar = new Intl.DateTimeFormat('en-u-ca-chinese', { month: 'numeric', day: 'numeric', timeZone: 'UTC' });
/** Results of `springFestival` by year. `Intl` gets these two wrong: their new moon comes close to midnight. */
const springs = new Map([
  [2027, 37],
  [2030, 34],
]);

/** The day of January on which the lunar year begins, between the 21st and the 51st. */
function springFestival(year: number): number {
  const known = springs.get(year);
  if (known) return known;
  let day = 21;
  while (day < 51 && lunar.format(Date.UTC(year, 0, day)) !== '1/1') day++;
  springs.set(year, day);
  return day;
}

const isFeast = (rhythm: Rhythm | Feast): rhythm is Feast => 'before' in rhythm;

/** When a round takes place, counted from `since`. Rounds are numbered from 1, those of a feast by year. */
export function roundOf(number: number, since: number, rhythm: Rhythm | Feast): Span {
  const [year, month, day] = isFeast(rhythm) ? [number, 0, springFestival(number) - rhythm.before] : dateOf(since);
  const first = isFeast(rhythm) ? day : day + rhythm.after + (number - 1) * (rhythm.days + rhythm.pause);
  const begin = new Date(year, month, first).getTime();
  return { number, begin, end: new Date(year, month, first + rhythm.days).getTime() };
}

function numberAt(time: number, since: number, rhythm: Rhythm | Feast): number {
  const [year, , , count] = dateOf(time);
  if (isFeast(rhythm)) return year;
  return Math.floor((count - dateOf(since)[3] - rhythm.after) / (rhythm.days + rhythm.pause)) + 1;
}

/** The round that runs, with its day from 1; null in a pause. */
export function roundAt(time: number, since: number, rhythm: Rhythm | Feast): (Span & { day: number }) | null {
  const number = numberAt(time, since, rhythm);
  if (number < 1) return null;
  const round = roundOf(number, since, rhythm);
  const day = dateOf(time)[3] - dateOf(round.begin)[3] + 1;
  return day < 1 || day > rhythm.days ? null : { ...round, day };
}
