import { type NodeSpec, use } from '#engine';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton, redButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { EnterForever } from './EnterForever';

const TIP =
  '<b>恭喜获得<color=#E56E16>10</color>胜，是否继续战斗，<color=#E56E16>50胜</color>后可以获得<color=#E56E16>Sorvane</color>和<color=#E56E16>更多奖励</color>';

const multiple = yellowButton('_btOK2$', '多倍奖励', { size: [210, 72], at: [0, -136], font: 28 });
/** The price stands below the caption. */
const multipleButton: NodeSpec = {
  ...multiple,
  children: [
    ...multiple.children!,
    group('price', { at: [0, -56] }, [
      icon('icon', 'resComm/textures/currency/Jewel', { size: [30, 30], at: [-26, 0] }),
      text('_price', '', { font: 21, align: 'left', at: [-4, 0], color: color.softInk }),
    ]),
  ],
};

export default popup('宝藏秘境', { size: [760, 460], panel: use(EnterForever), close: false }, [
  icon('treasure', 'resGameForeverFight/textures/treasure', { size: [120, 120], at: [0, 118] }),
  richText('tip', TIP, { font: 25, width: 640, align: 'center', lineHeight: 36, at: [0, 14] }),
  text('_tries', '', { font: 21, color: color.softInk, at: [0, -62] }),
  redButton('_btNo$', '否', { size: [190, 72], at: [-240, -136] }),
  multipleButton,
  greenButton('_btOK$', '是', { size: [190, 72], at: [240, -136] }),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [50, 48], at: [330, 180] }),
]);
