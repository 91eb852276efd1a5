/** Cells by row and column. Null and false block; a hole in a row is free. */
export type PassMap = readonly (readonly (boolean | null | undefined)[])[];

export interface Cell {
  row: number;
  col: number;
}

interface AStarNode extends Cell {
  parent: AStarNode | null;
  canPass: boolean;
  isClosed: boolean;
  /** Cost from the start. */
  g: number;
  /** The cost so far and the estimate to the goal. */
  f: number;
}

const STRAIGHT = 10;
const DIAGONAL = 14;

/** Each way with the two straight ways that it lies between. */
const diagonals = [
  [-1, -1],
  [1, -1],
  [-1, 1],
  [1, 1],
] as const;

function neighbours(grid: AStarNode[][], { row, col }: Cell, eightWays: boolean): AStarNode[] {
  const free = (r: number, c: number) => {
    const node = grid[r]?.[c];
    return node?.canPass ? [node] : [];
  };
  const straight = [free(row + 1, col), free(row - 1, col), free(row, col - 1), free(row, col + 1)].flat();
  if (!eightWays) return straight;
  // Never across a blocked corner.
  const open = diagonals.filter(([r, c]) => free(row + r, col).length && free(row, col + c).length);
  return [...straight, ...open.flatMap(([r, c]) => free(row + r, col + c))];
}

/** Behind those of equal cost, so that the first one found is tried first. */
function insert(open: AStarNode[], node: AStarNode): void {
  const at = open.findIndex((other) => other.f > node.f);
  open.splice(at < 0 ? open.length : at, 0, node);
}

function pathTo(goal: AStarNode): Cell[] {
  const path: Cell[] = [];
  for (let node: AStarNode | null = goal; node; node = node.parent) path.unshift({ row: node.row, col: node.col });
  return path;
}

/**
 * A path from cell to cell, both included; null when there is none, and from a cell to itself.
 * It ends as soon as the goal is seen, so the path is good, but not always the shortest.
 */
export function FindPath(
  startRow: number,
  startCol: number,
  goalRow: number,
  goalCol: number,
  map: PassMap,
  eightWays: boolean,
): Cell[] | null {
  const grid = map.map((cells, row) =>
    Array.from(cells, (cell, col): AStarNode => {
      const canPass = cell === undefined || cell === true;
      return { row, col, parent: null, canPass, isClosed: false, g: 0, f: 0 };
    }),
  );
  const goal = grid[goalRow]?.[goalCol];
  const start = grid[startRow]?.[startCol];
  if (!start || !goal || start === goal) return null;
  const open = [start];
  for (let current = open.shift(); current; current = open.shift()) {
    current.isClosed = true;
    for (const next of neighbours(grid, current, eightWays)) {
      if (next.isClosed) continue;
      const isDiagonal = next.row !== current.row && next.col !== current.col;
      const g = current.g + (isDiagonal ? DIAGONAL : STRAIGHT);
      const isNew = !open.includes(next);
      if (!isNew && g >= next.g) continue;
      next.parent = current;
      next.g = g;
      next.f = g + STRAIGHT * (Math.abs(goalCol - next.col) + Math.abs(goalRow - next.row));
      if (isNew) insert(open, next);
    }
    if (open.includes(goal)) return pathTo(goal);
  }
  return null;
}
