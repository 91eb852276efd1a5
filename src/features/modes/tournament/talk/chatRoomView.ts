import { Button, type NodeSpec, TouchBlocker, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { buttonStyles, color } from '#src/ui/kit/look';
import { PeakBattleChatRoom } from './PeakBattleChatRoom';
import { sayBar } from './sayBarView';

const ROOM = [520, 600] as const;
const LINES = [430, 92] as const;
const WORDS = 330;

const bubble = (name: string, side: -1 | 1, ground: number): NodeSpec =>
  group(name, { active: false }, [
    headIcon('head', { side: 52, at: [side * 210, 8] }),
    text('name', '', { font: 17, color: 0xd9ccff, align: side < 0 ? 'left' : 'right', at: [side * 172, 26] }),
    box('bubble', { fill: ground, radius: 16 }, { size: [WORDS + 30, 44], anchor: [0.5, 1], at: [side * -8, 12] }, [
      text('text', '', { font: 20, align: 'left', box: WORDS, anchor: [0, 1], at: [-WORDS / 2, -10] }),
    ]),
  ]);

const room: NodeSpec = group('roomPlace', { at: [-640, 20], extra: [atEdge({ left: 0 })] }, [
  box(
    '_room',
    { fill: 0x1c1440, fillAlpha: 0.92, radius: 24, edge: { color: 0xa995ea, width: 3 } },
    { size: ROOM, anchor: [0, 0.5], at: [-ROOM[0], 0], extra: [use(TouchBlocker)] },
    [
      list('_list', {
        // Below the page's back button.
        size: [490, 476],
        gap: 6,
        at: [ROOM[0] / 2, 16],
        row: row({ size: [490, 90], bare: true }, [bubble('_other', -1, 0xfff6dc), bubble('_own', 1, 0xb9ef8c)]),
      }),
      sayBar('_say', '请输入', { width: 490, at: [ROOM[0] / 2, -262] }),
      box('_btRoom$', buttonStyles.blue, { size: [74, 58], at: [ROOM[0] + 24, 0], extra: [use(Button)] }, [
        icon('icon', 'bundle29/textures/peak/chat', { size: [36, 36], at: [8, 1] }),
      ]),
    ],
  ),
]);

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
          text('_name', '', {
            font: 18,
            color: 0xffe88a,
            align: 'left',
            box: [104, 24],
            anchor: [0, 1],
            at: [-188, 12],
          }),
          text('_text', '', { font: 18, color: color.white, align: 'left', box: 264, anchor: [0, 1], at: [-76, 12] }),
        ]),
      }),
    ]),
    symbolButton('_btTicker$', 'resComm/textures/symbol/back', 'blue', { size: [38, 38], round: true, at: [440, 46] }),
  ],
);

/** The chat of the bracket; the page shows it in the evening. */
export const chatRoom: NodeSpec = group(
  '_chat',
  { size: [1280, 720], active: false, extra: [fill, use(PeakBattleChatRoom)] },
  [ticker, group('_block', { size: [1280, 720], active: false, extra: [fill, use(TouchBlocker)] }), room],
);
