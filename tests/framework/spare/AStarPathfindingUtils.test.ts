import { expect, test } from 'vitest';
import { AStarPathfindingUtils, type PassMap } from '#src/framework/spare/AStarPathfindingUtils';

/** "." free, "#" blocked. */
const map = (...rows: string[]) => rows.map((row) => Array.from(row, (cell) => cell === '.'));
const FindPath = (fromRow: number, fromCol: number, toRow: number, toCol: number, grid: PassMap, eightWays: boolean) =>
  AStarPathfindingUtils.Inst.FindPath(fromRow, fromCol, toRow, toCol, grid, eightWays);
const open = map('...', '...', '...');

test('paths', () => {
  expect(FindPath(0, 0, 2, 2, open, true)).toEqual([
    { row: 0, col: 0 },
    { row: 1, col: 1 },
    { row: 2, col: 2 },
  ]);
  expect(FindPath(0, 0, 2, 2, open, false)).toHaveLength(5);
  expect(FindPath(1, 1, 1, 1, open, true)).toBeNull();
});

test('never across a blocked corner', () => {
  expect(FindPath(0, 0, 1, 1, map('.#', '..'), true)).toHaveLength(3);
  expect(FindPath(0, 0, 1, 1, map('.#', '#.'), true)).toBeNull();
});

test('rows may differ in length, and holes are free', () => {
  const holes = [[true], [undefined, true], [null, true], undefined];
  expect(FindPath(0, 0, 2, 1, holes, false)).toHaveLength(4);
});
