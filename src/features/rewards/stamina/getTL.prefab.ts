import { type NodeSpec, use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';
import { cellStyle } from '#src/ui/kit/cards';
import { color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { GetTL } from './GetTL';

const TL = 'resComm/textures/currency/TL';

const offer = (name: string, rarity: number, x: number, button: NodeSpec): NodeSpec =>
  box(name, cellStyle(rarity), { size: [270, 268], at: [x, -46] }, [
    icon('icon', TL, { size: [88, 88], at: [-44, 68] }),
    text('tlNum', '', { font: 34, align: 'left', at: [4, 68] }),
    text('time', '', { font: textSize.small, color: color.softInk, at: [0, -8] }),
    { ...button, at: [0, -78] },
  ]);

export default popup('补充体力', { size: [660, 450], panel: use(GetTL) }, [
  icon('icon', TL, { size: [44, 44], at: [-190, 142] }),
  progress('_stamina', { size: [320, 30], at: [0, 142], tone: 'green', text: '' }),
  text('_next', '', { font: textSize.tiny, color: color.softInk, at: [0, 112] }),
  offer(
    '_videoTip',
    3,
    -148,
    yellowButton('_btVideoGet$', '观看视频', { size: [230, 68], font: 26, icon: 'resComm/textures/symbol/video' }),
  ),
  offer('_diamandNode', 1, 148, greenButton('_btDiamonGet$', '', { size: [230, 68], font: 26 })),
]);
