import type { Node } from '#engine';
import { topic } from './topic';

/** Sunshine that comes and goes. */
export const sunshineAnis = topic({
  /** The counter tells the change. */
  playSubYgIconAni(_change: number): void {},
  /** Drops fly from a node to the counter. */
  playYGDownAni(_count: number, _from: Node): void {},
});
