import { use } from '#engine';
import { box, group, icon, pictureAt, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, symbolButton } from '#src/ui/kit/buttons';
import { tierPicture } from '#src/ui/kit/cards';
import { row, rows, scrollArea } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { activityPage } from '../limitWindow';
import { RechargePreview } from './RechargePreview';

const tiers = [1, 2, 3, 4, 5, 6].map((tier) => pictureAt(tierPicture(tier), 44, 44));

const plant = row({ size: [330, 400], bare: true }, [
  turningRays(380, { at: [0, 20], opacity: 150 }),
  box('ground', { fill: 0x86cb58, radius: 22 }, { size: [230, 44], at: [0, -94] }),
  group('_living', { at: [0, -92], scale: 1.25 }),
  icon('_rank', '', { size: [44, 44], at: [-100, -160], extra: [use(CustomSprite, { spriteFrame: tiers })] }),
  text('_name', '', { font: textSize.big, outlined: true, at: [12, -160] }),
  symbolButton('_btLook$', 'resComm/textures/symbol/search', 'blue', { size: [50, 50], at: [126, -160], round: true }),
]);

export default activityPage(use(RechargePreview), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [420, 224], box: [340, 30] }),
  rows('_plants', { row: plant, gap: 0, at: [-250, -10] }),
  box('info', boxes.field, { size: [480, 330], at: [178, 30] }, [
    scrollArea('words', { size: [450, 306] }, [
      richText('_words', '', { font: textSize.small, width: 440, lineHeight: 30, anchor: [0.5, 0.5] }),
    ]),
  ]),
  greenButton('_btGo$', '去获取', { size: [210, 68], at: [66, -188] }),
  blueButton('_btWatch$', '观看视频', { size: [210, 68], at: [296, -188] }),
]);
