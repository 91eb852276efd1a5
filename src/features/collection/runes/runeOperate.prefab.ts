import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { list, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { RuneOperate } from './RuneOperate';
import { runeCell } from './runeCell';

const RIGHT = 212;
const INNER = 396;

const price = (name: string, caption: string, picture: string, x: number): NodeSpec =>
  group(name, { at: [x, 0] }, [
    icon('icon', picture, { size: [34, 34], at: [0, 26] }),
    text('caption', caption, { font: 17, color: color.softInk, at: [0, 0] }),
    text('label', '', { font: 19, box: [120, 26], at: [0, -24] }),
  ]);

const raise = group('_raise', { at: [RIGHT, 0] }, [
  runeCell('_shown', 104, { at: [-138, 166] }),
  text('_name', '', { font: 25, align: 'left', box: [250, 34], at: [-70, 196] }),
  text('_levels', '', { font: 22, color: color.softInk, align: 'left', at: [-70, 162] }),
  text('_strength', '', { font: textSize.tiny, color: color.green, align: 'left', box: [262, 26], at: [-70, 132] }),
  box('told', boxes.field, { size: [INNER, 118], at: [0, 38] }, [
    richText('_words', '', {
      font: textSize.small,
      width: INNER - 28,
      lineHeight: 27,
      anchor: [0, 1],
      at: [14 - INNER / 2, 48],
    }),
  ]),
  group('_prices', { at: [0, -88] }, [
    price('copies', '相同符文', 'resMainUI/textures/button/btnCardView', -132),
    price('exp', '符文经验', 'resIconPic/award_item/itemaward31', 0),
    price('gold', '金币', 'resComm/textures/currency/JB', 132),
  ]),
  greenButton('_btRaise$', '升级', { size: [240, 72], at: [0, -196] }),
]);

const ashes = group('_break', { at: [RIGHT, 0], active: false }, [
  text('_count', '', { font: 25, at: [0, 170] }),
  box('got', boxes.field, { size: [INNER, 210], at: [0, 24] }, [
    text('caption', '分解可获得', { font: textSize.small, color: color.softInk, at: [0, 78] }),
    rows('_rewards', { row: rewardItemNew, gap: 8, at: [0, -18], scale: 0.72 }),
  ]),
  greenButton('_btBreak$', '分解', { size: [240, 72], at: [0, -196] }),
]);

export default popup('符文升级', { size: [900, 580], panel: use(RuneOperate) }, [
  box('bag', boxes.field, { size: [416, 500], at: [-220, -14] }),
  list('_runes', { row: runeCell('_btRune$', 90), size: [396, 480], columns: 4, gap: 8, at: [-220, -14] }),
  text('_note', '', { font: 22, color: color.faintInk, at: [-220, 0] }),
  raise,
  ashes,
]);
