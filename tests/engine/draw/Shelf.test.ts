import { expect, test } from 'vitest';
import { Shelf, type Shelved } from '#src/engine/draw/Shelf';

test('a shelf shares held items, and frees those unused for longest when room runs out', () => {
  const freed: string[] = [];
  const make = (name: string, pixels: number) => (): Shelved => ({ pixels, destroy: () => freed.push(name) });
  const shelf = new Shelf<Shelved>(10);
  const first = shelf.hold('a', make('a', 6));
  expect(shelf.hold('a', make('second a', 6))).toBe(first);
  shelf.hold('b', make('b', 4));
  shelf.hold('c', make('c', 6));
  shelf.hold('failed', make('failed', 0));

  shelf.letGo('failed');
  shelf.letGo('a');
  shelf.letGo('b');
  shelf.letGo('c');
  expect(freed).toEqual(['failed']);

  // `b` is held in between, so it is no longer the one that nobody has held for longest.
  shelf.hold('b', make('second b', 4));
  shelf.letGo('b');
  shelf.letGo('a');
  expect(freed).toEqual(['failed', 'c']);
});
