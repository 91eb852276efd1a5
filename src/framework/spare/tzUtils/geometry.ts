import { convertPoint, type Node, type Vec2 } from '#engine';

/** A rectangle, given by two opposite corners. */
export interface FreeRect {
  x: number;
  y: number;
  x2: number;
  y2: number;
}

export type Margins = readonly [top: number, bottom: number, left: number, right: number];

/** Whether the middle of `other` lies on `rect`, whose anchor counts as its middle. Margins are in units of `rect`. */
export function isInRect(rect: Node, other: Node, [top, bottom, left, right]: Margins = [0, 0, 0, 0]): boolean {
  const { x, y } = converNode1PosToNode2Pos(other, rect);
  const middle = { x: x + (0.5 - other.anchorX) * other.width, y: y + (0.5 - other.anchorY) * other.height };
  const [halfWidth, halfHeight] = [(rect.width * rect.scaleX) / 2, (rect.height * rect.scaleY) / 2];
  return (
    middle.x >= -halfWidth - left &&
    middle.x <= halfWidth + right &&
    middle.y >= -halfHeight - bottom &&
    middle.y <= halfHeight + top
  );
}

export function isInFg({ x, y, x2, y2 }: FreeRect, point: Vec2 | null | undefined): boolean {
  if (!point) return false;
  const isBetween = (value: number, a: number, b: number) => value >= Math.min(a, b) && value <= Math.max(a, b);
  return isBetween(point.x, x, x2) && isBetween(point.y, y, y2);
}

/** Returns the degrees by which `b` must turn to point as `a` does, counter-clockwise, between -180 and 180. */
export function vectorsToDegree(a: Vec2, b: Vec2): number {
  return (Math.atan2(b.x * a.y - b.y * a.x, b.x * a.x + b.y * a.y) * 180) / Math.PI;
}

/** The origin of `from` as seen from `to`. */
export const converNode1PosToNode2Pos = (from: Node, to: Node): Vec2 =>
  from.isValid && to.isValid ? convertPoint(from, to) : { x: 0, y: 0 };
