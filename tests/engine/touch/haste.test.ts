import { expect, test, vi } from 'vitest';
import { Box, instantiate, type Node, TouchBlocker, use } from '#engine';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { headless } from '#tests/kit/headless';

const SPOT = { x: 100, y: 500 };

/** A finger has just tapped the left button of a window that lies over another one. */
function tapped(below = 'lower') {
  const game = headless();
  const { root } = game;
  const heard: string[] = [];
  const open = (name: string): Node => {
    const button = (side: string, x: number) => ({ name: side, size: [50, 80], at: [x, 0] }) as const;
    const children = [button('left', 0), button('right', 55)];
    const window = root.addChild(instantiate({ name, size: [600, 600], at: [SPOT.x, SPOT.y], children }));
    for (const node of window.children) node.on('touchStart', () => heard.push(`${name} ${node.name}`));
    return window;
  };
  open(below);
  const window = open('upper');
  /** Shows what has changed after so many milliseconds. */
  const draw = (after: number): void => {
    vi.spyOn(performance, 'now').mockReturnValue(1000 + after);
    game.frames();
  };
  draw(-1000);
  const does = canvasPointer();
  /** Which buttons feel a finger that comes down after so many milliseconds. */
  const tap = (after: number, at = SPOT, to = at): string[] => {
    heard.length = 0;
    does('pointerdown', at, 1000 + after);
    does('pointermove', to, 1000 + after);
    does('pointerup', to, 1000 + after);
    return [...heard];
  };
  expect(tap(0)).toEqual(['upper left']);
  return { draw, open, root, tap, window };
}
type Tapped = ReturnType<typeof tapped>;

const close = ({ window }: Tapped): void => {
  window.active = false;
};

test.each([
  ['has uncovered', close, 'lower left'],
  ['has brought', ({ open }: Tapped) => void open('new'), 'new left'],
])('what a tap %s can be pressed at the same place after half a second', (_, change, there) => {
  const world = tapped();
  change(world);
  const { draw, tap } = world;
  // Nothing has been drawn since, however long that takes.
  expect(tap(2000)).toEqual([]);
  draw(400);
  expect([tap(500), tap(890), tap(910)]).toEqual([[], [], [there]]);
});

const right = { x: SPOT.x + 55, y: SPOT.y };
const far = { x: SPOT.x + 75, y: SPOT.y };

test.each([
  ['taps what lay there before', tapped, () => {}, right, right, 'upper right'],
  ['taps elsewhere', tapped, close, far, far, 'lower right'],
  ['drags', tapped, close, SPOT, far, 'lower left'],
  ['taps away one window after the other', () => tapped('upper'), close, SPOT, SPOT, 'upper left'],
])('a player who %s never has to wait', (_, begin, change, at, to, there) => {
  const world = begin();
  change(world);
  world.draw(20);
  expect(world.tap(200, at, to)).toEqual([there]);
});

test.each([
  ['a player who keeps tapping while the screen is blocked isn’t ignored once it is free', false, ['upper left']],
  ['a window may close at a tap on its shade', true, []],
])('%s', (_, closesAtTap, heard) => {
  const { draw, root, tap } = tapped();
  const size = [4000, 4000] as const;
  const shade = { name: 'shade', size, components: [use(TouchBlocker), use(Box)] };
  const window = root.addChild(instantiate({ name: 'window', size, children: [shade] }));
  if (closesAtTap) window.on('touchStartCapture', () => {});
  draw(20);
  expect(tap(600)).toEqual([]);
  window.active = false;
  draw(620);
  expect(tap(700)).toEqual(heard);
});
