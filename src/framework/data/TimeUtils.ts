export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const two = (value: number) => String(value).padStart(2, '0');

function dateParts(time: number) {
  const date = new Date(time);
  return {
    year: date.getFullYear(),
    month: date.getMonth() + 1,
    day: date.getDate(),
    hour: date.getHours(),
    minute: date.getMinutes(),
    second: date.getSeconds(),
  };
}

const joinDate = (parts: (number | string)[], separator: string) =>
  separator ? parts.join(separator) : `${parts[0]}年${parts[1]}月${parts[2]}日`;

/** Minutes from the server's time zone to UTC, as `Date` counts them; null if the device has the same time. */
let serverZone: number | null = null;

/**
 * Called at the login and at each check of the session. The game's days, weeks and hours are those of its server: by the
 * clock of another time zone, players would be offered gifts that aren't due yet, and miss the tournament.
 */
export function setServerZone(offset: number | undefined, now: number): void {
  if (offset === undefined) return;
  serverZone = offset === new Date(now).getTimezoneOffset() ? null : offset;
}

/** The server's date and hour at this time. Read them with the UTC methods. */
export const serverDate = (time: number): Date =>
  new Date(time - (serverZone ?? new Date(time).getTimezoneOffset()) * MINUTE);

/** Follows hours of the server in texts, if the player's clock shows others. */
export const hourNote = (): string => (serverZone === null ? '' : '（服务器时间）');

/** Returns when the server's day began. */
export const dayOf = (time: number): number =>
  serverZone === null
    ? new Date(time).setHours(0, 0, 0, 0)
    : serverDate(time).setUTCHours(0, 0, 0, 0) + serverZone * MINUTE;
const monthOf = (time: number) => new Date(new Date(time).setHours(0, 0, 0, 0)).setDate(1);
/** Rounds a countdown up to whole seconds; one that is over stays at zero. */
const upToSeconds = (duration: number) => Math.ceil(Math.max(0, duration) / SECOND) * SECOND;

/**
 * Times are milliseconds since 1970, durations milliseconds. Dates in texts are those of the device's time zone, days and
 * weeks that are compared those of the server's.
 */
export const TimeUtils = {
  /** 2024年3月5日, or 2024-3-5 */
  getYMD(time: number, separator = ''): string {
    const { year, month, day } = dateParts(time);
    return joinDate([year, month, day], separator);
  },

  /** 2024年03月05日, or 2024-03-05 */
  getYYMMDD(time: number, separator = ''): string {
    const { year, month, day } = dateParts(time);
    return joinDate([year, two(month), two(day)], separator);
  },

  /** 20240305 */
  getYMD_fixZero(time: number): string {
    const { year, month, day } = dateParts(time);
    return `${year}${two(month)}${two(day)}`;
  },

  getYMDHHMS(time: number, dateSeparator = '', middle = '', timeSeparator = ''): string {
    const { year, month, day, hour, minute, second } = dateParts(time);
    const date = [year, two(month), two(day)].join(dateSeparator);
    return date + middle + [hour, minute, second].map(two).join(timeSeparator);
  },

  /** Pads a number with zeros to `width` characters; of a longer one, only the last `width` are kept. */
  PrefixZero(value: number | string, width: number): string {
    return String(value).padStart(width, '0').slice(-width);
  },

  fix0: two,

  /** 1小时2分钟5秒; `unit` takes the place of all three words. */
  getHHMMSS(duration: number, unit?: string): string {
    const seconds = Math.floor(Math.max(0, duration) / SECOND);
    const hours = Math.floor(seconds / 3600);
    const minutes = Math.floor(seconds / 60) % 60;
    const hourText = hours ? `${hours}${unit ?? '小时'}` : '';
    const minuteText = hours || minutes ? `${minutes}${unit ?? '分钟'}` : '';
    return `${hourText}${minuteText}${seconds % 60}${unit ?? '秒'}`;
  },

  /** 01:02 */
  getTimeMMSS(duration: number): string {
    const left = upToSeconds(duration);
    return `${two(Math.floor(left / MINUTE))}:${two((left % MINUTE) / SECOND)}`;
  },

  /** 01:00:00 */
  getTimeHHMMSS0(duration: number): string {
    const left = upToSeconds(duration);
    return `${two(Math.floor(left / HOUR))}:${two(Math.floor(left / MINUTE) % 60)}:${two((left % MINUTE) / SECOND)}`;
  },

  /** 01:00 */
  getTimeHHMM(duration: number): string {
    const left = upToSeconds(duration);
    return `${two(Math.floor(left / HOUR))}:${two(Math.floor(left / MINUTE) % 60)}`;
  },

  /** 1天1小时 */
  getDH(duration: number): string {
    const left = Math.max(0, duration);
    return `${Math.floor(left / DAY)}天${Math.floor((left % DAY) / HOUR)}小时`;
  },

  /** 1天1小时0分钟 */
  getDHM(duration: number): string {
    return `${TimeUtils.getDH(duration)}${Math.floor(Math.max(0, duration) / MINUTE) % 60}分钟`;
  },

  /** 1天1小时0分钟5秒 */
  getDHMS(duration: number): string {
    return `${TimeUtils.getDHM(duration)}${Math.floor(Math.max(0, duration) / SECOND) % 60}秒`;
  },

  /** Whether two times lie on the same day; false if one of them is missing. */
  IsSameDay(a: number | null | undefined, b: number | null | undefined): boolean {
    return !!a && !!b && dayOf(a) === dayOf(b);
  },

  /** Whether the days, counted in UTC, are exactly `days` apart. */
  IsSameDayByDay(a: number, b: number, days: number): boolean {
    return Math.abs(Math.floor(a / DAY) - Math.floor(b / DAY)) === days;
  },

  /** Whether both fall into the same 24 hours, counted from `start`. */
  IsSameDayByStart(start: number, a: number, b: number): boolean {
    return Math.floor((a - start) / DAY) === Math.floor((b - start) / DAY);
  },

  /** Returns the number of the week; weeks begin on Monday. */
  getWeekId(time: number): number {
    // Day 0 was a Thursday.
    return Math.floor((serverDate(time).getTime() / DAY + 3) / 7);
  },

  isSameWeek(a: number, b: number): boolean {
    return TimeUtils.getWeekId(a) === TimeUtils.getWeekId(b);
  },

  /** `month` from 1 to 12. */
  getMonthTotalDay(year: number, month: number): number {
    return new Date(year, month, 0).getDate();
  },

  /** 2023年2月1日-2023年2月28日 */
  getMonthRangeStr(time: number): string {
    const { year, month } = dateParts(time);
    return `${year}年${month}月1日-${year}年${month}月${TimeUtils.getMonthTotalDay(year, month)}日`;
  },

  checkInMonth(a: number, b: number): boolean {
    return monthOf(a) === monthOf(b);
  },

  CheckSameHours(a: number, b: number): boolean {
    return new Date(a).setMinutes(0, 0, 0) === new Date(b).setMinutes(0, 0, 0);
  },

  /** Whole days between two times. */
  GetDayCntFromTime2(a: number, b: number): number {
    return Math.floor(Math.abs(a - b) / DAY);
  },

  /** Returns the number of midnights between an earlier and a later time. */
  GetDayCntWith0FromTime(earlier: number, later: number): number {
    const days = Math.floor((later - earlier) / DAY);
    return TimeUtils.IsSameDay(earlier, later - days * DAY) ? days : days + 1;
  },
};
