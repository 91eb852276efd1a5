import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { RealNameAuthDesc } from './RealNameAuthDesc';

const notice = `1. 根据国家规定，所有用户都必须使用真实有效的身份信息完成实名认证，才能进入游戏。

2. 未成年人只能在周五、周六、周日和法定节假日的20时至21时进行游戏。`;

export default popup('实名认证', { size: [720, 460], panel: use(RealNameAuthDesc) }, [
  text('notice', notice, { align: 'left', box: [600, 190], at: [-300, 70], lineHeight: 38 }),
  text('note', '备注(周五、周六、周日和法定节假日的20时至21时)时长1小时。', {
    font: textSize.small,
    color: color.softInk,
    box: [620, 30],
    at: [0, -62],
  }),
  greenButton('_btAuth$', '前往认证', { size: [260, 76], at: [0, -144] }),
]);
