import { contentRect, type Node, stopTweens, toLocal, tween, type Vec2 } from '#engine';
import { topic } from './topic';

/** How far outside a cell a touch still counts, in design units. */
const MARGIN = 26;

function fromMiddle(cell: Node, point: Vec2): Vec2 {
  const { x, y } = toLocal(cell, point);
  const box = contentRect(cell);
  return { x: x - box.x - box.width / 2, y: y - box.y - box.height / 2 };
}

/** The five places of the player's row. */
export const board = topic(['_hovered'], {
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

  /** Lights the places that would take what the player holds. */
  showSelfBuyFlag(takes: (place: number) => boolean): void {
    for (const [place, cell] of this.buyedNode.children.entries()) {
      const flag = cell.need('flag');
      flag.active = takes(place);
      stopTweens(flag);
      flag.scale = 1;
    }
  },
  hideSelfBuyFlag(): void {
    this.showSelfBuyFlag(() => false);
    this._hover(-1);
  },

  /** Enlarges the light of the place under the finger; -1 for none. */
  _hover(place: number): void {
    if (place === this._hovered) return;
    const old = this.buyedNode.children[this._hovered];
    if (old) tween(old.need('flag')).to(0.1, { scale: 1 }).start();
    this._hovered = place;
    const cell = this.buyedNode.children[place];
    if (cell) tween(cell.need('flag')).to(0.1, { scale: 1.25 }, 'backOut').start();
  },
});
