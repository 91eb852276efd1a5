import { use, WayOut } from '#engine';
import { box, group, text } from '#src/ui/kit/basic';
import { blueButton, symbolButton } from '#src/ui/kit/buttons';
import { boxes, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { PlantAscendBuy } from './PlantAscendBuy';

export default popup('成长之路', { size: [620, 480], panel: use(PlantAscendBuy), close: false }, [
  box('field', boxes.field, { size: [540, 270], at: [0, 50] }, [
    group('_living', { at: [0, -80], scale: 0.84 }),
    text('label', '解锁芭乐老祖', { font: textSize.big, at: [0, -106] }),
    symbolButton('_btLook$', 'resComm/textures/symbol/search', 'blue', { size: [54, 54], round: true, at: [224, 90] }),
  ]),
  blueButton('_btGo$', '过去看看', { size: [220, 68], at: [-130, -160], extra: [use(WayOut)] }),
  priceButton('_btBuy$', { size: [220, 68], at: [130, -160] }),
]);
