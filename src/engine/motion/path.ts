import type { Vec2 } from '../core/math';

/** A way through the parent's space. Writes the point at `ratio`, 0 to 1, into `out`. */
export type Path = (ratio: number, out: Vec2) => void;

/** Leaves `from` towards the first point and comes to `to` from the second. */
export const cubicPath =
  (from: Vec2, first: Vec2, second: Vec2, to: Vec2): Path =>
  (t, out) => {
    const s = 1 - t;
    const [a, b, c, d] = [s * s * s, 3 * s * s * t, 3 * s * t * t, t * t * t];
    out.x = a * from.x + b * first.x + c * second.x + d * to.x;
    out.y = a * from.y + b * first.y + c * second.y + d * to.y;
  };
