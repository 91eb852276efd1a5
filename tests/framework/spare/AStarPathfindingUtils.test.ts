import { expect, test } from 'vitest';
import { AStarPathfindingUtils, type PassMap } from '#src/framework/spare/AStarPathfindingUtils';

/** "." free, "#" blocked. */
const map = (...rows: string[]) => rows.map((row) => Array.from(row, (cell) => cell === '.'));
const FindPath = (fromRow: number, fromCol: number, toRow: number, toCol: number, grid: PassMap, eightWays: boolean) =>
  AStarPathfindingUtils.Inst.FindPath(fromRow, fromCol, toRow, toCol, grid, eightWays);
const open = map('...', '...', '...');

test('a path is found with and without diagonal steps', () => {
  expect(FindPath(0, 0, 2, 2, open, true)).toEqual([
    { row: 0, col: 0 },
    { row: 1, col: 1 },
    { row: 2, col: 2 },
  ]);
  expect(FindPath(0, 0, 2, 2, open, false)).toHaveLength(5);
  expect(FindPath(1, 1, 1, 1, open, true)).toBeNull();
});

test('a path never crosses a blocked corner', () => {
  expect(FindPath(0, 0, 1, 1, map('.#', '..'), true)).toHaveLength(3);
  expect(FindPath(0, 0, 1, 1, map('.#', '#.'), true)).toBeNull();
});

test('the rows of a map may differ in length, and missing cells are free', () => {
  const holes = [[true], [undefined, true], [null, true], undefined];
  expect(FindPath(0, 0, 2, 1, holes, false)).toHaveLength(4);
});
