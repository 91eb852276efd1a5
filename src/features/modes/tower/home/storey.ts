import { type BoxStyle, Button, type Color, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { glow } from '#src/ui/kit/lights';
import { row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';

export const STOREY = [420, 170] as const;
const [WIDTH, HEIGHT] = STOREY;
const WALL = 330;
const LEDGE = 11 - HEIGHT / 2;

/** How far the player has come with a big level. Walls, doors, ledges and numbers have a look for each value. */
export enum Storey {
  ahead = 0,
  here = 1,
  won = 2,
}

const looks = (ahead: BoxStyle, here: BoxStyle, won: BoxStyle = here): readonly BoxStyle[] => [ahead, here, won];

const walls = looks({ fill: [0x75689f, 0x574c84] }, { fill: [0xc6b5ec, 0x9683c8] });
const frames = looks({ fill: 0x453b74, radius: 74 }, { fill: 0xfff0c4, radius: 74 });
const doors = looks({ fill: [0x211b4a, 0x352d66], radius: 64 }, { fill: [0xffe28e, 0xff9d4a], radius: 64 });
const ledge = (top: Color, bottom: Color, lip: Color): BoxStyle => ({
  fill: [top, bottom],
  radius: 11,
  lip: { color: lip, height: 7 },
});
const ledges = looks(
  ledge(0x9286bb, 0x6d619c, 0x41386f),
  ledge(0xffe7ad, 0xd9a24c, 0x9a6a28),
  ledge(0xb8a7e6, 0x8d7cc4, 0x5f4f96),
);
const number = (top: Color, bottom: Color, edge: Color): BoxStyle => ({
  fill: [top, bottom],
  radius: 27,
  edge: { color: edge, width: 4 },
  lip: { color: 0x2a2050, height: 4 },
});
const numbers = looks(
  number(0x8b7eb6, 0x5f5391, 0xc9bfe6),
  number(0xffb63b, 0xf48a1d, 0xfff2c9),
  number(0x8fdc4b, 0x4fb32b, 0xf3ffe0),
);

const flicker = endless(0.6, move('', 'scale', [0, 1, 'sineInOut'], [0.3, 1.12, 'sineInOut'], [0.6, 1]));
/** A fire beside the tower's middle: -1 is the left one, 1 the right one. */
export const torch = (side: -1 | 1, x = 112, y = 14): NodeSpec =>
  group(side < 0 ? 'torch1' : 'torch2', { at: [side * x, y] }, [
    glow('light', 0xffc04a, { size: [110, 110], at: [0, 20], opacity: 190 }),
    box('stick', { fill: 0x6d4420, radius: 5 }, { size: [10, 32], at: [0, -20] }),
    box('cup', { fill: color.wood, radius: 5 }, { size: [26, 11], at: [0, -6] }),
    icon('flame', 'resLaterLoad/textures/eff/flame', { size: [38, 38], at: [0, 16], extra: [flicker] }),
  ]);

const bricks: readonly (readonly [x: number, y: number, width: number])[] = [
  [-131, 62, 40],
  [-86, 62, 26],
  [-134, 38, 30],
  [-130, -34, 44],
  [114, 56, 36],
  [134, 32, 34],
  [104, -34, 28],
  [136, -34, 32],
];
const brick = ([x, y, width]: (typeof bricks)[number], i: number): NodeSpec =>
  box(`brick${i}`, { fill: color.white, fillAlpha: 0.16, radius: 7 }, { size: [width, 15], at: [x, y] });

const TEAM = 4;
const hop = (i: number) =>
  endless(
    1.4,
    move('', 'y', [0, 0, 'sineOut'], [0.15 + 0.1 * i, 0], [0.35 + 0.1 * i, 9, 'sineIn'], [0.55 + 0.1 * i, 0], [1.4, 0]),
  );
/** Plants of the team wait beside the door behind which the next boss stands. */
const waiting = (i: number): NodeSpec =>
  group(`place${i}`, { at: [[-136, -90, 92, 138][i]!, LEDGE + 36], scale: [i < TEAM / 2 ? 1 : -1, 1] }, [
    icon('plant', '', { size: [58, 58], extra: [hop(i)] }),
  ]);

const merlon = (i: number): NodeSpec =>
  box(`merlon${i}`, { fill: [0xd9605a, 0xb5434f], radius: 6 }, { size: [46, 22], at: [(i - 2) * 82, 11] });
/** What crowns the tower. */
const roof: NodeSpec = group('_roof', { at: [0, HEIGHT / 2 - 21] }, [
  ...[0, 1, 2, 3, 4].map(merlon),
  box(
    'rim',
    { fill: [0xe97a6c, 0xb5434f], radius: 8, lip: { color: 0x7c2b3c, height: 4 } },
    { size: [WALL + 46, 16], at: [0, -4] },
  ),
]);

/** A big level of the tower, as it stands above the one before. */
export const storey: NodeSpec = row({ size: STOREY, bare: true }, [
  group('_btStorey$', { size: STOREY, extra: [use(Button, { pressedScale: 1 })] }, [
    plate('_wall', walls, { size: [WALL, HEIGHT + 2] }, [
      ...bricks.map(brick),
      box('shade', { fill: 0x2a1f5e, fillAlpha: 0.12 }, { size: [30, HEIGHT + 2], at: [15 - WALL / 2, 0] }),
      box('shine', { fill: 0xfff0c0, fillAlpha: 0.16 }, { size: [20, HEIGHT + 2], at: [WALL / 2 - 10, 0] }),
      plate('_frame', frames, { size: [148, 214], at: [0, -40] }),
      plate('_door', doors, { size: [128, 196], at: [0, -42] }),
      icon('_lock', 'resComm/textures/symbol/lock', { size: [60, 60], at: [0, -12] }),
      torch(-1),
      torch(1),
      icon('_boss', '', { size: [118, 118], at: [0, -14] }),
      icon('_won', 'resComm/textures/symbol/check', { size: [84, 84], at: [0, -14] }),
    ]),
    roof,
    plate('_ledge', ledges, { size: [WALL + 46, 22], at: [0, LEDGE] }),
    box(
      '_chosen',
      { edge: { color: 0xffe27a, width: 7 }, radius: 14 },
      { size: [WALL + 12, HEIGHT - 12], at: [0, 10] },
    ),
    group(
      '_team',
      {},
      Array.from({ length: TEAM }, (_, i) => waiting(i)),
    ),
    icon('_here', 'resPreLoad/textures/curtain/swords', { size: [60, 60], at: [0, 74] }),
    plate('_number', numbers, { size: [54, 54], at: [38 - WIDTH / 2, 34] }, [
      text('_floor', '', { font: 28, color: color.white }),
    ]),
  ]),
]);
