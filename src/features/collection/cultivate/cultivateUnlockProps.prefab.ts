import { use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { cellStyle } from '#src/ui/kit/cards';
import { boxes, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CultivateUnlockProps } from './CultivateUnlockProps';
import { tierMark } from './collectionCards';

export default popup('解锁道具', { size: [600, 440], panel: use(CultivateUnlockProps) }, [
  box('cell', cellStyle(0), { size: [150, 150], at: [-188, 72] }, [
    icon('_icon', '', { size: [110, 110] }),
    tierMark('_tier', 38, { at: [-54, 54] }),
  ]),
  text('_name', '', { font: textSize.big, align: 'left', at: [-92, 128] }),
  box('field', boxes.field, { size: [356, 132], at: [86, 34] }, [
    richText('_info', '', { font: textSize.small, width: 324, anchor: [0, 1], at: [-162, 56] }),
  ]),
  group('_price', { at: [0, -74] }, [
    icon('icon', '', { size: [40, 40], at: [-40, 0] }),
    text('label', '', { font: 28, align: 'left', at: [-10, 0] }),
  ]),
  greenButton('_btUnlockProps$', '解锁', { size: [220, 74], at: [0, -146] }),
  blueButton('_btGotoUnlock$', '', { size: [300, 74], at: [0, -120] }),
]);
