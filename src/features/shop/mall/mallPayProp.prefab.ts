import { use } from '#engine';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { cardStyle } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { wayList } from '#src/ui/popups/ways/wayList';
import { MallPayProp, UPPER_PART } from './MallPayProp';

export default popup('购买道具', { size: [620, UPPER_PART], panel: use(MallPayProp) }, [
  group('goods', { size: [620, UPPER_PART], extra: [atEdge({ top: 0 })] }, [
    box('_frame', cardStyle(0), { size: [150, 150], at: [-198, 42] }, [
      icon('_picture', '', { size: [108, 108], at: [0, 4] }),
    ]),
    text('_num', '', { font: 26, outlined: true, align: 'right', at: [-132, -12] }),
    text('_name', '', { font: 30, align: 'left', box: [340, 40], at: [-96, 96] }),
    richText('_detail', '', { font: 22, width: 350, anchor: [0, 1], at: [-96, 66] }),
    priceButton('_btBuy$', { size: [226, 70], at: [0, -116] }),
  ]),
  wayList(MallPayProp, 540),
]);
