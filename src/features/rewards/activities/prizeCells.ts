import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { glow } from '#src/ui/kit/lights';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { PrizeBoard } from './PrizeBoard';

const SIDE = 112;

const cell = (name: string, at: readonly [number, number], scale = 0.88): NodeSpec =>
  box(name, boxes.row, { size: [SIDE, SIDE], at, scale }, [
    // Larger than the reward, which would hide it.
    glow('shine', color.gold, { size: [180, 180], active: false }),
    rewardItemNew,
    group('living', { at: [0, -34], scale: 0.36 }),
    badge('limited', '限定', { at: [-34, 44], active: false }),
    box('gone', { fill: color.dim, fillAlpha: 0.6, radius: 16 }, { size: [SIDE, SIDE], active: false }, [
      icon('check', 'resComm/textures/symbol/check', { size: [52, 52] }),
    ]),
    box('light', { radius: 18, edge: { color: color.red, width: 7 } }, { size: [118, 118], active: false }),
    box('flash', { fill: color.white, fillAlpha: 0.9, radius: 16 }, { size: [SIDE, SIDE], active: false }),
    text('name', '', { font: textSize.small, outlined: true, at: [0, -14 - SIDE / 2], box: [130, 26] }),
  ]);

export interface PrizeCellsOptions extends Place {
  /** Distance from the middle of one prize to that of the next. */
  gap: readonly [x: number, y: number];
}

/** A board with three rows of three prizes, numbered row by row. */
export const prizeGrid = ({ gap: [x, y], ...place }: PrizeCellsOptions): NodeSpec =>
  group('_board', { ...place, extra: [use(PrizeBoard)] }, [
    ...Array.from({ length: 9 }, (_, i) => cell(`prize${i}`, [((i % 3) - 1) * x, (1 - Math.floor(i / 3)) * y])),
  ]);

/** Places of the prizes around the last one, which is larger: clockwise from the upper left corner. */
const around = [
  [-1, 1],
  [0, 1],
  [1, 1],
  [1, 0],
  [1, -1],
  [0, -1],
  [-1, -1],
  [-1, 0],
] as const;

export const prizeRing = ({ gap: [x, y], ...place }: PrizeCellsOptions): NodeSpec =>
  group('_board', { ...place, extra: [use(PrizeBoard)] }, [
    ...around.map(([column, line], i) => cell(`prize${i}`, [column * x, line * y])),
    cell('prize8', [0, 2], 1),
  ]);
