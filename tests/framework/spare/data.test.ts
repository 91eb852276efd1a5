import { expect, test } from 'vitest';
import {
  findMinIndex,
  getArrDataByKey,
  getEmueMax,
  isEmpty,
  listToMap,
  mapToList,
} from '#src/framework/spare/tzUtils/data';

test.each([
  [' null ', true],
  ['%!s(<nil>)', true],
  [Number.NaN, true],
  [undefined, true],
  [0, false],
  ['0', false],
])('%o is empty: %s', (value, expected) => expect(isEmpty(value)).toBe(expected));

test('a map can be turned into texts and back', () => {
  const map = new Map([
    [3, { text: 'a-|-b' }],
    [-1, { text: '' }],
  ]);
  expect(listToMap(mapToList(map), true)).toEqual(map);
});

test('look-ups find an entry by its key, the least number and the highest value of an enum', () => {
  enum Sample {
    a = 0,
    b = 5,
    c = 1,
  }
  expect(getArrDataByKey([{ id: '7' }, { id: 8 }], 'id', 7)).toEqual({ id: '7' });
  expect(getArrDataByKey([{ id: 8 }], 'id', 7)).toBeNull();
  expect(findMinIndex([3, 1, 1])).toBe(1);
  expect(getEmueMax(Sample)).toBe(5);
});
