import { type BoxStyle, Clip, type ClipTrack, type NodeSpec } from '#engine';
import { box, fill, group, icon, text } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { frees, guard, guards } from '#src/ui/kit/curtains';

/* Two sides clash along a slanted seam; their sign flies in where they meet. */

const SLANT = -14;
/**
 * How far the open sides are from the middle: just beyond the edges of the widest screens. Farther away they would move
 * unseen while everybody waits.
 */
const AWAY = 1000;
/** Seconds in which the curtain opens. It is short, since every round waits for this curtain twice. */
const SECONDS = 0.3;

const half = (name: string, side: -1 | 1, fill: readonly [number, number]): NodeSpec => {
  const stripe = (x: number, width: number): NodeSpec =>
    box('stripe', { fill: 0xffffff, fillAlpha: 0.1 }, { size: [width, 3000], at: [side * x, 0] });
  const style: BoxStyle = { fill, edge: { color: 0xfff2c9, width: 12 } };
  return group(name, { at: [side * AWAY, 0], angle: SLANT, active: false }, [
    box('ground', style, { size: [1600, 3000], at: [side * 797, 0] }, []),
    stripe(150, 60),
    stripe(250, 24),
    stripe(520, 110),
    stripe(660, 36),
  ]);
};

const sides = [
  ['left', -1],
  ['right', 1],
] as const;

const cover: ClipTrack[] = sides.flatMap(([name, side]) => [
  move(name, 'active', [0, true]),
  move(name, 'x', [0, side * AWAY, 'quadIn'], [0.16, 0, 'quadOut'], [0.2, side * 22, 'quadIn'], [0.24, 0]),
]);

const reveal: ClipTrack[] = sides.flatMap(([name, side]) => [
  move(name, 'active', [0, true], [SECONDS, false]),
  move(name, 'x', [0, 0], [0.04, 0, 'cubicIn'], [SECONDS, side * AWAY]),
]);

const medal: BoxStyle = {
  fill: [0xffe27a, 0xf6a51c],
  radius: 145,
  edge: { color: 0xfff6dc, width: 10 },
  inner: { color: 0xffc94a, width: 8 },
  shadow: { color: 0x1b120a, alpha: 0.3, y: -10, blur: 16 },
};

const sign = (name: string, caption: string, active: boolean): NodeSpec =>
  text(name, caption, { font: 68, outlined: true, at: [0, -118], active });

export default group('commonAni2', { size: [1280, 720], extra: [fill] }, [
  group(
    'zz',
    {
      size: [1280, 720],
      extra: [
        fill,
        clips(
          new Clip('zc01', SECONDS, {
            tracks: [
              guards,
              ...cover,
              move('xg', 'scale', [0, 0], [0.1, 2.2, 'cubicIn'], [0.21, 0.92, 'quadOut'], [0.26, 1.04], [SECONDS, 1]),
              move('xg', 'opacity', [0, 0], [0.1, 0], [0.18, 255]),
            ],
          }),
          new Clip('zc02', SECONDS, {
            tracks: [
              frees,
              ...reveal,
              move('xg', 'scale', [0, 1, 'quadOut'], [0.05, 1.1, 'cubicIn'], [0.18, 0]),
              move('xg', 'opacity', [0, 255], [0.12, 255], [0.18, 0]),
            ],
          }),
        ),
      ],
    },
    [
      half('left', -1, [0xffb63b, 0xe8492f]),
      half('right', 1, [0x69c7f7, 0x5b55d8]),
      group('xg', { size: [300, 300], scale: 0, opacity: 0 }, [
        box('medal', medal, { size: [290, 290], at: [0, 40] }),
        icon('swords', 'resPreLoad/textures/curtain/swords', { size: [210, 210], at: [0, 48] }),
        sign('wz', '精灵大战', true),
        sign('pvp', '巅峰对决', false),
      ]),
      guard,
    ],
  ),
]);
