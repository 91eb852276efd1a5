import { Button, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { OnePricePack } from './OnePricePack';

export default popup('新手特惠', { size: [720, 520], panel: use(OnePricePack) }, [
  turningRays(340, { at: [-180, 36], opacity: 190 }),
  group('_btLook$', { size: [240, 240], at: [-180, 36], extra: [use(Button)] }, [
    icon('_picture', '', { size: [230, 230] }),
  ]),
  text('_name', '', { font: 34, outlined: true, at: [-180, -114] }),
  text('_words', '', { font: 22, color: color.softInk, box: [310, 32], at: [-180, -160] }),
  box('alone', boxes.row, { size: [310, 176], at: [170, 112] }, [
    text('caption', '马上带走它', { font: 24, at: [0, 46] }),
    priceButton('_btTake$', { size: [220, 68], at: [0, -28] }),
  ]),
  box('both', boxes.row, { size: [310, 200], at: [170, -92] }, [
    icon('_small', '', { size: [60, 60], at: [-40, 62] }),
    text('plus', '+', { font: 30, at: [0, 62] }),
    icon('gift', 'resIconPic/award_item/itemaward22', { size: [56, 56], at: [40, 62] }),
    richText('_more', '', { font: 24, color: color.white, align: 'center', at: [0, 16] }),
    priceButton('_btPay$', { size: [220, 68], at: [0, -46] }),
  ]),
]);
