import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { FeadBackChoose } from './FeadBackChoose';
import { FeadBackSmallType } from './tickets';

const question = (type: FeadBackSmallType, caption: string, picture: string, x: number, y: number): NodeSpec =>
  box(`_btQuestion#${type}$`, boxes.row, { size: [360, 170], at: [x, y], extra: [use(Button)] }, [
    icon('icon', picture, { size: [76, 76], at: [0, 28] }),
    text('label', caption, { font: textSize.big, box: [320, 40], at: [0, -46] }),
  ]);

const { FunctionError, GameDropFrame, Other, PaymentIssues } = FeadBackSmallType;

export default group('FeadBackChoose', { size: [800, 540], extra: [use(FeadBackChoose)] }, [
  text('hint', '请选择您遇到的问题', { color: color.softInk, at: [0, 204] }),
  question(FunctionError, '功能异常', 'resComm/textures/symbol/question', -192, 84),
  question(PaymentIssues, '支付问题', 'resComm/textures/currency/Jewel', 192, 84),
  question(GameDropFrame, '游戏卡顿', 'resComm/textures/symbol/clock', -192, -104),
  question(Other, '其他', 'resComm/textures/symbol/info', 192, -104),
  text('_leastTime', '', { font: textSize.small, color: color.softInk, at: [0, -232] }),
]);
