import type { EffectLook, EffectRow } from '#src/battle/units/effects';
import { bits, type Part, part } from './effectParts';

/** Height of the ground, seen from the middle of a unit's body, which is where effects are placed. */
const GROUND = -62;
const DOWN = { x: 0, y: -520 };
/** Seconds until the aura repeats. */
const AURA = 1.6;

const fade = (seconds: number, from = 0.6) =>
  [
    [0, 255],
    [seconds * from, 255],
    [seconds, 0],
  ] as const;

/** Springs up and stays for a moment. */
const pop = (seconds: number) =>
  [
    [0, 0.2, 'backOut'],
    [0.18, 1],
    [seconds - 0.12, 1.04, 'quadIn'],
    [seconds, 1.15],
  ] as const;

const halo = (row: EffectRow, side = 170): Part =>
  part('halo', 'glow', {
    side,
    tone: row.tone,
    moves: {
      scale: [
        [0, 0.4, 'quadOut'],
        [0.45, 1.15],
      ],
      opacity: [
        [0, 0],
        [0.08, 200],
        [0.5, 0],
      ],
    },
  });

const risingBits = ({ piece, tone }: EffectRow): Part =>
  bits('bits', piece, 26, tone, {
    burst: 9,
    at: [0, -30],
    area: [92, 44],
    speed: [70, 190],
    direction: [82, 98],
    life: [0.45, 0.8],
    scale: [1, 0.5],
    spin: [-60, 60],
  });

const flyingBits = ({ piece, tone }: EffectRow, count = 9, speed = 300): Part =>
  bits('bits', piece, 26, tone, {
    burst: count,
    speed: [speed * 0.5, speed],
    direction: [15, 165],
    gravity: DOWN,
    life: [0.45, 0.75],
    scale: [1, 0.6],
    angle: [0, 360],
    spin: [-400, 400],
  });

const star = (picture: 'burst' | 'boom', side: number): Part =>
  part('star', picture, {
    side,
    moves: {
      scale: [
        [0, 0.25, 'backOut'],
        [0.12, 1],
        [0.3, 1.08],
      ],
      angle: [
        [0, -14],
        [0.3, 10],
      ],
      opacity: fade(0.3),
    },
  });

const puffs = ({ tone }: EffectRow, count: number, spread: number, y: number): Part =>
  bits('puffs', 'puff', 52, tone, {
    burst: count,
    at: [0, y],
    area: [spread, 20],
    speed: [30, 120],
    direction: [0, 180],
    life: [0.4, 0.8],
    scale: [0.6, 1.4],
    opacity: [235, 0],
  });

const shockRing = ({ tone }: EffectRow, side: number, y: number, flat: number): Part =>
  part('wave', 'ring', {
    side,
    tone,
    at: [0, y],
    moves: {
      scaleX: [
        [0, 0.2, 'quadOut'],
        [0.5, 1.2],
      ],
      scaleY: [
        [0, 0.2 * flat, 'quadOut'],
        [0.5, 1.2 * flat],
      ],
      opacity: fade(0.5, 0.3),
    },
  });

const slash = (i: number, { tone }: EffectRow): Part =>
  part(`slash${i}`, 'claw', {
    side: 100,
    tone,
    at: [i * 30 - 74, 52 - Math.abs(i - 1) * 12],
    anchor: [0.1, 0.93],
    moves: {
      scale: [
        [i * 0.05, 0, 'quadOut'],
        [i * 0.05 + 0.12, 1],
      ],
      opacity: [
        [0, 255],
        [0.3, 255],
        [0.46, 0],
      ],
    },
  });

const jaw = (name: string, side: 1 | -1): Part =>
  part(name, 'teeth', {
    side: 96,
    moves: {
      scaleY: [[0, side]],
      y: [
        [0, 74 * side, 'cubicIn'],
        [0.16, 26 * side],
        [0.32, 26 * side, 'quadOut'],
        [0.45, 54 * side],
      ],
      opacity: fade(0.45, 0.7),
    },
  });

const root = (i: number): Part =>
  part(`root${i}`, 'root', {
    side: [62, 92, 70][i]!,
    at: [[-40, 2, 38][i]!, GROUND - 6],
    anchor: [0.5, 0],
    moves: {
      scaleX: [[0, i === 2 ? -1 : 1]],
      scaleY: [
        [i * 0.05, 0, 'backOut'],
        [i * 0.05 + 0.2, 1],
        [0.55, 1, 'quadIn'],
        [0.75, 0],
      ],
    },
  });

