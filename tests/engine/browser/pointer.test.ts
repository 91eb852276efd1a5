import { expect, test, vi } from 'vitest';
import { instantiate } from '#engine';
import { followPointer } from '#src/engine/browser/pointer';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { headless } from '#tests/kit/headless';

test('a finger may roll a little while it taps, and moves nothing; a mouse moves exactly', () => {
  const { root } = headless();
  const ground = root.addChild(instantiate({ name: 'ground', size: [400, 400], at: [640, 360] }));
  const ways: number[] = [];
  ground.on('touchMove', ({ position, start }) => ways.push(position.y - start.y));
  const slide = (pointerType: string, ...path: number[]): number[] => {
    ways.length = 0;
    const does = canvasPointer(pointerType);
    const at = (way: number) => ({ x: 640, y: 360 + way });
    does('pointerdown', at(0));
    for (const way of path) does('pointermove', at(way));
    does('pointerup', at(path.at(-1)!));
    return [...ways];
  };
  expect(slide('touch', 3, 7)).toEqual([]);
  // A finger that has moved on is followed exactly, also back to where it began.
  expect(slide('touch', 7, 12, 2)).toEqual([12, 2]);
  expect(slide('mouse', 1)).toEqual([1]);
});

test('the wheel moves a page that was enlarged on a trackpad, and otherwise only the game', () => {
  headless();
  const canvas = Object.assign(new EventTarget(), { clientWidth: 1280, clientHeight: 720, style: {} });
  followPointer(canvas as unknown as HTMLCanvasElement);
  const isLeftToPage = (scale: number): boolean => {
    vi.stubGlobal('window', { visualViewport: { scale } });
    return canvas.dispatchEvent(new Event('wheel', { cancelable: true }));
  };
  expect([isLeftToPage(1.5), isLeftToPage(1)]).toEqual([true, false]);
});
