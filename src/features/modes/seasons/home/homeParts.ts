import { Button, type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint, symbolButton } from '#src/ui/kit/buttons';
import { boxes, cardStyle, color } from '#src/ui/kit/look';

const SYMBOL = 'resComm/textures/symbol/';

const medal = (i: number): NodeSpec =>
  group(`place${i}`, { at: [0, 40 - i * 62], active: false }, [
    icon('medal', `${SYMBOL}medal${i + 1}`, { size: [40, 40], at: [-66, 0] }),
    headIcon('head', { side: 52, at: [-16, 0] }),
    text('score', '', { font: 22, outlined: true, align: 'left', at: [16, 0] }),
  ]);

/** The button to the ladder, with three players, whom `drawTop` fills in; `title` tells whose places these are. */
export const ladder = (title: string): NodeSpec =>
  box(
    '_btRank$',
    { fill: 0x2a1f4e, fillAlpha: 0.66, radius: 24, edge: { color: 0xfff3cf, width: 3, alpha: 0.5 } },
    { size: [192, 246], at: [-525, 126], extra: [use(Button), atEdge({ left: 20 })] },
    [text('title', title, { font: 23, outlined: true, at: [0, 98] }), group('_top', {}, [0, 1, 2].map(medal))],
  );

/** The button to the pass: `drawGift` shows the main reward of the dearest one on it. */
export const pass: NodeSpec = box(
  '_btPass$',
  { ...cardStyle(3), radius: 22 },
  { size: [148, 166], at: [545, 172], extra: [use(Button), atEdge({ right: 22 })] },
  [
    icon('icon', 'resMainUI/textures/button/btnBaodian', { size: [108, 108], at: [0, 12] }),
    text('label', '通行证', { font: 23, outlined: true, at: [0, -72] }),
    redPoint({ at: [66, 75], active: false }),
  ],
);

/** Season and coins, along the upper edge, each with its rules. */
export const seasonBar: readonly NodeSpec[] = [
  box('season', boxes.pill, { size: [318, 46], at: [-385, 319], extra: [atEdge({ left: 96, top: 18 })] }, [
    text('_season', '', { font: 21, color: 0xffe27a, align: 'left', at: [-140, 0] }),
    text('_seasonEnd', '', { font: 19, color: color.white, align: 'right', at: [142, 0] }),
  ]),
  symbolButton('_btRule$', `${SYMBOL}question`, 'blue', {
    size: [46, 44],
    at: [-196, 320],
    extra: [atEdge({ left: 424, top: 18 })],
  }),
  box('coins', boxes.pill, { size: [236, 44], at: [440, 319], extra: [atEdge({ right: 84, top: 18 })] }, [
    icon('icon', 'resComm/textures/currency/PVPGold', { size: [34, 34], at: [-96, 0] }),
    text('_coins', '', { font: 19, color: color.white, at: [16, 0], box: [180, 30] }),
  ]),
  symbolButton('_btCoinRule$', `${SYMBOL}question`, 'blue', {
    size: [46, 44],
    at: [594, 320],
    extra: [atEdge({ right: 24, top: 18 })],
  }),
];
