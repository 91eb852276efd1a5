import { expect, test, vi } from 'vitest';
import { seededRandom } from '#engine';
import { MathUtils } from '#src/framework/data/MathUtils';
import {
  getRandomIndexByObject,
  getRandomIndexByWeight,
  randomNoRepaitList,
  randomNum,
} from '#src/framework/data/random';

const nearlyOne = () => 1 - Number.EPSILON;

test('random choices follow their weights', () => {
  const random = seededRandom(1);
  const counts = [0, 0, 0];
  for (let i = 0; i < 3000; i++) counts[getRandomIndexByWeight([1, 0, 2], random)]!++;
  expect(counts[1]).toBe(0);
  expect(counts[2]! / counts[0]!).toBeCloseTo(2, 0);
  expect(getRandomIndexByWeight([])).toBe(0);
  expect(getRandomIndexByObject({ never: 0, always: 3 }, nearlyOne)).toBe('always');
  expect(MathUtils.getRDFromStr_1('a:0,b:5', () => 0)).toBe('b');
  expect(MathUtils.getRDFromProbList([{ value: 'only', prob: 0 }])).toBe('only');
});

test('random numbers keep to their bounds', () => {
  expect([randomNum(5, 3, () => 0), randomNum(5, 3, nearlyOne)]).toEqual([3, 5]);
  expect([MathUtils.randomBetween_Int(0, 3, nearlyOne), MathUtils.randomBetween_Int(-4, 0, nearlyOne)]).toEqual([
    2, -1,
  ]);
  expect(MathUtils.randomBetween(5, undefined, () => 0.5)).toBe(2.5);
});

test('distinct picks take nothing twice and leave the list alone', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const list = ['a', 'b', 'c'];
  const picked = randomNoRepaitList(list, 4, seededRandom(2));
  expect(picked.toSorted()).toEqual(list);
  expect(list).toEqual(['a', 'b', 'c']);
  expect(error).toHaveBeenCalledOnce();
  error.mockRestore();
});

test('large numbers are shortened by ten thousands', () => {
  expect([9999.7, 10000, 10001, 123456789, 0].map(MathUtils.changeCompanyNumber)).toEqual([
    '9999',
    '10000',
    '1.00万',
    '1.23亿',
    '0',
  ]);
});

test('the foot of a perpendicular on a line is found', () => {
  const foot = MathUtils.getIntersection({ x: 0, y: 0 }, { x: 4, y: 4 }, { x: 4, y: 0 });
  expect([foot.x, foot.y]).toEqual([2, 2]);
  expect(MathUtils.getIntersection({ x: 1, y: 0 }, { x: 1, y: 9 }, { x: 5, y: 3 })).toEqual({ x: 1, y: 3 });
});
