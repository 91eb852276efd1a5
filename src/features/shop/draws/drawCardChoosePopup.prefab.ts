import { text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { color, textSize } from '#src/ui/kit/look';
import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { DrawCardChoosePopup } from './DrawCardChoosePopup';

const choose = greenButton('_btConfirm$', '选 择', { size: [226, 68], at: [0, -222] });

export default choiceWindow(
  '概率提升',
  DrawCardChoosePopup,
  [
    text('_rule', '', { font: 22, at: [0, 222] }),
    text('own', '且只能选择已有精灵进行提升', { font: textSize.small, color: color.softInk, at: [0, 195] }),
    text('note', '注：每日只能选择一次', { font: textSize.tiny, color: color.softInk, at: [250, -222] }),
  ],
  choose,
  [336, 5],
);
