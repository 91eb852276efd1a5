import type { Rect } from '../core/math';
import type { MaskShape } from '../widgets/Mask';

/** `points` holds x and y of each point in turn, `indices` three points for each triangle. */
export interface Triangles {
  points: number[];
  indices: number[];
}

type Point = readonly [x: number, y: number];

/** Adds a convex outline to `into`, as triangles around its first point. */
function fan(outline: readonly Point[], into: Triangles): void {
  const first = into.points.length / 2;
  for (const [x, y] of outline) into.points.push(x, y);
  for (let i = 1; i < outline.length - 1; i++) into.indices.push(first, first + i, first + i + 1);
}

/** The part of a convex outline that lies inside `rect`. */
function clip(outline: Point[], rect: Rect): Point[] {
  const sides: [axis: 0 | 1, limit: number, sign: 1 | -1][] = [
    [0, rect.x, 1],
    [0, rect.x + rect.width, -1],
    [1, rect.y, 1],
    [1, rect.y + rect.height, -1],
  ];
  let points = outline;
  for (const [axis, limit, sign] of sides) {
    const kept: Point[] = [];
    points.forEach((to, i) => {
      const from = points.at(i - 1)!;
      const before = (from[axis] - limit) * sign;
      const after = (to[axis] - limit) * sign;
      if (before * after < 0) {
        const ratio = before / (before - after);
        kept.push([from[0] + (to[0] - from[0]) * ratio, from[1] + (to[1] - from[1]) * ratio]);
      }
      if (after >= 0) kept.push(to);
    });
    points = kept;
  }
  return points;
}

/**
 * Returns the part of a box that a clock's hand covers in `share` (0 to 1) of a turn from the top, cut to `seen`; y
 * points down.
 */
export function wedge(width: number, height: number, seen: Rect, share: number): Triangles {
  const result: Triangles = { points: [], indices: [] };
  const far = width + height;
  const middle: Point = [width / 2, height / 2];
  const at = (turn: number): Point => [
    middle[0] + Math.sin(turn * 2 * Math.PI) * far,
    middle[1] - Math.cos(turn * 2 * Math.PI) * far,
  ];
  // Pieces of at most an eighth of a turn are convex and reach beyond the corners.
  for (let from = 0; from < share; from += 1 / 8) {
    const outline = clip([middle, at(from), at(Math.min(share, from + 1 / 8))], seen);
    if (outline.length > 2) fan(outline, result);
  }
  return result;
}

/** Points on the edge of a box or an ellipse. */
function edgePoints({ x, y, width, height }: Rect, shape: MaskShape, radius: number): Point[] {
  if (shape === 'rect') {
    return [
      [x, y],
      [x + width, y],
      [x + width, y + height],
      [x, y + height],
    ];
  }
  const rx = shape === 'ellipse' ? width / 2 : Math.min(radius, width / 2, height / 2);
  const ry = shape === 'ellipse' ? height / 2 : rx;
  const steps = 64;
  return Array.from({ length: steps + 4 }, (_, i) => {
    // Each quarter begins and ends exactly on a side.
    const quarter = Math.floor(i / (steps / 4 + 1));
    const turn = ((quarter + (i % (steps / 4 + 1)) / (steps / 4)) * Math.PI) / 2;
    const right = quarter === 0 || quarter === 3;
    const low = quarter < 2;
    return [
      (right ? x + width - rx : x + rx) + Math.cos(turn) * rx,
      (low ? y + height - ry : y + ry) + Math.sin(turn) * ry,
    ] as const;
  });
}

/** The part of a mask's shape that lies inside `seen`. */
export function cutShape(rect: Rect, shape: MaskShape, radius: number, seen: Rect): Triangles {
  const result: Triangles = { points: [], indices: [] };
  fan(clip(edgePoints(rect, shape, radius), seen), result);
  return result;
}

/** What a mask shows: the shape, or all around it. */
export function maskShape(rect: Rect, shape: MaskShape, radius: number, inverted: boolean): Triangles {
  const result: Triangles = { points: [], indices: [] };
  const edge = edgePoints(rect, shape, radius);
  if (!inverted) {
    fan(edge, result);
    return result;
  }
  const middle: Point = [rect.x + rect.width / 2, rect.y + rect.height / 2];
  const far = 10_000;
  edge.forEach(([x, y], i) => {
    const [dx, dy] = [x - middle[0], y - middle[1]];
    const reach = far / (Math.hypot(dx, dy) || 1);
    result.points.push(x, y, middle[0] + dx * reach, middle[1] + dy * reach);
    const next = (i + 1) % edge.length;
    result.indices.push(2 * i, 2 * i + 1, 2 * next, 2 * next, 2 * i + 1, 2 * next + 1);
  });
  return result;
}
