import { expect, test } from 'vitest';
import { Node } from '#engine';
import { isInFg, isInRect, type Margins, vectorsToDegree } from '#src/framework/spare/tzUtils/geometry';

test.each([
  [{ x: 0, y: 1 }, { x: 1, y: 0 }, 90],
  [{ x: 1, y: 0 }, { x: 0, y: 1 }, -90],
  [{ x: -1, y: 0 }, { x: 1, y: 0 }, 180],
])('the angle that turns a vector onto %o from %o is %d', (a, b, angle) => {
  expect(vectorsToDegree(a, b)).toBeCloseTo(angle);
});

test('a rectangle may be given by any two corners', () => {
  const rect = { x: 10, y: 10, x2: 0, y2: 0 };
  expect([isInFg(rect, { x: 5, y: 10 }), isInFg(rect, { x: 5, y: 11 }), isInFg(rect, null)]).toEqual([
    true,
    false,
    false,
  ]);
});

test('a node lies in another one if its middle does, with optional margins', () => {
  const parent = new Node();
  const rect = parent.addChild(new Node());
  rect.setSize(100, 40);
  const other = parent.addChild(new Node());
  other.setSize(20, 20);
  other.setAnchor(0.5, 0);
  const isIn = (y: number, margins?: Margins): boolean => {
    other.y = y;
    return isInRect(rect, other, margins);
  };
  expect([isIn(10), isIn(20), isIn(20, [10, 0, 0, 0]), isIn(21, [10, 0, 0, 0])]).toEqual([true, false, true, false]);
});
