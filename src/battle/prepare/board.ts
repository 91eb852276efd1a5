import { contentRect, type Node, toLocal, type Vec2 } from '#engine';
import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** How far outside a cell a touch still counts, in design units. */
const MARGIN = 26;

function fromMiddle(cell: Node, point: Vec2): Vec2 {
  const { x, y } = toLocal(cell, point);
  const box = contentRect(cell);
  return { x: x - box.x - box.width / 2, y: y - box.y - box.height / 2 };
}

/** The five places of the player's row. */
export const board = topic({
  cellOf(row: Node, place: number): Node {
    return row.need(`cell${place}`);
  },

  /** The place under a point of the world; -1 for none. */
  placeAt(point: Vec2): number {
    let found = -1;
    let nearest = Number.POSITIVE_INFINITY;
    for (const [place, cell] of this.buyedNode.children.entries()) {
      const { x, y } = fromMiddle(cell, point);
      const isIn = Math.abs(x) <= cell.width / 2 + MARGIN && Math.abs(y) <= cell.height / 2 + MARGIN;
      if (!isIn || Math.abs(x) >= nearest) continue;
      found = place;
      nearest = Math.abs(x);
    }
    return found;
  },

  /** Lights the free places, or none. */
  showSelfBuyFlag(): void {
    const { buyedPlants } = gg.gameMgr.battle.left;
    const isLit = this.areFreePlacesLit();
    for (const [place, cell] of this.buyedNode.children.entries())
      cell.need('flag').active = isLit && !buyedPlants[place];
  },
});
