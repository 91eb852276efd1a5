import { type BoxStyle, Button, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { box, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { EmojiPrefab } from './EmojiPrefab';

const chosen: BoxStyle = { ...boxes.row, edge: { color: color.green, width: 5 } };

const emoji = plate('_btItem$', [boxes.row, chosen], { size: [128, 138], extra: [use(BaseClass), use(Button)] }, [
  icon('_icon', '', { size: [80, 80], at: [0, 16] }),
  text('_name', '', { font: 19, box: [118, 28], at: [0, -48] }),
  box('_mask', { fill: color.dim, fillAlpha: 0.2, radius: boxes.row.radius }, { size: [128, 138] }),
  icon('_lock', 'resComm/textures/symbol/lock', { size: [36, 36], at: [40, 42] }),
]);

export default popup('表情', { size: [960, 560], panel: use(EmojiPrefab) }, [
  list('_list', { row: emoji, size: [570, 460], columns: 4, gap: 12, at: [-160, -18] }),
  box('card', boxes.row, { size: [290, 460], at: [300, -18] }, [
    icon('_face', '', { size: [190, 190], at: [0, 84] }),
    text('_emojiName', '', { font: 30, at: [0, -46] }),
    text('_words', '', { font: 21, color: color.softInk, box: 250, at: [0, -104] }),
    text('_sourceLabel', '', { font: 20, color: color.softInk, box: [260, 30], at: [0, -184] }),
  ]),
]);
