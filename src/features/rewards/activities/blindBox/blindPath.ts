import type { Jump } from '../PrizeBoard';

/** The way of the light around the boxes: along the upper row, and back along the lower one. */
const RING = [0, 1, 2, 3, 8, 7, 6, 5, 4];
const LAPS = 2;
/** The light never stops at the last box. */
export const PRIZES = 8;

const FRAME = 1 / 60;
/**
 * The light's pause between two boxes: at first, at its fastest, and by how much it grows each frame when the light
 * slows down.
 */
const [SLOW, FAST, BRAKE] = [0.4, 0.05, 0.95 / 300];
/** How much of a pause passes in a frame. */
const PACE = 0.01;
const LAST_STEPS = 5;

/** Returns the light's path: from the first box twice around, and on to the box that opens. */
export function pathTo(box: number): number[] {
  const rest = RING.indexOf(box) || RING.length;
  return Array.from({ length: LAPS * RING.length + rest + 1 }, (_, i) => RING[i % RING.length]!);
}

/** Returns when the light leaves each box. It gets faster, and slower before the end. */
export function timed(path: readonly number[]): Jump[] {
  let [pause, passed, frames, lit] = [SLOW, 0, 0, -1];
  const jumps: Jump[] = [];
  while (jumps.length < path.length) {
    frames++;
    const isEnding = lit + LAST_STEPS >= path.length - 1;
    pause = Math.max(FAST, pause + (isEnding ? BRAKE : -FRAME));
    passed += PACE;
    if (passed < pause) continue;
    passed = 0;
    if (lit >= 0) jumps.push({ slot: path[lit]!, until: frames * FRAME });
    lit++;
  }
  return jumps;
}
