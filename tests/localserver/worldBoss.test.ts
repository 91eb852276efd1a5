import { expect, onTestFinished, test } from 'vitest';
import { Call } from '#localserver/requests/Call';
import { worldBoss } from '#localserver/requests/worldBoss';
import { Store } from '#localserver/store';
import { comingWindow } from '#localserver/worldBoss/windows';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { folder } from './client';

const home = worldBoss['worldBoss/homePageV1']!;
const ranks = worldBoss['worldBoss/getWorldBossRankV1']!;
const report = worldBoss['worldBoss/syncRecordV1']!;

/** A server without a game around it. What runs in `change` is one change of the store. */
function server(now = new Date(2026, 4, 20, 3).getTime()) {
  const store = new Store(folder());
  onTestFinished(() => store.close());
  const clock = { now };
  const call = (name: string): Call => {
    const made = new Call(store, clock.now, ['1', name, '201']);
    made.register();
    return made;
  };
  const strike = (name: string, attacksNum: number): void => {
    const made = call(name);
    report(made, { attacksNum, plantIds: [] });
    made.save();
  };
  return { call, change: <T>(work: () => T) => store.change(work), clock, strike };
}

test.each([
  ['nobody', [], [0.75, 1]],
  ['one player', [80], [0.7, 1]],
  ['three players', [60, 110, 170], [0.5, 0.95]],
] as const)(
  'in 50 windows with %s the boss falls when it should, and every mail comes once',
  async (_who, blows, [earliest, latest]) => {
    const { call, change, clock, strike } = server();
    const names = blows.map((_, i) => `player${i}`);
    const falls: number[] = [];
    for (let i = 0; i < 50; i++) {
      const { begin, end } = comingWindow(clock.now);
      await change(() => {
        let before = Number.POSITIVE_INFINITY;
        for (clock.now = begin; clock.now < end; clock.now += 2 * MINUTE) {
          const round = (clock.now - begin) / (2 * MINUTE);
          const seen = [...names, 'watcher'].map((name) => home(call(name), {}).worldBossHp);
          expect(new Set(seen).size).toBe(1);
          expect(seen[0]).toBeLessThanOrEqual(before);
          if (seen[0] === 0 && before > 0) falls.push((clock.now - begin) / (end - begin));
          before = seen[0]!;
          if (before > 0 && round >= 5 && round < 35) for (const [k, name] of names.entries()) strike(name, blows[k]!);
        }
        clock.now = end + 5 * MINUTE;
        for (const name of names) call(name).save();
      });
    }
    expect(falls).toHaveLength(50);
    expect(Math.min(...falls)).toBeGreaterThanOrEqual(earliest);
    expect(Math.max(...falls)).toBeLessThan(latest);
    for (const name of names) {
      const letters = call(name).account.secrets.mails.filter(({ mailTitle }) => mailTitle === '世界BOSS奖励');
      expect(new Set(letters.map(({ mailId }) => mailId)).size).toBe(letters.length);
      expect(letters).toHaveLength(100);
    }
  },
);

test('a first challenge ranks in the middle, three good ones among the first ten', async () => {
  const { call, change, clock, strike } = server();
  const { begin, end } = comingWindow(clock.now);
  clock.now = begin + 30 * MINUTE;
  await change(() => {
    for (let i = 0; i < 10; i++) strike('beginner', 60);
    for (let i = 0; i < 30; i++) strike('expert', 70);
  });
  clock.now = end;
  const placeOf = (name: string): number => Number(ranks(call(name), {}).userRankInfo!.ranking) + 1;
  expect(placeOf('beginner')).toBeGreaterThan(30);
  expect(placeOf('beginner')).toBeLessThan(70);
  expect(placeOf('expert')).toBeLessThanOrEqual(10);
});

test('only harm that a player can have done is counted', async () => {
  const { call, change, clock, strike } = server();
  const { begin, end } = comingWindow(clock.now);
  const harmOf = (): number => home(call('me'), {}).userTotalDamage;
  const refused = (harm: number) => change(() => expect(() => strike('me', harm)).toThrow());
  await refused(50);
  clock.now = begin + MINUTE;
  for (const harm of [-5, 0.5, 1e6, Number.NaN]) await refused(harm);
  await change(() => {
    for (let i = 0; i < 39; i++) strike('me', 1);
  });
  await refused(1);
  expect(harmOf()).toBe(39);
  // begun before the end
  clock.now = end + MINUTE;
  await change(() => strike('late', 5));
  expect(ranks(call('late'), {}).userRankInfo).toMatchObject({ score: 5 });
  clock.now = end + 10 * MINUTE;
  await change(() => expect(() => strike('late', 5)).toThrow());
});

test('the harm that the best cards and runes do in the last rounds is counted', async () => {
  const { call, change, clock, strike } = server();
  clock.now = comingWindow(clock.now).begin + MINUTE;
  await change(() => strike('me', 9000));
  expect(home(call('me'), {}).userTotalDamage).toBe(9000);
});
