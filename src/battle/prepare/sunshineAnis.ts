import type { Vec2 } from '#engine';
import { topic } from './topic';

/** Sunshine that comes and goes. */
export const sunshineAnis = topic({
  /** The counter tells the change. */
  playSubYgIconAni(_change: number): void {},
  /** Drops fly from a place of the screen to the counter. */
  playYGDownAni(_count: number, _from: Vec2): void {},
});
