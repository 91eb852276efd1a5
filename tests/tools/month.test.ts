import { expect, test, vi } from 'vitest';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { refusalsOf } from '#tools/runs/month/aims';
import { habits } from '#tools/runs/month/habits';
import { Life } from '#tools/runs/month/Life';

test('in their first days a player is refused nothing that the game offers, and owns what the server says', {
  timeout: 900_000,
}, async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  const month = await new Life(habits.plain, 1, loadedPrefabs).live(2);
  const { days, differences, errors, lost } = month;
  const faults = [differences, errors, refusalsOf(month), lost];
  expect(faults).toEqual([[], [], [], []]);
  expect(days.every(({ opened }) => opened.length > 0)).toBe(true);
});
