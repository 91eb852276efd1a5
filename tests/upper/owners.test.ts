import { expect, test } from 'vitest';
import { buildGame } from '#src/game';
import { type Upper, upper } from '#src/upper/index';
import { owners } from '#src/upper/owners';
import { platformWorld } from '#tests/platform/fixture';

/** Owners whom older code already asks, but who haven't been built yet. When you plug one in, take it off this list. */
const missing: (keyof Upper)[] = [];

test('every manager that lower code asks for is there when the game has started', async () => {
  platformWorld();
  buildGame();
  await upper.features.load();
  const names = Object.keys(owners) as (keyof Upper)[];
  expect(names.filter((name) => upper[name].constructor === owners[name])).toEqual(missing);
});
