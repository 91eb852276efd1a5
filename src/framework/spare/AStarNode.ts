/** A cell during one search. */
export class AStarNode {
  row = 0;
  col = 0;
  /** The cell before this one on the best way found so far. */
  parentNode: AStarNode | null = null;
  CanPass = true;
  /** Whether the search is done with this cell. */
  IsClose = false;
  /** Cost from the start. */
  G = 0;
  /** Estimate to the goal. */
  H = 0;
  F = 0;

  Init(row: number, col: number, parent: AStarNode | null = null, canPass = true): void {
    Object.assign(this, { row, col, parentNode: parent, CanPass: canPass, IsClose: false, G: 0, H: 0, F: 0 });
  }

  CalcF(): void {
    this.F = this.G + this.H;
  }

  UpdateParent(parent: AStarNode, g: number): void {
    this.parentNode = parent;
    this.G = g;
    this.CalcF();
  }
}
