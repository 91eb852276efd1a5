import { expect, test } from 'vitest';
import { buildGame } from '#src/game';
import { type Upper, upper } from '#src/upper/index';
import { owners } from '#src/upper/owners';
import { platformWorld } from '#tests/platform/fixture';

/** Older code asks them already, but nobody has built them yet. Whoever plugs one in takes it off the list. */
const missing: (keyof Upper)[] = [];

test('all whom lower code asks are plugged in when the game has started', async () => {
  platformWorld();
  buildGame();
  await upper.features.load();
  const names = Object.keys(owners) as (keyof Upper)[];
  expect(names.filter((name) => upper[name].constructor === owners[name])).toEqual(missing);
});
