import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, richText, text } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { QuickWipe } from './QuickWipe';

const fact = (name: string, caption: string, x: number): NodeSpec[] => [
  text(`${name}Caption`, caption, { font: 22, at: [x, 168] }),
  text(name, '', { font: 36, color: 0x724fbd, at: [x, 130] }),
];

export default popup('快速扫荡', { size: [700, 560], panel: use(QuickWipe) }, [
  ...fact('_last', '上周最高层数', -160),
  ...fact('_goal', '扫荡可达层数', 160),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [48, 44], at: [-306, 222] }),
  box('field', boxes.field, { size: [630, 190], at: [0, 0] }),
  scrollGrid('_found', { row: rewardItemNew, size: [610, 176], columns: 4, gap: 14 }),
  richText('_question', '', { font: 24, align: 'center', at: [0, -130] }),
  greenButton('_btOk$', '', { size: [240, 74], at: [0, -206] }),
]);
