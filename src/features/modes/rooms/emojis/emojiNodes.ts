import { Button, Layout, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { CustomList } from '#src/ui/widgets/CustomList';
import { EmojiBar } from './EmojiBar';
import { EmojiBubble } from './EmojiBubble';

const BUBBLE = 112;

export const emojiBubble = (name: string, place: Place): NodeSpec =>
  box(
    name,
    { fill: color.white, radius: BUBBLE / 2, edge: { color: 0xf0b429, width: 4 }, shadow: boxes.window.shadow },
    { size: [BUBBLE, BUBBLE], active: false, ...place, extra: [use(EmojiBubble), ...(place.extra ?? [])] },
    [icon('face', '', { size: [84, 84] })],
  );

const emoji = group('row', { size: [66, 70], extra: [use(BaseClass)] }, [
  group('_btEmoji$', { size: [66, 70], extra: [use(Button)] }, [icon('_icon', '', { size: [60, 60] })]),
]);

/** One line, in the soil: higher, it would hide how strong the units are. All emojis of the game fit into it. */
const bar = box(
  '_bar',
  { ...boxes.window, inner: undefined, radius: 24 },
  {
    size: [0, 80],
    at: [46, -8],
    anchor: [0, 0.5],
    active: false,
    extra: [use(CustomList), use(Layout, { spacingX: 4, fit: true, padding: { left: 12, right: 12 } })],
  },
  [emoji],
);

/** The button at the lower left, and the bar beside it. */
export const emojiBar: NodeSpec = group(
  'emojiBar',
  { size: [72, 72], at: [-570, -300], extra: [use(EmojiBar), atEdge({ left: 30, bottom: 48 })] },
  [
    box('_btToggle$', boxes.row, { size: [72, 72], extra: [use(Button)] }, [
      icon('icon', 'resIconPic/emoji_icon/daxiao', { size: [52, 52], at: [0, 4] }),
      text('label', '表情', { font: 18, outlined: true, at: [0, -36] }),
    ]),
    bar,
  ],
);
