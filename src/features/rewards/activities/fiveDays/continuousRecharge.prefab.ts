import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, type NodeSpec, use } from '#engine';
import { box, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { plate, tabPlate } from '#src/ui/kit/cards';
import { rows } from '#src/ui/kit/lists';
import { boxes, cardStyle, color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { activityPage } from '../limitWindow';
import { ContinuousRecharge } from './ContinuousRecharge';

const tier = (number: number, caption: string, x: number): NodeSpec =>
  tabPlate(`_btTier#${number}$`, { size: [190, 56], at: [x, 214], extra: [use(Button)] }, [
    text('label', caption, { font: 24, at: [0, 1] }),
  ]);

export default activityPage(use(ContinuousRecharge), [
  tier(1, '基础豪礼', -324),
  tier(2, '进阶豪礼', -118),
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [416, 214], box: [380, 30] }),
  box('field', boxes.field, { size: [556, 250], at: [-142, 42] }, [
    text('_day', '', { font: textSize.big, at: [0, 88] }),
    rows('_rewards', { row: rewardItemNew, gap: 26, at: [0, -20], scale: 1 }),
  ]),
  plate('_prize', [cardStyle(2), cardStyle(3)], { size: [276, 386], at: [282, -26] }, [
    richText('_message', '', { font: 20, align: 'center', width: 240, at: [0, 148] }),
    icon('_plant', '', { size: [130, 130], at: [0, 40] }),
    text('_num', '', { font: textSize.normal, outlined: true, at: [54, -10] }),
    text('_name', '', { font: textSize.normal, box: [244, 34], at: [0, -62] }),
    blueButton('_btChoose$', '选择', { size: [160, 58], font: textSize.normal, at: [0, -134] }),
    richText('_late', '剩余天数已不足，<br/>本期无法领取', {
      font: 20,
      align: 'center',
      width: 240,
      at: [0, -134],
      active: false,
    }),
  ]),
  text('_count', '', { font: textSize.normal, align: 'left', at: [-412, -132] }),
  progress('_progress', { size: [420, 30], at: [-78, -132], text: '' }),
  priceButton('_btPay$', { size: [250, 68], at: [-142, -200] }),
]);
