import { beforeEach, expect, test, vi } from 'vitest';
import { TimeUtils } from '#src/framework/data/TimeUtils';

beforeEach(() => void vi.stubEnv('TZ', 'Asia/Shanghai'));

const at = (text: string) => new Date(text).getTime();
const T = TimeUtils;

test.each([
  [T.getTimeMMSS(61001), '01:02'],
  [T.getTimeMMSS(-5), '00:00'],
  [T.getTimeHHMMSS0(3600000), '01:00:00'],
  [T.getTimeHHMMSS0(-5000), '00:00:00'],
  [T.getTimeHHMM(3599001), '01:00'],
  [T.getHHMMSS(3725000), '1小时2分钟5秒'],
  [T.getHHMMSS(3600000), '1小时0分钟0秒'],
  [T.getHHMMSS(0), '0秒'],
  [T.getHHMMSS(65000, ':'), '1:5:'],
  [T.getDH(90000000), '1天1小时'],
  [T.getDHMS(-1), '0天0小时0分钟0秒'],
  [T.getDHMS(93784000), '1天2小时3分钟4秒'],
  [T.PrefixZero(123, 2), '23'],
])('durations: %s', (text, expected) => expect(text).toBe(expected));

test('dates are written in several forms', () => {
  const time = at('2024-03-05T09:07:03');
  expect([T.getYMD(time), T.getYYMMDD(time, '-'), T.getYMD_fixZero(time)]).toEqual([
    '2024年3月5日',
    '2024-03-05',
    '20240305',
  ]);
  expect(T.getYMDHHMS(time, '/', ' ', ':')).toBe('2024/03/05 09:07:03');
  expect(T.getMonthRangeStr(at('2023-02-14T00:00'))).toBe('2023年2月1日-2023年2月28日');
  expect(T.getMonthTotalDay(2024, 2)).toBe(29);
});

test.each(['Asia/Shanghai', 'UTC', 'America/New_York'])('weeks begin on Monday: %s', (zone) => {
  vi.stubEnv('TZ', zone);
  const days = ['2023-12-31T23:59', '2024-01-01T00:00', '2024-01-07T23:59', '2024-01-08T00:00'];
  expect(days.map((day) => T.getWeekId(at(day)))).toEqual([2817, 2818, 2818, 2819]);
});

test('the days between two times are counted by midnights', () => {
  expect(T.IsSameDay(at('2024-01-01T00:00'), at('2024-01-01T23:59'))).toBe(true);
  expect(T.IsSameDay(0, 0)).toBe(false);
  expect(T.GetDayCntWith0FromTime(at('2024-01-01T20:00'), at('2024-01-03T08:00'))).toBe(2);
  expect(T.GetDayCntWith0FromTime(at('2024-01-01T06:00'), at('2024-01-02T18:00'))).toBe(1);
});
