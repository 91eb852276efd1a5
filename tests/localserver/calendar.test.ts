import { expect, test } from 'vitest';
import { roundOf, seasonAt, weekAt } from '#localserver/calendar';

const date = (month: number, day: number, hour = 0, minute = 0) =>
  new Date(2026, month - 1, day, hour, minute).getTime();

test('a week ends on Sunday at midnight, a season with its fourth week', () => {
  const week = weekAt(date(5, 24, 23, 59));
  expect(week).toMatchObject({ begin: date(5, 18), end: date(5, 25) });
  expect(weekAt(week.end)).toMatchObject({ number: week.number + 1, begin: week.end });

  const season = seasonAt(date(5, 20));
  expect(weekAt(season.begin).number % 4).toBe(1);
  expect(weekAt(season.end).number).toBe(weekAt(season.begin).number + 4);
  expect(seasonAt(season.end - 1)).toEqual(season);
  expect(seasonAt(season.end).number).toBe(season.number + 1);
});

test.each([
  [2026, 2, 17],
  [2027, 2, 6],
  [2028, 1, 26],
  [2030, 2, 3],
])('the spring festival of %i is day %i/%i', (year, month, day) => {
  expect(roundOf(year, 0, { before: 0, days: 1 }).begin).toBe(new Date(year, month - 1, day).getTime());
});
