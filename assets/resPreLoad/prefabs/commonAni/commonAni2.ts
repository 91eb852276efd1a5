import { Clip, type ClipKey, type ClipTrack, type Color, type NodeSpec } from '#engine';
import { atEdge, box, fill, group, icon } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { frees, guard, guards } from '#src/ui/kit/curtains';

/*
 * Two hedges close in the middle of the screen, the light ones first, and a sunflower opens where they meet.
 */

type Side = -1 | 1;

/** How far the open hedges are from the middle: enough for the widest phone. */
const AWAY = 980;
const DEPTH = 1300;
const SECONDS = 0.75;

/** Tufts of leaves: x, y and size of each. */
const TUFTS = [
  [60, 330, 110],
  [110, 20, 130],
  [70, -300, 120],
  [330, 170, 150],
  [300, -150, 120],
  [520, 340, 130],
  [560, 0, 140],
  [480, -330, 150],
  [760, 180, 150],
  [740, -180, 130],
] as const;

interface Leaves {
  fill: Color;
  rim: Color;
  shine: Color;
}

/** A wall of leaves whose bumpy edge lies at x = 0 when it is closed. */
function hedge(name: string, side: Side, { fill: leaf, rim, shine }: Leaves, flowers: readonly NodeSpec[]): NodeSpec {
  const ball = (color: Color, size: number, x: number, y: number): NodeSpec =>
    box('leaves', { fill: color, radius: size / 2 }, { size: [size, size], at: [side * x, y] });
  const bumps = [22, 0, 34, 8, 28, 2, 36, 6, 24].map((x, i) => ({ x, y: (i - 4) * 132, size: 190 + (i % 3) * 26 }));
  return group(
    name,
    { size: [10, 1000], at: [side * AWAY, 0], active: false, extra: [atEdge({ top: 0, bottom: 0 })] },
    [
      ...bumps.map(({ x, y, size }) => ball(rim, size + 18, x, y)),
      ...bumps.map(({ x, y, size }) => ball(leaf, size, x, y)),
      box(
        'wall',
        { fill: leaf },
        { size: [DEPTH, 1000], at: [side * (DEPTH / 2 + 40), 0], extra: [atEdge({ top: 0, bottom: 0 })] },
      ),
      // Lighter tufts, each cut to a crescent by the leaves in front of it.
      ...TUFTS.flatMap(([x, y, size]) => [ball(shine, size, x, y), ball(leaf, size, x + 10, y - 14)]),
      ...flowers,
    ],
  );
}

const SUNFLOWER = 'resPreLoad/textures/curtain/sunflower';

const daisy = (x: number, y: number, size: number, angle: number): NodeSpec =>
  icon('daisy', 'resPreLoad/textures/curtain/daisy', { size: [size, size], at: [x, y], angle });

const light: Leaves = { fill: 0xa3dd75, rim: 0x83c653, shine: 0xbdec95 };
const dark: Leaves = { fill: 0x5cb036, rim: 0x3d8a20, shine: 0x78c850 };

const hedges: readonly [name: string, side: Side, delay: number][] = [
  ['lightLeft', -1, 0],
  ['lightRight', 1, 0],
  ['darkLeft', -1, 0.12],
  ['darkRight', 1, 0.12],
];

const cover: ClipTrack[] = hedges.flatMap(([name, side, delay]) => [
  move(name, 'active', [0, true]),
  move(name, 'x', [0, side * AWAY], [delay, side * AWAY, 'cubicOut'], [delay + 0.5, 0]),
]);

const reveal: ClipTrack[] = hedges.flatMap(([name, side, delay]) => {
  const start = 0.24 - delay;
  const end = start + 0.5;
  return [
    move(name, 'active', [0, true], [end, false]),
    move(name, 'x', [0, 0], [start, 0, 'cubicIn'], [end, side * AWAY]),
  ];
});

const flower = (...keys: readonly ClipKey[]): ClipTrack => move('flower', 'scale', ...keys);

export default group(
  'commonAni2',
  {
    size: [1280, 720],
    extra: [
      fill,
      clips(
        new Clip('zhuanchang', SECONDS, {
          tracks: [
            guards,
            ...cover,
            flower([0, 0], [0.42, 0, 'backOut'], [SECONDS, 1]),
            move('flower/petals', 'angle', [0, -140], [0.42, -140, 'cubicOut'], [SECONDS, 0]),
          ],
        }),
        new Clip('zhuanchang2', SECONDS, {
          tracks: [
            frees,
            ...reveal,
            flower([0, 1, 'backIn'], [0.3, 0]),
            move('flower/petals', 'angle', [0, 0, 'cubicIn'], [0.3, 140]),
          ],
        }),
      ),
    ],
  },
  [
    hedge('lightLeft', -1, light, []),
    hedge('lightRight', 1, light, []),
    hedge('darkLeft', -1, dark, [
      daisy(-190, 190, 84, 12),
      daisy(-430, -60, 104, -18),
      daisy(-250, -250, 76, 30),
      daisy(-560, 240, 72, 0),
    ]),
    hedge('darkRight', 1, dark, [
      daisy(230, 240, 100, -10),
      daisy(470, 60, 78, 20),
      daisy(210, -200, 88, 8),
      daisy(540, -260, 100, -24),
    ]),
    group('flower', { size: [300, 300], scale: 0 }, [
      group('petals', { size: [300, 300] }, [
        icon('back', SUNFLOWER, { size: [300, 300], angle: 20, tint: 0xf0a860 }),
        icon('front', SUNFLOWER, { size: [280, 280] }),
      ]),
      icon('face', 'resComm/textures/block/face', { size: [136, 136] }),
    ]),
    guard,
  ],
);
