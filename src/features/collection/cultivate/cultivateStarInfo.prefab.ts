import { type BoxStyle, type NodeSpec, use } from '#engine';
import { icon, richText, text } from '#src/ui/kit/basic';
import { tabs } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CultivateStarInfo } from './CultivateStarInfo';

/** Plates in a row: one for usual stars, one for those with which the talent begins or grows. */
const plates: readonly BoxStyle[] = [
  { fill: 0xfff3d2, radius: 16 },
  { fill: 0xffdcb8, radius: 16, edge: { color: 0xf0a050, width: 2 } },
];
const number = (name: string, x: number): NodeSpec =>
  richText(name, '', { font: textSize.small, color: color.ink, anchor: [0, 0.5], at: [x, 0] });

const star = row({ size: [860, 76] }, [
  plate('_starPlate', plates, { size: [98, 52], at: [-368, 0] }),
  icon('icon', 'resComm/textures/symbol/starFull', { size: [34, 34], at: [-394, 0] }),
  text('_star', '', { font: textSize.small, align: 'left', at: [-374, 0] }),
  icon('attackIcon', 'resComm/textures/symbol/attack', { size: [26, 26], at: [-300, 0] }),
  number('_attack', -284),
  icon('healthIcon', 'resComm/textures/symbol/heartFull', { size: [26, 26], at: [-212, 0] }),
  number('_health', -196),
  plate('_kindPlate', plates, { size: [160, 40], at: [-60, 0] }),
  text('_kind', '', { font: textSize.tiny, align: 'center', box: [158, 40], at: [-60, 0] }),
  richText('_text', '', { font: 18, width: 396, anchor: [0, 0.5], at: [26, 0] }),
]);

export default popup('星级详情', { size: [930, 620], panel: use(CultivateStarInfo) }, [
  tabs(
    '_kinds',
    { normal$: '普通技能', super$: '超级技能' },
    { size: [150, 44], font: textSize.small, at: [-270, 236] },
  ),
  icon('attackIcon', 'resComm/textures/symbol/attack', { size: [32, 32], at: [224, 236] }),
  text('_firstAttack', '', { font: 26, align: 'left', at: [246, 236] }),
  icon('healthIcon', 'resComm/textures/symbol/heartFull', { size: [32, 32], at: [316, 236] }),
  text('_firstHealth', '', { font: 26, align: 'left', at: [338, 236] }),
  richText('_skill', '', { font: textSize.small, width: 840, color: color.ink, anchor: [0, 1], at: [-420, 204] }),
  list('_list', { row: star, size: [870, 434], at: [0, -76] }),
]);
