import { single } from '#src/framework/single';
import { AStarNode } from './AStarNode';

/** Cells by row and column. Null and false block; a hole in a row is free, a missing row has no cells. */
export type PassMap = readonly (readonly (boolean | null | undefined)[] | null | undefined)[];

export interface Cell {
  row: number;
  col: number;
}

const STRAIGHT = 10;
const DIAGONAL = 14;

const diagonals = [
  [-1, -1],
  [1, -1],
  [-1, 1],
  [1, 1],
] as const;

/** Finds ways over a grid. Searches share their nodes, so that a search makes none of its own. */
export class AStarPathfindingUtils {
  static get Inst(): AStarPathfindingUtils {
    return single(AStarPathfindingUtils);
  }

  private readonly _aStartNodePool: AStarNode[] = [];
  private _isDriction_8 = true;

  /**
   * A path from cell to cell, both included; null when there is none, and from a cell to itself.
   * It ends as soon as the goal is seen, so the path is good, but not always the shortest.
   */
  FindPath(
    startRow: number,
    startCol: number,
    goalRow: number,
    goalCol: number,
    map: PassMap,
    eightWays: boolean,
  ): Cell[] | null {
    this._isDriction_8 = eightWays;
    const grid = this.GetAStarMap(map);
    const start = grid[startRow]?.[startCol];
    const goal = grid[goalRow]?.[goalCol];
    const found = start && goal && start !== goal && this._search(start, goal, grid);
    const path = found ? pathTo(goal) : null;
    for (const row of grid) this._aStartNodePool.push(...row);
    return path;
  }

  GetAStarMap(map: PassMap): AStarNode[][] {
    return Array.from(map, (cells, row) =>
      Array.from(cells ?? [], (cell, col) => {
        const node = this._aStartNodePool.pop() ?? new AStarNode();
        node.Init(row, col, null, cell === undefined || cell === true);
        return node;
      }),
    );
  }

  /** Returns the free cells around a cell, diagonal ones only if both cells beside the diagonal are free. */
  GetAroundAndCanPassNodes({ row, col }: Cell, grid: readonly (readonly AStarNode[])[]): AStarNode[] {
    const free = (r: number, c: number): AStarNode[] => {
      const node = grid[row + r]?.[col + c];
      return node?.CanPass ? [node] : [];
    };
    const straight = [...free(1, 0), ...free(-1, 0), ...free(0, -1), ...free(0, 1)];
    if (!this._isDriction_8) return straight;
    const open = diagonals.filter(([r, c]) => free(r, 0).length && free(0, c).length);
    return [...straight, ...open.flatMap(([r, c]) => free(r, c))];
  }

  /** Inserts a node by its cost, behind those of equal cost, so that the first one found is tried first. */
  BinaryInsertToOpenList(open: AStarNode[], node: AStarNode): void {
    let [low, high] = [0, open.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (node.F < open[middle]!.F) high = middle;
      else low = middle + 1;
    }
    open.splice(low, 0, node);
  }

  private _search(start: AStarNode, goal: AStarNode, grid: AStarNode[][]): boolean {
    const open = [start];
    for (let current = open.shift(); current; current = open.shift()) {
      current.IsClose = true;
      for (const next of this.GetAroundAndCanPassNodes(current, grid)) {
        if (next.IsClose) continue;
        const isDiagonal = next.row !== current.row && next.col !== current.col;
        const g = current.G + (isDiagonal ? DIAGONAL : STRAIGHT);
        if (open.includes(next)) {
          // The node keeps its place in the list, even if it becomes cheaper.
          if (g < next.G) next.UpdateParent(current, g);
          continue;
        }
        next.H = STRAIGHT * (Math.abs(goal.col - next.col) + Math.abs(goal.row - next.row));
        next.UpdateParent(current, g);
        this.BinaryInsertToOpenList(open, next);
      }
      if (open.includes(goal)) return true;
    }
    return false;
  }
}

function pathTo(goal: AStarNode): Cell[] {
  const path: Cell[] = [];
  for (let node: AStarNode | null = goal; node; node = node.parentNode) path.unshift({ row: node.row, col: node.col });
  return path;
}
