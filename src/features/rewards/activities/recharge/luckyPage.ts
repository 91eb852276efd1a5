import type { ComponentSpec, NodeSpec } from '#engine';
import type { CurrencyBadge } from '#src/enums/Ecurrency';
import { currencyBadge } from '#src/ui/kit/badges';
import { box, group, text } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { titlePlate } from '#src/ui/kit/windows';
import { activityPage } from '../limitWindow';
import { prizeRing } from '../prizeCells';

const BOARD = [566, 452] as const;
const [WIDTH, HEIGHT] = BOARD;
const BULB = 12;
const ACROSS = 14;
const DOWN = 11;

/** Places of the bulbs along the rim, in pairs on opposite sides. */
const bulbPlaces = [
  ...Array.from({ length: ACROSS }, (_, i) => ((i + 0.5) / ACROSS - 0.5) * (WIDTH - 20)).flatMap((x) => [
    [x, HEIGHT / 2 - 11],
    [x, 11 - HEIGHT / 2],
  ]),
  ...Array.from({ length: DOWN }, (_, i) => ((i + 0.5) / DOWN - 0.5) * (HEIGHT - 40)).flatMap((y) => [
    [WIDTH / 2 - 11, y],
    [11 - WIDTH / 2, y],
  ]),
] as [number, number][];

/** One half of the bulbs, which is bright while the other half is dim. */
const bulbs = (name: string, half: 0 | 1): NodeSpec => {
  const [now, then] = half ? [255, 80] : [80, 255];
  return group(
    name,
    { extra: [endless(1, move('', 'opacity', [0, now], [0.5, then], [1, now]))] },
    bulbPlaces
      .filter((_, i) => Math.floor(i / 2) % 2 === half)
      .map((at) => box('bulb', { fill: 0xfff6c9, radius: BULB / 2 }, { size: [BULB, BULB], at })),
  );
};

const board = [
  box(
    'rim',
    {
      fill: [0xf0b04a, 0xb8762a],
      radius: 26,
      edge: { color: 0xfff2c9, width: 4 },
      lip: { color: 0x6b3f12, height: 6 },
    },
    { size: BOARD },
    [box('night', { fill: [0x4a2a80, 0x2c1a52], radius: 14 }, { size: [WIDTH - 44, HEIGHT - 44] })],
  ),
  turningRays(300, { opacity: 70 }, 40),
  bulbs('oddBulbs', 1),
  bulbs('evenBulbs', 0),
  prizeRing({ gap: [170, 136], at: [0, 10] }),
];

/** A board on which the other prizes lie around the best one, and beside it what a draw costs. */
export const luckyPage = (page: ComponentSpec, draw: ComponentSpec, purse: CurrencyBadge): NodeSpec =>
  activityPage(page, [
    group('_draw', { extra: [draw] }, [
      group('stall', { at: [-142, -22] }, board),
      titlePlate('九次抽取必定获得所有奖励!', { at: [-142, 208], scale: 0.78 }),
      currencyBadge('purse', purse, { at: [290, 150], size: [200, 48] }),
      ...(
        [
          ['one', '抽1次', '_btOne$', 66],
          ['all', '全部奖励', '_btAll$', -66],
        ] as const
      ).flatMap(([name, caption, button, y]) => [
        text(name, caption, { font: textSize.normal, at: [290, y] }),
        priceButton(button, { size: [230, 68], at: [290, y - 52] }),
      ]),
    ]),
    text('_time', '', { font: textSize.small, color: color.softInk, at: [290, -196], box: [260, 30] }),
  ]);
