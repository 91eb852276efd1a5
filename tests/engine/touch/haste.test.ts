import { expect, test, vi } from 'vitest';
import { Box, director, instantiate, type Node, TouchBlocker, use } from '#engine';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { headless } from '#tests/kit/headless';

const SPOT = { x: 100, y: 500 };

/** A tap has just closed something with a button, below which other buttons lie. */
function closed(size: number, below = 'page') {
  const game = headless();
  const put = (name: string, size: number): Node =>
    game.root.addChild(
      instantiate({ name, size: [size, size], at: [SPOT.x, SPOT.y], children: [{ name: 'button', size: [240, 80] }] }),
    );
  const heard: string[] = [];
  const page = put(below, 600).need('button');
  const window = put('window', size);
  for (const type of ['touchStart', 'touchEnd', 'touchCancel'] as const) {
    page.on(type, () => heard.push(type));
    window.need('button').on(type, () => {});
  }
  const does = canvasPointer();
  /** What the button below hears of a tap after so many milliseconds. */
  const taps = (after: number, at = SPOT, to = at): string[] => {
    heard.length = 0;
    does('pointerdown', at, 1000 + after);
    does('pointermove', to, 1000 + after);
    does('pointerup', to, 1000 + after);
    return [...heard];
  };
  vi.spyOn(performance, 'now').mockReturnValue(1000);
  taps(-50);
  window.active = false;
  return { draw: () => game.frames(), root: game.root, taps };
}

const TAP = ['touchStart', 'touchEnd'];

test.each([
  ['at once: 0.6 seconds after the first tap', 1000, 550],
  ['late: 0.6 seconds after the first picture', 1400, 1000],
])('a tap reaches what lay below a window that has closed %s', (_, picture, free) => {
  const { draw, taps } = closed(600);
  // Taps do nothing before the first picture, however long that takes.
  expect(taps(2000)).toEqual([]);
  vi.mocked(performance.now).mockReturnValue(picture);
  draw();
  expect([taps(200), taps(free - 10), taps(free + 10)]).toEqual([[], [], TAP]);
});

test('a tap reaches what lies on a page that has opened 0.6 seconds after the one that opened it', () => {
  const { draw, root, taps } = closed(600);
  draw();
  expect(taps(650)).toEqual(TAP);
  const page = root.addChild(instantiate({ name: 'next page', size: [4000, 4000], components: [use(Box)] }));
  const heard = vi.fn();
  page.on('touchStart', heard);
  director.emit('covered');
  vi.mocked(performance.now).mockReturnValue(1700);
  draw();
  for (const [after, times] of [
    [900, 0],
    [1240, 0],
    [1260, 1],
  ] as const) {
    taps(after);
    expect(heard).toHaveBeenCalledTimes(times);
  }
});

test.each([
  ['taps elsewhere', closed.bind(null, 600), { x: 180, y: 500 }, undefined],
  ['drags', closed.bind(null, 600), SPOT, { x: 180, y: 500 }],
  ['taps away one small thing after the other', closed.bind(null, 100), SPOT, undefined],
  ['taps away one window after the other', closed.bind(null, 600, 'window'), SPOT, undefined],
])('a player who %s never has to wait', (_, begin, at, to) => {
  const { draw, taps } = begin();
  draw();
  expect(taps(200, at, to)).toEqual(TAP);
});

test.each([
  ['a player who keeps tapping while a window closes isn’t ignored once it is gone', false, TAP],
  ['a window may close at a tap on its shade', true, []],
])('%s', (_, closesAtTap, heard) => {
  const { draw, root, taps } = closed(600);
  draw();
  expect(taps(650)).toEqual(TAP);
  const size = [4000, 4000] as const;
  const shade = { name: 'shade', size, components: [use(TouchBlocker), use(Box)] };
  const window = root.addChild(instantiate({ name: 'window', size, children: [shade] }));
  if (closesAtTap) window.on('touchStartCapture', () => {});
  expect(taps(700)).toEqual([]);
  window.active = false;
  vi.mocked(performance.now).mockReturnValue(1710);
  draw();
  expect(taps(750)).toEqual(heard);
});
