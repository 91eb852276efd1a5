import { Button, type NodeSpec, TouchBlocker, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { buttonStyles, color } from '#src/ui/kit/look';
import { PeakBattleChatRoom } from './PeakBattleChatRoom';
import { sayBar } from './sayBarView';

/** It ends above the ticker, which goes on below it. */
const ROOM = [580, 586] as const;
const ROW = 550;
const LINES = [430, 92] as const;
const bubble = (name: string, side: -1 | 1, ground: number): NodeSpec =>
  group(name, { active: false }, [
    headIcon('head', { side: 52, at: [side * 246, 8] }),
    text('name', '', { font: 17, color: 0xd9ccff, align: side < 0 ? 'left' : 'right', at: [side * 208, 26] }),
    box(
      'bubble',
      { fill: ground, radius: 16 },
      { size: [44, 44], anchor: [side < 0 ? 0 : 1, 1], at: [side * 212, 12] },
      [text('text', '', { font: 20, align: 'left', anchor: [side < 0 ? 0 : 1, 1], at: [side * -20, -10] })],
    ),
  ]);

const room: NodeSpec = group('roomPlace', { at: [-640, 46], extra: [atEdge({ left: 0 })] }, [
  box(
    '_room',
    { fill: 0x1c1440, fillAlpha: 0.92, radius: 24, edge: { color: 0xa995ea, width: 3 } },
    { size: ROOM, anchor: [0, 0.5], at: [-ROOM[0], 0], extra: [use(TouchBlocker)] },
    [
      list('_list', {
        // Below the page's back button.
        size: [ROW, 444],
        gap: 6,
        at: [ROOM[0] / 2, 4],
        row: row({ size: [ROW, 90], bare: true }, [bubble('_other', -1, 0xfff6dc), bubble('_own', 1, 0xb9ef8c)]),
      }),
      sayBar('_say', '请输入', { width: ROW, at: [ROOM[0] / 2, -256] }),
      box('_btRoom$', buttonStyles.blue, { size: [74, 58], at: [ROOM[0] + 24, -26], extra: [use(Button)] }, [
        icon('icon', 'bundle29/textures/peak/chat', { size: [36, 36], at: [8, 1] }),
      ]),
    ],
  ),
]);

const tickerButton = (what: 'close' | 'open', at: readonly [number, number]): NodeSpec => {
  const isOpener = what === 'open';
  const button = symbolButton(`_btTicker#${what}$`, 'resComm/textures/symbol/back', 'blue', {
    size: [38, 38],
    round: true,
    at,
    active: !isOpener,
  });
  // The arrow points to where the ticker goes.
  return { ...button, children: button.children!.map((icon) => ({ ...icon, scale: isOpener ? [-1, 1] : 1 })) };
};

const ticker: NodeSpec = group(
  'linesPlace',
  { at: [-640, -304], extra: [atEdge({ left: 0, bottom: 10 })], anchor: [0, 0] },
  [
    box('_lines', { fill: 0x1c1440, fillAlpha: 0.72, radius: 18 }, { size: LINES, anchor: [0, 0], at: [0, 0] }, [
      list('_ticker', {
        size: [376, 76],
        gap: 2,
        at: [204, 46],
        row: row({ size: [376, 26], bare: true }, [
          text('_name', '', { font: 18, color: 0xffe88a, align: 'left', anchor: [0, 1], at: [-188, 12] }),
          text('_text', '', { font: 18, color: color.white, align: 'left', box: 264, anchor: [0, 1], at: [-76, 12] }),
        ]),
      }),
      tickerButton('close', [440, 46]),
    ]),
    tickerButton('open', [34, 46]),
  ],
);

/** The chat of the bracket; the page shows it in the evening. */
export const chatRoom: NodeSpec = group(
  '_chat',
  { size: [1280, 720], active: false, extra: [fill, use(PeakBattleChatRoom)] },
  [group('_block', { size: [1280, 720], active: false, extra: [fill, use(TouchBlocker)] }), ticker, room],
);
