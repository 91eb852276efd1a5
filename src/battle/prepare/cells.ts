import type { BoxStyle, NodeSpec } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { priceTag } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';

const MARK = 0xfff2a8;

/** Lets a light pulse as long as it is shown. */
const breathing = endless(1, move('light', 'opacity', [0, 255, 'sineInOut'], [0.5, 130, 'sineInOut'], [1, 255]));

/** The frame around a chosen thing. */
const chosen: BoxStyle = { fill: 0xffffff, fillAlpha: 0, radius: 20, edge: { color: MARK, width: 6 } };
const frame = (width: number, height: number): NodeSpec =>
  box('choose', chosen, { size: [width + 10, height + 10], active: false });

const CARD = [132, 176] as const;

/** The glow around a card that makes a unit super, or would merge where it is dragged. */
export const glow: NodeSpec = group('guang', { active: false, extra: [breathing] }, [
  box(
    'light',
    { fill: 0xffe36b, fillAlpha: 0.55, radius: 24, edge: { color: 0xfff6c2, width: 5 } },
    { size: [CARD[0] + 22, CARD[1] + 22] },
  ),
]);

/** The ice over a frozen card or food. */
const ice = (width: number, height: number): NodeSpec =>
  box(
    'suo',
    { fill: [0x9fe2ff, 0x3fb0ee], fillAlpha: 0.34, radius: 16, edge: { color: 0xdcf5ff, width: 6 } },
    { size: [width, height], active: false },
    [
      icon('large', 'resLaterLoad/textures/eff/snow', { size: [42, 42], at: [0, height / 2 - 4] }),
      icon('small', 'resLaterLoad/textures/eff/snow', { size: [26, 26], at: [5 - width / 2, -12] }),
    ],
  );

/** Covers a place of the shop where nothing is sold yet. */
const closed = (width: number, height: number): NodeSpec =>
  box(
    'closed',
    { fill: color.dim, fillAlpha: 0.22, radius: 16, edge: { color: color.white, width: 3, alpha: 0.45 } },
    { size: [width, height], active: false },
    [
      icon('lock', 'resComm/textures/symbol/lock', { size: [40, 40], at: [0, 26] }),
      text('unLockRound', '', { font: 20, outlined: true, at: [0, -20], box: [width - 14, 60] }),
    ],
  );

/** A place on the board; the unit stands on it. */
export const boardCell = (name: string, x: number): NodeSpec =>
  group(name, { at: [x, 0], size: [146, 190], anchor: [0.5, 0.25] }, [
    icon('plot', 'resComm/textures/scene/plot', { size: [132, 40] }),
    group('flag', { active: false, extra: [breathing] }, [
      icon('light', 'resComm/textures/scene/plotLight', { size: [150, 54] }),
    ]),
    icon('choose', 'resComm/textures/scene/plotLight', { size: [150, 54], active: false }),
    group('plant'),
  ]);

const free = (at: readonly [number, number]): NodeSpec => badge('free', '免费', { at, active: false });

/** The ground of a place, seen once its card is gone. */
const bed = (width: number, height: number): NodeSpec =>
  box('bed', { fill: color.dim, fillAlpha: 0.08, radius: 16 }, { size: [width - 6, height - 6] });

/** A place of the shop for plants. */
export const plantCell = (name: string, x: number): NodeSpec =>
  group(name, { at: [x, 0], size: CARD }, [
    glow,
    frame(...CARD),
    bed(...CARD),
    closed(...CARD),
    group('plant'),
    ice(...CARD),
    free([52, 80]),
    priceTag('price', '', { at: [0, -117] }),
  ]);

export const foodCell = (name: string, x: number): NodeSpec =>
  group(name, { at: [x, 0], size: [112, 148] }, [
    frame(112, 148),
    bed(112, 148),
    closed(112, 148),
    group('food'),
    ice(112, 148),
    free([42, 66]),
    priceTag('price', '', { at: [0, -103] }),
  ]);

export const canCell = (name: string, x: number): NodeSpec =>
  group(name, { at: [x, 0], size: [56, 70], active: false }, [frame(50, 62), group('food')]);
