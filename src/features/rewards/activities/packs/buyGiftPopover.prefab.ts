import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, Label, ref, use } from '#engine';
import { box, text, withMore } from '#src/ui/kit/basic';
import { cornerCount } from '#src/ui/kit/cards';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, buttonStyles, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { BuyGiftPopover } from './BuyGiftPopover';

export default popup('礼包', { size: [720, 470], panel: use(BuyGiftPopover, { title: ref('title', Label) }) }, [
  box('field', boxes.field, { size: [652, 264], at: [0, 42] }),
  rows('_rewards', { row: rewardItemNew, gap: 14, at: [0, 42] }),
  box('_btChoose$', boxes.row, { size: [214, 240], at: [-207, 42], extra: [use(Button, { face: ref('_deed') })] }, [
    text('_kind', '', { font: textSize.small, box: [190, 28], at: [0, 98] }),
    withMore({ ...rewardItemNew, at: [0, 18] }, cornerCount('_copies', '', rewardItemNew.size!)),
    box('_deed', buttonStyles.blue, { size: [150, 50], at: [0, -82] }, [
      text('label', '', { font: textSize.small, edge: buttonShade.blue, at: [0, 1] }),
    ]),
  ]),
  priceButton('_btPay$', { size: [240, 72], at: [0, -160] }),
]);
