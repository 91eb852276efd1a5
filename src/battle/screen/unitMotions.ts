import { Clip, type ClipKey } from '#engine';
import { CLIPS, type ClipName, PLACE_WIDTH } from '#src/battle/core/lengths';
import { move } from '#src/ui/kit/clips';

type Keys = readonly ClipKey[];

interface Way {
  x?: Keys;
  y?: Keys;
  angle?: Keys;
}

/** The clips in which a unit leaves a trail, with the angle at which the trail lies behind one on the left side. */
export const TRAILS: { readonly [C in ClipName]?: number } = { attack_fei: -20, fly_up: -90 };

/** Seconds after which a unit that flies over the field is there and turns back, and how far ahead a boss flies. */
export const HOVER = { there: 0.5, back: 2.1, ahead: 110 } as const;

/** How far the body leans over when its own animation strikes: the recoil begins there. */
const LEAN = 34;

/** How each clip moves the body of a unit on the left side; units on the right move the other way. */
const ways: Record<ClipName, Way> = {
  // Back, then a leap that lands as the clip ends.
  attack_gj: {
    x: [
      [0, 0, 'quadOut'],
      [0.24, -26, 'cubicIn'],
      [0.5, 12],
    ],
    y: [
      [0, 0],
      [0.24, 0, 'sineOut'],
      [0.38, 22, 'sineIn'],
      [0.5, 0],
    ],
  },
  // Both units hang in the blow for a moment.
  attack_hl: {
    x: [
      [0, 12 + LEAN],
      [0.05, 12 + LEAN, 'quadOut'],
      [0.2, -16, 'sineInOut'],
      [0.3, 0],
    ],
    y: [[0, 0]],
  },
  zw_zd: {
    x: [
      [0, 0, 'quadOut'],
      [0.1, -10, 'sineInOut'],
      [0.35, 0],
    ],
    y: [
      [0, 0, 'sineOut'],
      [0.09, 9, 'sineIn'],
      [0.2, 0],
    ],
  },
  attack_fei: {
    x: [
      [0, 12 + LEAN],
      [0.06, 12 + LEAN],
      [0.6, -980],
    ],
    y: [
      [0, 0],
      [0.06, 0, 'quadOut'],
      [0.6, 220],
    ],
    angle: [
      [0.06, 0],
      [0.6, 760],
    ],
  },
  fly_up: {
    y: [
      [0, 0],
      [0.3, 720],
    ],
  },
  sw_dl: {
    angle: [
      [0, 0, 'sineInOut'],
      [0.3, 5, 'sineInOut'],
      [0.5, -4],
    ],
  },
  plantLevel: {
    y: [
      [0, 0, 'quadOut'],
      [0.25, 46, 'sineInOut'],
      [0.45, 46, 'quadIn'],
      [0.57, 0],
    ],
  },
  // Its way to the front depends on its place.
  hover: {
    y: [
      [0, 0, 'sineInOut'],
      [HOVER.there, 150, 'sineInOut'],
      [1.3, 130, 'sineInOut'],
      [HOVER.back, 150, 'sineInOut'],
      [CLIPS.hover, 0],
    ],
  },
  dash: {
    x: [
      [0, 0, 'sineInOut'],
      [0.5, 80],
      [0.8, 40, 'quadIn'],
      [1.5, 1400],
      [1.5, -1000, 'quadOut'],
      [2.6, 0],
    ],
    y: [
      [0, 0, 'sineInOut'],
      [0.5, 150],
      [0.8, 150, 'quadIn'],
      [1.1, 30],
      [1.5, 30],
      [1.5, 170],
      [2.5, 170, 'sineInOut'],
      [3, 0],
    ],
  },
};

/** Distance of a boss's leap from the third place to the front, less what the boss is wider than a plant. */
export const LEAP = 2 * PLACE_WIDTH - 40;

/** A boss that has stayed in its place leaps over the free ones. */
const leaps = {
  attack_gj: {
    x: [
      [0, 0, 'quadOut'],
      [0.2, -26, 'quadIn'],
      [0.5, LEAP],
    ],
    y: [
      [0, 0],
      [0.2, 0, 'sineOut'],
      [0.36, 96, 'sineIn'],
      [0.5, 0],
    ],
  },
  attack_hl: {
    x: [
      [0, LEAP + LEAN],
      [0.05, LEAP + LEAN, 'quadOut'],
      [0.3, 0],
    ],
    y: [
      [0, 0],
      [0.05, 0, 'sineOut'],
      [0.17, 60, 'sineIn'],
      [0.3, 0],
    ],
  },
  attack_fei: {
    x: [
      [0, LEAP + LEAN],
      [0.06, LEAP + LEAN],
      [0.6, -980],
    ],
    y: ways.attack_fei.y!,
    angle: ways.attack_fei.angle!,
  },
} satisfies Partial<Record<ClipName, Way>>;

/** The name of a clip for a boss that has to leap. */
export const leapOf = (name: ClipName): string => (name in leaps ? `${name}_boss` : name);

const mirrored = (keys: Keys, direction: number): Keys =>
  keys.map(([seconds, value, easing]) => [seconds, (value as number) * direction, easing]);

function clip(name: string, seconds: number, { x, y, angle }: Way, direction: 1 | -1): Clip {
  // The trail follows the body, but doesn't turn with it.
  const parts = Object.keys(TRAILS).some((flight) => name.startsWith(flight)) ? ['ske', 'flyEff'] : ['ske'];
  const tracks = [
    ...(x ? parts.map((part) => move(part, 'x', ...mirrored(x, direction))) : []),
    ...(y ? parts.map((part) => move(part, 'y', ...y)) : []),
    ...(angle ? [move('ske', 'angle', ...mirrored(angle, direction))] : []),
  ];
  return new Clip(name, seconds, { tracks });
}

const clipsFacing = (direction: 1 | -1): Clip[] =>
  Object.entries(ways).map(([name, way]) => clip(name, CLIPS[name as ClipName], way, direction));

/** Shared by all units of a side. */
export const unitClips = {
  left: clipsFacing(1),
  right: [
    ...clipsFacing(-1),
    ...Object.entries(leaps).map(([name, way]) => clip(`${name}_boss`, CLIPS[name as ClipName], way, -1)),
  ],
};
