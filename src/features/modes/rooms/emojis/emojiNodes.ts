import { Button, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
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

const emoji = group('row', { size: [70, 70], extra: [use(BaseClass)] }, [
  group('_btEmoji$', { size: [70, 70], extra: [use(Button)] }, [icon('_icon', '', { size: [60, 60] })]),
]);

/** The button at the lower left, and the bar above it. */
export const emojiBar: NodeSpec = group(
  'emojiBar',
  { size: [72, 72], at: [-570, -300], extra: [use(EmojiBar), atEdge({ left: 30, bottom: 48 })] },
  [
    box('_btToggle$', boxes.row, { size: [72, 72], extra: [use(Button)] }, [
      icon('icon', 'resIconPic/emoji_icon/daxiao', { size: [52, 52], at: [0, 4] }),
      text('label', '表情', { font: 18, outlined: true, at: [0, -36] }),
    ]),
    box('_bar', { ...boxes.window, inner: undefined, radius: 24 }, { size: [640, 168], at: [366, 20], active: false }, [
      rows('_emojis', { row: emoji, columns: 8, gap: [6, 6], at: [0, 74] }),
    ]),
  ],
);
