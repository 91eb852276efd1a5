export type PartName = 'body' | 'face' | 'blink' | 'feet' | 'shadow';

export type MotionName = 'idle' | 'walk' | 'attack' | 'hit' | 'joy' | 'die' | 'appear' | 'cast';

/** Where a part is drawn: moved, then turned and scaled around its middle. */
export interface Pose {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  /** In degrees, counter-clockwise. */
  angle: number;
  /** 0 to 1. */
  opacity: number;
}
