import { apply, invert, type Matrix, multiply, RADIANS, type Rect, rectContains, type Vec2 } from './math';
import type { Node } from './Node';

/** Returns the matrix from the node's own space (origin at its anchor point) to its parent's. */
export function localMatrix(node: Node): Matrix {
  const turn = node.angle * RADIANS;
  const cos = node.angle ? Math.cos(turn) : 1;
  const sin = node.angle ? Math.sin(turn) : 0;
  return {
    a: cos * node.scaleX,
    b: sin * node.scaleX,
    c: -sin * node.scaleY,
    d: cos * node.scaleY,
    tx: node.x,
    ty: node.y,
  };
}

/** Returns the matrix from the node's own space to the world's: design units from the screen's lower left corner. */
export function worldMatrix(node: Node): Matrix {
  let matrix = localMatrix(node);
  for (let n = node.parent; n; n = n.parent) matrix = multiply(localMatrix(n), matrix);
  return matrix;
}

export const toWorld = (node: Node, point: Vec2 = { x: 0, y: 0 }): Vec2 => apply(worldMatrix(node), point);

export const toLocal = (node: Node, worldPoint: Vec2): Vec2 => apply(invert(worldMatrix(node)), worldPoint);

/**
 * Converts a point from `from`'s space to `to`'s. If they are the same node, that works even while it is scaled to 0.
 */
export const convertPoint = (from: Node, to: Node, point: Vec2 = { x: 0, y: 0 }): Vec2 =>
  from === to ? { ...point } : toLocal(to, toWorld(from, point));

/** The node's content box in its own space. */
export const contentRect = (node: Node): Rect => ({
  x: -node.anchorX * node.width,
  y: -node.anchorY * node.height,
  width: node.width,
  height: node.height,
});

/** The upright box around a rectangle in the space that `matrix` leads to. */
export function boxAround({ x, y, width, height }: Rect, matrix: Matrix): Rect {
  const corners = [
    apply(matrix, { x, y }),
    apply(matrix, { x: x + width, y }),
    apply(matrix, { x, y: y + height }),
    apply(matrix, { x: x + width, y: y + height }),
  ];
  const xs = corners.map((c) => c.x);
  const ys = corners.map((c) => c.y);
  const left = Math.min(...xs);
  const bottom = Math.min(...ys);
  return { x: left, y: bottom, width: Math.max(...xs) - left, height: Math.max(...ys) - bottom };
}

/** The upright box around the node's content, in the world. */
export const boundingRect = (node: Node): Rect => boxAround(contentRect(node), worldMatrix(node));

/** Whether a point of the world lies on the node's content box. */
export function hits(node: Node, worldPoint: Vec2): boolean {
  const matrix = worldMatrix(node);
  if (matrix.a * matrix.d - matrix.b * matrix.c === 0) return false;
  return rectContains(contentRect(node), apply(invert(matrix), worldPoint));
}
