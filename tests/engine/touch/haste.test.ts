import { expect, test, vi } from 'vitest';
import { Button, instantiate, type Node, use } from '#engine';
import { Haste } from '#src/engine/controls/Haste';
import { headless } from '#tests/kit/headless';

const SPOT = { x: 100, y: 500 };

/** A tap has just closed something with a button, below which other buttons lie. */
function closed(size: number, below = 'page') {
  const game = headless();
  const put = (name: string, size: number): Node =>
    game.root.addChild(
      instantiate({
        name,
        size: [size, size],
        at: [SPOT.x, SPOT.y],
        children: [{ name: 'button', size: [80, 80], components: [use(Button)] }],
      }),
    );
  put(below, 600);
  const window = put('window', size);
  const haste = new Haste();
  /** Whether a tap after so many milliseconds counts. */
  const taps = (after: number, at = SPOT, to = at): boolean => {
    haste.press(at, 1000 + after);
    return haste.lift(to);
  };
  vi.spyOn(performance, 'now').mockReturnValue(1000);
  taps(-50);
  window.active = false;
  return { draw: () => game.frames(), taps };
}

test('a second tap where a window has just closed doesn’t mean what lay below', () => {
  const { draw, taps } = closed(600);
  // However long the first picture takes.
  expect(taps(2000)).toBe(false);
  draw();
  expect([taps(200), taps(450), taps(550)]).toEqual([false, false, true]);
});

test.each([
  ['taps elsewhere', closed.bind(null, 600), { x: 200, y: 500 }, undefined],
  ['drags', closed.bind(null, 600), SPOT, { x: 200, y: 500 }],
  ['taps away one small thing after the other', closed.bind(null, 100), SPOT, undefined],
  ['taps away one window after the other', closed.bind(null, 600, 'window'), SPOT, undefined],
])('who %s is as quick as he likes', (_, begin, at, to) => {
  const { draw, taps } = begin();
  draw();
  expect(taps(200, at, to)).toBe(true);
});
