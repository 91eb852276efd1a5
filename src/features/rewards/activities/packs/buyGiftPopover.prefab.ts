import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Label, ref, use } from '#engine';
import { box, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { rows } from '#src/ui/kit/lists';
import { boxes, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { BuyGiftPopover } from './BuyGiftPopover';

export default popup('礼包', { size: [720, 470], panel: use(BuyGiftPopover, { title: ref('title', Label) }) }, [
  box('field', boxes.field, { size: [652, 264], at: [0, 42] }),
  rows('_rewards', { row: rewardItemNew, gap: 14, at: [0, 42] }),
  box('_choice', boxes.row, { size: [214, 240], at: [-207, 42] }, [
    text('_kind', '', { font: textSize.small, box: [190, 28], at: [0, 98] }),
    { ...rewardItemNew, at: [0, 18] },
    blueButton('_btChoose$', '选择', { size: [150, 50], font: textSize.small, at: [0, -82] }),
  ]),
  priceButton('_btPay$', { size: [240, 72], at: [0, -160] }),
]);
