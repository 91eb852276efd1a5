import { Button, use } from '#engine';
import { box, group, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { boxes, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { PlantAscendBuy } from './PlantAscendBuy';

export default popup('成长之路', { size: [620, 480], panel: use(PlantAscendBuy) }, [
  box('_btLook$', boxes.field, { size: [540, 270], at: [0, 50], extra: [use(Button)] }, [
    group('_living', { at: [0, -80], scale: 0.84 }),
    text('label', '解锁芭乐老祖', { font: textSize.big, at: [0, -106] }),
  ]),
  blueButton('_btGo$', '过去看看', { size: [220, 68], at: [-130, -160] }),
  priceButton('_btBuy$', { size: [220, 68], at: [130, -160] }),
]);
