import { describe, expect, test } from 'vitest';
import { bossLevelSheet } from '#content/battle/bosses/index';
import { groupOf } from '#localserver/ladders/groups';
import { near } from '#localserver/ladders/index';
import type { Ladder } from '#localserver/ladders/Ladder';
import { peopleOf } from '#localserver/ladders/people';
import { type LadderName, ladders } from '#localserver/ladders/table';
import { DAY } from '#src/framework/data/TimeUtils';

const monday = new Date(2026, 4, 18).getTime();
const hours = (from: number, to: number, step: number) =>
  Array.from({ length: (to - from) / step }, (_, i) => monday + ((from + i * step) / 24) * DAY);

const all = Object.entries(ladders) as [LadderName, Ladder][];
const everybody = (name: LadderName, { starts }: Ladder, now: number) =>
  starts.flatMap((score) => peopleOf(groupOf(name, score, now), now));

describe.each(all)('the people of the ladder %s', (name, ladder) => {
  const { isRace, stride, top } = ladder;

  test('are never further than a run or a fight away from any score', () => {
    // In a race nobody has come far on the first day.
    for (const now of hours(isRace ? 24 : 0, 168, 29)) {
      const scores = everybody(name, ladder, now).map(({ score }) => score);
      const marks = [...scores, ladder.starts[0], isRace ? 0 : top].sort((a, b) => a - b);
      for (const [i, score] of marks.slice(1).entries()) expect(score - marks[i]!).toBeLessThanOrEqual(2 * stride);
    }
    const score = Math.floor(top / 3);
    const [nearest, next] = near(name, score, monday + 6 * DAY, 2);
    expect(Math.abs(nearest!.score - score)).toBeLessThanOrEqual(Math.abs(next!.score - score));
    expect(Math.abs(next!.score - score)).toBeLessThanOrEqual(stride);
  });

  test('climb step by step, and never fall', () => {
    let before = new Map<string, number>();
    for (const now of hours(0, 36, 1)) {
      const people = everybody(name, ladder, now);
      for (const { id, score } of people) {
        const last = before.get(id) ?? score;
        expect(score).toBeGreaterThanOrEqual(last);
        expect(score - last).toBeLessThanOrEqual(stride);
      }
      before = new Map(people.map(({ id, score }) => [id, score]));
    }
  });

  test('overtake a resting player by a few places a day, and have different names', () => {
    for (const start of ladder.starts) {
      const group = groupOf(name, start, monday);
      const middle = isRace ? 10 : (group.from + group.to) / 2;
      const places = [2, 3, 4, 5, 6].map((days) => {
        const people = peopleOf(groupOf(name, start, monday), monday + (days + 0.5) * DAY);
        expect(new Set(people.map((rival) => rival.name)).size).toBe(people.length);
        return people.filter(({ score }) => score > middle).length;
      });
      const lost = (places.at(-1)! - places[0]!) / 4;
      expect(lost).toBeGreaterThan(1);
      expect(lost).toBeLessThan(12);
    }
  });
});

test('nobody has more stars than there are bosses', () => {
  const people = hours(0, 30 * 24, 24).flatMap((now) => everybody('bossStars', ladders.bossStars, now));
  expect(Math.max(...people.map(({ score }) => score))).toBeLessThanOrEqual(bossLevelSheet.length);
});
