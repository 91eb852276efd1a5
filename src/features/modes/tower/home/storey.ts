import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';

export const STOREY = [420, 170] as const;
const [WIDTH, HEIGHT] = STOREY;
const WALL = 330;

const flicker = endless(0.6, move('', 'scale', [0, 1, 'sineInOut'], [0.3, 1.12, 'sineInOut'], [0.6, 1]));
const torch = (side: -1 | 1): NodeSpec =>
  icon(side < 0 ? 'torch1' : 'torch2', 'resLaterLoad/textures/eff/flame', {
    size: [34, 34],
    at: [side * 112, 20],
    extra: [flicker],
  });

const brick = (i: number): NodeSpec =>
  box(
    `brick${i}`,
    { fill: color.white, fillAlpha: 0.1, radius: 8 },
    {
      size: [46, 16],
      at: [(i % 2 === 0 ? -1 : 1) * (132 - 12 * i), 58 - 34 * i],
    },
  );

/** A big level of the tower, as it stands above the one before. */
export const storey: NodeSpec = row({ size: STOREY, bare: true }, [
  group('_btStorey$', { size: STOREY, extra: [use(Button)] }, [
    box('wall', { fill: [0x8d7cc4, 0x5f4f96], radius: 0 }, { size: [WALL, HEIGHT - 8], at: [0, 6] }, [
      ...[0, 1, 2, 3].map(brick),
      box('_dark', { fill: 0x241b4a, fillAlpha: 0.5 }, { size: [WALL, HEIGHT - 8] }),
      box('door', { fill: [0xffdf8a, 0xf4a33a], radius: 62 }, { size: [150, 190], at: [0, -34] }),
      box('_night', { fill: 0x241b4a, radius: 62 }, { size: [150, 190], at: [0, -34] }, [
        icon('lock', 'resComm/textures/symbol/lock', { size: [58, 58], at: [0, 26] }),
      ]),
      group('_lights', {}, [torch(-1), torch(1)]),
      icon('_boss', '', { size: [112, 112], at: [0, -6] }),
      icon('_won', 'resComm/textures/symbol/check', { size: [84, 84], at: [0, -4] }),
      icon('_here', 'resPreLoad/textures/curtain/swords', { size: [60, 60], at: [0, 66] }),
    ]),
    box('sill', { fill: [0xb8a7e6, 0x7a68b4], radius: 12 }, { size: [WALL + 36, 18], at: [0, 9 - HEIGHT / 2] }),
    box('_chosen', { edge: { color: 0xffe27a, width: 7 }, radius: 14 }, { size: [WALL + 10, HEIGHT - 10], at: [0, 8] }),
    box(
      'plate',
      { fill: [0xffb63b, 0xf48a1d], radius: 26, edge: { color: 0xfff2c9, width: 4 } },
      {
        size: [54, 54],
        at: [34 - WIDTH / 2, 10],
      },
      [text('_floor', '', { font: 28, color: color.white })],
    ),
  ]),
]);