/** What each look consists of, from back to front. */
export const looks: Record<EffectLook, (row: EffectRow) => readonly Part[]> = {
  gain: (row) => [halo(row), risingBits(row)],
  heal: (row) => [
    halo({ ...row, tone: row.tone === 'gold' ? 'cai' : row.tone }),
    risingBits(row),
    bits('plus', 'plus', 26, 'white', {
      burst: 4,
      at: [0, -20],
      area: [84, 40],
      speed: [60, 150],
      direction: [85, 95],
      life: [0.5, 0.8],
    }),
  ],
  burst: (row) => [star('burst', 120), flyingBits(row)],
  clash: (row) => [
    part('flash', 'glow', {
      side: 260,
      moves: {
        scale: [
          [0, 0.6],
          [0.16, 1],
        ],
        opacity: [
          [0, 200],
          [0.18, 0],
        ],
      },
    }),
    puffs({ ...row, tone: 'white' }, 8, 130, GROUND + 6),
    flyingBits(row, 8, 420),
  ],
  draw: () => [star('burst', 190)],
  boom: (row) => [puffs({ ...row, tone: 'white' }, 5, 70, -10), star('boom', 150), flyingBits(row, 10, 380)],
  claw: (row) => [0, 1, 2].map((i) => slash(i, row)),
  bite: (row) => [jaw('upper', 1), jaw('lower', -1), flyingBits(row, 6, 240)],
  rain: ({ piece, tone }) => [
    part('cloud', 'cloud', {
      side: 120,
      at: [0, 96],
      moves: { scale: pop(0.9), opacity: fade(0.9, 0.75) },
    }),
    bits('bits', piece, 24, tone, {
      at: [0, 86],
      area: [96, 8],
      rate: 34,
      duration: 0.55,
      speed: [200, 280],
      direction: [268, 272],
      life: [0.4, 0.55],
      scale: [1, 0.9],
      opacity: [255, 120],
      spin: [-120, 120],
    }),
  ],
  fall: (row) => [
    part('piece', row.piece, {
      side: 92,
      moves: {
        y: [
          [0, 420, 'quadIn'],
          [0.3, 0],
        ],
        opacity: fade(0.45, 0.75),
      },
    }),
    bits('bits', 'spark', 26, row.tone, {
      burst: 10,
      speed: [120, 320],
      direction: [10, 170],
      gravity: DOWN,
      life: [0.5, 0.8],
    }),
  ],
  hurl: (row) => [
    part('piece', row.piece, {
      side: 92,
      moves: {
        x: [
          [0, -760],
          [0.55, 0],
        ],
        y: [
          [0, 480],
          [0.55, 0],
        ],
        angle: [
          [0, 1080],
          [0.55, 0],
        ],
        opacity: fade(1.5, 0.85),
      },
    }),
  ],
  bolt: (row) => [
    part('bolt', 'bolt', {
      side: 190,
      anchor: [0.5, 0],
      at: [0, GROUND],
      moves: {
        scaleY: [
          [0, 0.2, 'quadOut'],
          [0.07, 1.1],
        ],
        scaleX: [
          [0, 0.7],
          [0.1, -0.8],
          [0.1, 0.8],
          [0.2, 0.6],
        ],
        opacity: fade(0.28, 0.6),
      },
    }),
    halo(row, 200),
    flyingBits(row, 8, 300),
  ],
  roots: (row) => [root(0), root(1), root(2), flyingBits(row, 5, 220)],
  flames: (row) => [
    halo(row, 220),
    bits('bits', row.piece, 44, row.tone, {
      at: [0, GROUND + 16],
      area: [104, 10],
      rate: 30,
      duration: 0.5,
      burst: 6,
      speed: [90, 210],
      direction: [84, 96],
      life: [0.35, 0.6],
      scale: [1.15, 0.3],
      opacity: [255, 150],
    }),
  ],
  ice: (row) => [
    part('ice', 'frost', { side: 140, moves: { scale: pop(0.7), opacity: fade(0.7, 0.7) } }),
    flyingBits(row, 8, 240),
  ],
  tornado: (row) => [
    part('wind', 'tornado', {
      side: 150,
      moves: {
        scaleX: [
          [0, 0.9],
          [0.12, -0.9],
          [0.24, 0.9],
          [0.36, -0.9],
          [0.48, 0.9],
          [0.6, -0.9],
        ],
        scaleY: [
          [0, 0.4, 'backOut'],
          [0.15, 1],
        ],
        opacity: fade(0.65, 0.7),
      },
    }),
    risingBits(row),
  ],
  smoke: (row) => [
    bits('puffs', row.piece === 'smoke' ? 'smoke' : 'puff', 62, row.tone, {
      burst: 10,
      at: [0, -14],
      area: [70, 70],
      speed: [20, 110],
      direction: [0, 360],
      life: [0.4, 0.8],
      scale: [0.7, 1.5],
      opacity: [row.tone === 'shell' ? 140 : 240, 0],
    }),
  ],
  wave: (row) => [shockRing(row, 200, GROUND + 4, 0.32), halo(row), flyingBits(row, 6, 260)],
  web: (row) => [
    part('web', 'web', { side: 140, moves: { scale: pop(0.6), opacity: fade(0.6, 0.7) } }),
    halo(row, 130),
  ],
  skull: (row) => [
    bits('bits', row.piece, 20, row.tone, {
      burst: 14,
      area: [70, 60],
      speed: [40, 160],
      life: [0.5, 1],
      opacity: [230, 0],
    }),
    part('skull', 'skull', {
      side: 84,
      moves: {
        y: [
          [0, -10, 'quadOut'],
          [1, 84],
        ],
        scale: pop(1),
        opacity: fade(1, 0.6),
      },
    }),
  ],
  wilt: ({ piece, tone }) => [
    bits('bits', piece, 30, tone, {
      burst: 10,
      at: [0, 110],
      area: [110, 60],
      speed: [50, 110],
      direction: [250, 290],
      life: [0.8, 1.4],
      scale: [1, 0.8],
      angle: [0, 360],
      spin: [-160, 160],
    }),
  ],
  shell: (row) => [
    part('shell', 'shell', {
      side: 150,
      moves: {
        scale: [
          [0, 1.5, 'backOut'],
          [0.26, 1],
        ],
        opacity: [
          [0, 0],
          [0.1, 255],
          [0.34, 255],
          [0.5, 0],
        ],
      },
    }),
    halo(row),
  ],
  shards: (row) => [shockRing(row, 150, 0, 1), flyingBits(row, 12, 360)],
  show: (row) => [
    halo(row, 190),
    part('piece', row.piece, {
      side: 78,
      moves: {
        y: [
          [0, 10, 'quadOut'],
          [0.3, 44],
          [Math.max(0.7, row.seconds), 56],
        ],
        scale: pop(Math.max(0.7, row.seconds)),
        opacity: fade(Math.max(0.7, row.seconds), 0.8),
      },
    }),
  ],
  toss: (row) => [part('piece', row.piece, { side: 54, tone: row.tone, moves: { scale: pop(row.seconds) } })],
  spin: (row) => [
    part('piece', row.piece, {
      side: 60,
      tone: row.tone,
      moves: {
        scale: pop(row.seconds),
        angle: [
          [0, 0],
          [row.seconds, 720],
        ],
      },
    }),
  ],
  crown: (row) => [
    halo(row, 260),
    part('crown', 'crown', {
      side: 66,
      moves: {
        y: [
          [0, 160, 'quadIn'],
          [0.3, 78, 'sineOut'],
          [0.4, 90, 'sineIn'],
          [0.5, 80],
        ],
        opacity: fade(1, 0.8),
      },
    }),
    flyingBits(row, 12, 340),
  ],
  aura: (row) => [
    part('ring', 'ring', {
      side: 130,
      tone: row.tone,
      at: [0, GROUND + 4],
      moves: {
        scaleX: [
          [0, 0.9, 'sineInOut'],
          [0.8, 1.05, 'sineInOut'],
          [AURA, 0.9],
        ],
        scaleY: [
          [0, 0.3, 'sineInOut'],
          [0.8, 0.35, 'sineInOut'],
          [AURA, 0.3],
        ],
      },
    }),
    bits('bits', row.piece, 18, row.tone, {
      at: [0, GROUND + 10],
      area: [110, 16],
      rate: 5,
      duration: Number.POSITIVE_INFINITY,
      speed: [30, 70],
      direction: [86, 94],
      life: [0.8, 1.4],
    }),
  ],
};
