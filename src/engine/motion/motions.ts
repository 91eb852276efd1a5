/** One face shows at a time. A spirit that only has `face` always shows it. */
export type FaceName = 'face' | 'blink' | 'angry' | 'sad';
export type PartName = FaceName | 'body' | 'feet' | 'shadow';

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

/** Times and values in turn, the times as parts of the round; the way between two values is smooth. */
type Keys = readonly number[];
type Moves = { readonly [K in keyof Pose]?: Keys };

/** How a spirit moves. It turns and scales around the point on the ground below it; lengths are parts of its height. */
export interface Motion {
  /** Seconds of one round. */
  readonly length: number;
  readonly all: Moves;
  /** Moves of the feet, in place of `all`. */
  readonly feet?: Moves;
  /** From when to when the eyes are closed, as parts of the round. */
  readonly closed?: readonly [from: number, to: number];
  /** The face while the eyes are open. */
  readonly mood?: 'angry' | 'sad';
  /** Seconds between two updates of a loop that is too slow to be seen moving in between. */
  readonly interval?: number;
}

const motions = {
  idle: {
    length: 2.4,
    all: { scaleY: [0, 1, 0.5, 1.02, 1, 1], scaleX: [0, 1, 0.5, 0.995, 1, 1] },
    feet: {},
    closed: [0.7, 0.76],
    interval: 0.05,
  },
  walk: {
    length: 0.6,
    all: { y: [0, 0, 0.25, 0.06, 0.5, 0, 0.75, 0.06, 1, 0], angle: [0, 0, 0.25, 4, 0.75, -4, 1, 0] },
    feet: { x: [0, 0, 0.25, 0.04, 0.75, -0.04, 1, 0], angle: [0, 0, 0.25, 10, 0.75, -10, 1, 0] },
  },
  attack: {
    length: 0.5,
    all: {
      x: [0, 0, 0.3, -0.08, 0.5, 0.25, 0.65, 0.22, 1, 0],
      angle: [0, 0, 0.3, 10, 0.5, -16, 0.65, -12, 1, 0],
      scaleX: [0, 1, 0.3, 0.94, 0.5, 1.1, 1, 1],
      scaleY: [0, 1, 0.3, 1.04, 0.5, 0.94, 1, 1],
    },
    mood: 'angry',
  },
  hit: {
    length: 0.4,
    all: {
      x: [0, 0, 0.25, -0.08, 1, 0],
      scaleX: [0, 1, 0.25, 1.22, 0.6, 0.94, 1, 1],
      scaleY: [0, 1, 0.25, 0.72, 0.6, 1.06, 1, 1],
    },
    closed: [0, 0.3],
    mood: 'sad',
  },
  /** Stands low and broad, so that nothing moves it. */
  brace: {
    length: 1.6,
    all: { scaleY: [0, 0.86, 0.5, 0.89, 1, 0.86], scaleX: [0, 1.12, 0.5, 1.1, 1, 1.12] },
    feet: {},
    mood: 'angry',
    interval: 0.05,
  },
  joy: {
    length: 0.9,
    all: {
      y: [0, 0, 0.1, 0, 0.3, 0.24, 0.5, 0, 0.6, 0, 0.78, 0.24, 0.95, 0, 1, 0],
      scaleX: [0, 1, 0.1, 1.1, 0.3, 0.96, 0.55, 1.1, 0.78, 0.96, 1, 1],
      scaleY: [0, 1, 0.1, 0.88, 0.3, 1.06, 0.55, 0.88, 0.78, 1.06, 1, 1],
    },
    closed: [0.2, 0.45],
  },
  die: {
    length: 0.8,
    all: {
      angle: [0, 0, 0.6, 28, 1, 40],
      scaleX: [0, 1, 0.5, 0.9, 1, 0.3],
      scaleY: [0, 1, 0.5, 0.7, 1, 0.2],
      opacity: [0, 1, 0.6, 1, 1, 0],
    },
    closed: [0.3, 1],
    mood: 'sad',
  },
  appear: {
    length: 0.45,
    all: {
      scaleX: [0, 0, 0.6, 1.14, 0.8, 0.96, 1, 1],
      scaleY: [0, 0, 0.6, 1.1, 0.8, 0.97, 1, 1],
      opacity: [0, 0, 0.3, 1],
    },
  },
  cast: {
    length: 0.9,
    all: {
      y: [0, 0, 0.25, 0, 0.45, 0.12, 0.75, 0.12, 1, 0],
      scaleX: [0, 1, 0.25, 1.12, 0.45, 0.94, 0.75, 1, 1, 1],
      scaleY: [0, 1, 0.25, 0.84, 0.45, 1.1, 0.75, 1.04, 1, 1],
    },
    closed: [0.05, 0.4],
  },
  /** For effects, which spring up and are gone. */
  burst: {
    length: 0.6,
    all: {
      scaleX: [0, 0.3, 0.4, 1.1, 1, 1.25],
      scaleY: [0, 0.3, 0.4, 1.1, 1, 1.25],
      opacity: [0, 0, 0.15, 1, 0.6, 1, 1, 0],
    },
  },
} as const satisfies Record<string, Motion>;

export type MotionName = keyof typeof motions;

/** The motions that all spirits share. */
export const MOTIONS: Readonly<Record<MotionName, Motion>> = motions;

function valueAt(keys: Keys | undefined, ratio: number, rest: number): number {
  if (!keys) return rest;
  let at = 2;
  while (at < keys.length && keys[at]! < ratio) at += 2;
  if (at >= keys.length) return keys[keys.length - 1]!;
  const start = keys[at - 2]!;
  const way = Math.min(1, Math.max(0, (ratio - start) / (keys[at]! - start)));
  return keys[at - 1]! + (keys[at + 1]! - keys[at - 1]!) * way * way * (3 - 2 * way);
}

/** Writes into `out` how a motion moves one part at `ratio`, 0 to 1, of its round. */
export function moveAt(motion: Motion, part: PartName, ratio: number, out: Pose): void {
  const moves = part === 'feet' ? (motion.feet ?? motion.all) : motion.all;
  out.x = valueAt(moves.x, ratio, 0);
  out.opacity = valueAt(moves.opacity, ratio, 1);
  if (part === 'shadow') {
    // The shadow stays on the ground, and is smaller the higher its spirit hops.
    const size = valueAt(moves.scaleX, ratio, 1) * (1 - valueAt(moves.y, ratio, 0));
    out.y = 0;
    out.angle = 0;
    out.scaleX = size;
    out.scaleY = size;
    return;
  }
  out.y = valueAt(moves.y, ratio, 0);
  out.angle = valueAt(moves.angle, ratio, 0);
  out.scaleX = valueAt(moves.scaleX, ratio, 1);
  out.scaleY = valueAt(moves.scaleY, ratio, 1);
}

export function faceAt({ closed, mood }: Motion, ratio: number): FaceName {
  const isClosed = closed !== undefined && ratio >= closed[0] && ratio <= closed[1];
  return isClosed ? 'blink' : (mood ?? 'face');
}
