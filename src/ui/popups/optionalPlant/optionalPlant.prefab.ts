import { text } from '#src/ui/kit/basic';
import { color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { choiceWindow } from '../CommonChosePlantPopup/choiceWindow';
import { OptionalPlant } from './OptionalPlant';

const hint = '免费奖励只有在活动期间升星才能获得，所选精灵星级越低福利越多！';

export default choiceWindow('赛季精灵', OptionalPlant, [
  text('_hint', hint, { font: textSize.tiny, color: color.softInk, box: [700, 24], at: [0, 228], active: false }),
  priceButton('_btGet$', { size: [226, 72], at: [0, -225], offer: 'claim', active: false }),
]);
