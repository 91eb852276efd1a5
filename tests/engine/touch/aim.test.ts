import { expect, test } from 'vitest';
import { Button, type ComponentSpec, instantiate, type Node, TouchBlocker, use } from '#engine';
import { aim } from '#src/engine/controls/aim';
import { headless } from '#tests/kit/headless';

const REACH = 20;

test('a touch close to a button counts for the button, unless something else lies there', () => {
  const { root } = headless();
  const put = (width: number, height: number, x: number, part: ComponentSpec): Node =>
    root.addChild(instantiate({ name: 'thing', size: [width, height], at: [x, 360], components: [part] }));
  put(1280, 720, 640, use(TouchBlocker));
  put(40, 40, 640, use(Button));
  put(60, 120, 700, use(TouchBlocker));
  const under = (x: number, y: number): string => {
    const at = aim({ x, y }, REACH);
    return Math.abs(at.x - 640) <= 20 && Math.abs(at.y - 360) <= 20
      ? 'button'
      : at.x === x && at.y === y
        ? 'point'
        : '?';
  };
  expect([under(640, 360), under(640, 395), under(608, 334), under(612, 392)]).toEqual(Array(4).fill('button'));
  expect([under(640, 405), under(675, 360), under(100, 100)]).toEqual(Array(3).fill('point'));
});

test('a touch on a card counts for the card, not for the button that it partly covers', () => {
  const { root } = headless();
  const put = (side: number, x: number): Node =>
    root.addChild(instantiate({ name: 'card', size: [side, side], at: [x, 360], components: [use(Button)] }));
  put(200, 840);
  put(260, 640);
  const edge = { x: 760, y: 360 };
  expect(aim(edge, REACH)).toEqual(edge);
});
