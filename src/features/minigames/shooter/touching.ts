import type { Rect, Vec2 } from '#engine';

/**
 * Returns when something that moves by `way` enters and leaves the room between two limits, as parts of its way; null
 * for never.
 */
function between(from: number, way: number, low: number, high: number): readonly [number, number] | null {
  if (way === 0) return from < low || from > high ? null : [0, 1];
  const [a, b] = [(low - from) / way, (high - from) / way];
  return a < b ? [a, b] : [b, a];
}

/**
 * When a box of half the size `reach` around `from` first touches `target` on its way, 0 to 1; null if it passes by. Looking
 * only at where it arrives would let fast ones jump over what stands between.
 */
export function touchedAt(from: Vec2, way: Vec2, reach: Vec2, target: Rect): number | null {
  const x = between(from.x, way.x, target.x - reach.x, target.x + target.width + reach.x);
  const y = between(from.y, way.y, target.y - reach.y, target.y + target.height + reach.y);
  if (!x || !y) return null;
  const enter = Math.max(x[0], y[0], 0);
  return enter <= Math.min(x[1], y[1], 1) ? enter : null;
}
