import { icon, text } from '#src/ui/kit/basic';
import { greenButton, tabs, yellowButton } from '#src/ui/kit/buttons';
import { textSize } from '#src/ui/kit/look';
import { choiceWindow } from '#src/ui/popups/CommonChosePlantPopup/choiceWindow';
import { OptionalCompensation } from './OptionalCompensation';
import { OptionalCompensationSelType as Kind } from './OptionalCompensationMgr';

const kinds = {
  [Kind.haveNormal]: '已有普通',
  [Kind.allNormal]: '全部普通',
  [Kind.haveRare]: '已有稀有',
  [Kind.allRare]: '全部稀有',
  [Kind.haveSuper]: '已有超稀',
  [Kind.allSuper]: '全部超稀',
};

const ten = yellowButton('_btPick#10$', '选十个', { size: [180, 66], at: [270, -225] });

export default choiceWindow(
  '自选精灵',
  OptionalCompensation,
  [
    tabs('_kinds', kinds, { size: [114, 46], font: textSize.small, at: [0, 198] }),
    icon('_item', '', { size: [46, 46], at: [-334, -225] }),
    text('_count', '', { align: 'left', at: [-304, -225] }),
    ten,
  ],
  greenButton('_btPick#1$', '选一个', { size: [180, 66], at: [70, -225] }),
  [326, -12],
);
