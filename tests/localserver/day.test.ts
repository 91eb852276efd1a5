import { expect, test } from 'vitest';
import { liveDay } from '#tools/runs/day/liveDay';

test('after hours of lost replies and server crashes, every record matches what its player was told', {
  timeout: 600_000,
}, async () => {
  const { faults, matches, payments, starts } = await liveDay({ players: 8, hours: 4, kills: 3, seed: 1, lost: 3 });
  expect(faults).toEqual([]);
  expect(starts).toBe(4);
  expect(Math.min(matches, payments)).toBeGreaterThan(3);
});
