import { expect, test } from 'vitest';
import { checkNumLimit, clipText, formatSeconds, getUnit, gSlen } from '#src/framework/text/numbers';

test.each([
  [checkNumLimit, 9999, '9999'],
  [checkNumLimit, 10000, '1.0W'],
  [checkNumLimit, 99999, '10.0W'],
  [checkNumLimit, 123456789, '1.2Y'],
  [getUnit, 999999, '999999'],
  [getUnit, 1234567, '1234k'],
  [getUnit, 100000000, '100kk'],
  [getUnit, 12345678901, '12kkk'],
  [formatSeconds, 59.9, '00:00:59'],
  [formatSeconds, 3600, '01:00:00'],
  [formatSeconds, 360000, '100:00:00'],
])('%o of %d is %s', (format, value, expected) => expect(format(value)).toBe(expected));

test('names are measured and cut in half characters', () => {
  expect(gSlen('花园^')).toBe(6);
  expect(clipText('一二三四五六七', 12)).toBe('一二三四五六...');
  expect(clipText('abcdefghijkl', 12)).toBe('abcdefghijkl');
  expect(clipText('花🌻🌻', 4)).toBe('花🌻...');
});
