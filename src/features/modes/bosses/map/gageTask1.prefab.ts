import { Button, type NodeSpec, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { currencyBadge, headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { pictureButton, symbolButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { hubTabs } from '#src/ui/kit/hubs';
import { color } from '#src/ui/kit/look';
import { garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { GageTask } from './GageTask';
import { pictures, road } from './road';

const SOIL = 92;

/** Scenery that stands on the hills, whatever the screen's height. */
const far = (name: string, side: number, x: number, bottom: number): NodeSpec =>
  icon(name, `${pictures}/${name}`, {
    size: [side, side],
    at: [x, bottom + side / 2 - 360],
    tint: name === 'castle' ? 0xd8c8ff : 0xffffff,
    extra: [atEdge({ bottom })],
  });
const scenery: readonly NodeSpec[] = [
  far('castle', 132, 196, 404),
  ...[-310, -250, 120, 590].map((x, i) => far('tree', 70, x, 355 + (i % 2) * 14)),
  ...[-590, -430, -150, 60, 330, 560].map((x, i) => far('flower', 28, x, 136 - (i % 3) * 18)),
];

const RANKS = 5;
const ranked = (i: number): NodeSpec =>
  group(`rank${i}`, { at: [0, 67 - i * 41], active: false }, [
    box('plate', { fill: 0xfbeecb, radius: 12 }, { size: [196, 38] }),
    i < 3
      ? icon('medal', `resComm/textures/symbol/medal${i + 1}`, { size: [30, 30], at: [-82, 0] })
      : text('place', `${i + 1}`, { font: 20, at: [-82, 0] }),
    headIcon('head', { side: 30, at: [-50, 0] }),
    text('name', '', { font: 18, align: 'left', at: [-32, 0], box: [129, 28] }),
  ]);

const board = calling(
  box(
    'leftRank',
    { fill: [0xb98150, 0x8a5a30], radius: 22, edge: { color: 0x6b3f12, width: 5 } },
    { size: [220, 258], at: [-514, 144], extra: [use(Button, { pressedScale: 1 }), atEdge({ left: 16, top: 84 })] },
    [
      text('title', '猎星 排行榜', { font: 21, outlined: true, at: [0, 106] }),
      group(
        '_ranks',
        {},
        Array.from({ length: RANKS }, (_, i) => ranked(i)),
      ),
    ],
  ),
  GageTask,
  '_onBtRank',
);

const rented = box(
  '_rented',
  { fill: [0xfff6dc, 0xffe9b0], radius: 18, edge: { color: 0xa667e0, width: 5 } },
  { size: [128, 160], at: [560, 182], active: false, extra: [atEdge({ right: 16, top: 98 })] },
  [
    box('title', { fill: 0xa667e0, radius: 10 }, { size: [112, 32], at: [0, 58] }, [
      text('label', '租赁中', { font: 19, color: color.white }),
    ]),
    icon('icon', '', { size: [82, 82], at: [0, -2] }),
    text('time', '', { font: 20, outlined: true, at: [0, -60] }),
  ],
);

const way = (name: string, picture: string, caption: string, handler: string, right: number): NodeSpec =>
  calling(
    pictureButton(name, `${pictures}/${picture}`, caption, {
      size: [72, 72],
      at: [604 - right, -286],
      extra: [atEdge({ right, bottom: 38 })],
    }),
    GageTask,
    handler,
  );

export default page('', { panel: use(GageTask), ground: [...garden({ soil: SOIL }), ...scenery] }, [
  group('content', { size: [1280, 720], extra: [fill] }, [
    road('_road', { at: [0, -38], extra: [atEdge({ left: 0, right: 0 })] }),
    board,
    rented,
    hubTabs({
      size: [430, 54],
      tab: [134, 54],
      gap: 12,
      at: [0, 312],
      across: true,
      extra: [atEdge({ top: 21 })],
    }),
    currencyBadge('gold', CurrencyBadge.Gold, { at: [300, 320], extra: [atEdge({ right: 260, top: 18 })] }),
    currencyBadge('stamina', CurrencyBadge.TL, { at: [480, 320], extra: [atEdge({ right: 86, top: 18 })] }),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
      size: [52, 50],
      at: [598, 320],
      extra: [atEdge({ right: 16, top: 14 })],
    }),
    way('btnMarket', 'market', '租赁市场', '_onBtMarket', 222),
    way('btnBook', 'book', '通行证', '_onBtBook', 120),
    way('btnRank', 'ranks', '排行榜', '_onBtRank', 18),
  ]),
]);
