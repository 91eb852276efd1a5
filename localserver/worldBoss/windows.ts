import { worldBossSheet } from '#content/battle/bosses/world';
import { dayAt, type Span } from '../calendar';

type Time = readonly [hours: number, minutes: number];

const times = worldBossSheet.map(
  ({ Bosstime }) => Bosstime.split('-').map((time) => time.split(':').map(Number)) as unknown as readonly [Time, Time],
);

const windowsOf = ({ begin, number }: Span): Span[] =>
  times.map(([from, to], i) => ({
    number: number * times.length + i,
    begin: new Date(begin).setHours(...from),
    end: new Date(begin).setHours(...to),
  }));

/** The window that is open, or else the next one. */
export function comingWindow(now: number): Span {
  const today = dayAt(now);
  return [...windowsOf(today), ...windowsOf(dayAt(today.end))].find(({ end }) => now < end)!;
}

/** The window that is open, or else the last one. */
export function begunWindow(now: number): Span {
  const today = dayAt(now);
  return [...windowsOf(dayAt(today.begin - 1)), ...windowsOf(today)].findLast(({ begin }) => begin <= now)!;
}
