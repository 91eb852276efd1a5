import { contentRect, type Node, type Rect, toLocal, toWorld } from '#engine';

export const isSeen = (node: Node | null | undefined): node is Node => !!node?.isValid && node.activeInTree;

/** Returns a node's box in the space of another node. */
export function boxIn(space: Node, node: Node): Rect {
  const { x, y, width, height } = contentRect(node);
  const low = toLocal(space, toWorld(node, { x, y }));
  const high = toLocal(space, toWorld(node, { x: x + width, y: y + height }));
  return {
    x: Math.min(low.x, high.x),
    y: Math.min(low.y, high.y),
    width: Math.abs(high.x - low.x),
    height: Math.abs(high.y - low.y),
  };
}

/** Returns the box around two others. */
export function around(a: Rect, b: Rect): Rect {
  const x = Math.min(a.x, b.x);
  const y = Math.min(a.y, b.y);
  return {
    x,
    y,
    width: Math.max(a.x + a.width, b.x + b.width) - x,
    height: Math.max(a.y + a.height, b.y + b.height) - y,
  };
}
