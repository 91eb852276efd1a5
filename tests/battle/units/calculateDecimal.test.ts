import { expect, test } from 'vitest';
import { calculateDecimal } from '#src/battle/units/calculateDecimal';

test('shares of strength are whole numbers, and a share of nothing is nothing', () => {
  const values = [2.4, 2.5, 0.3, -0.3, -2.5, 0];
  expect(values.map(calculateDecimal)).toEqual([2, 3, 1, -1, -3, 0]);
});
