import { use } from '#engine';
import { icon, richText, text } from '#src/ui/kit/basic';
import { tabs } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CultivateStarInfo } from './CultivateStarInfo';

const star = row({ size: [860, 76] }, [
  icon('icon', 'resComm/textures/symbol/starFull', { size: [34, 34], at: [-400, 0] }),
  text('_star', '', { font: textSize.small, align: 'left', at: [-378, 0] }),
  icon('attackIcon', 'resComm/textures/symbol/attack', { size: [26, 26], at: [-300, 0] }),
  text('_attack', '', { font: textSize.small, align: 'left', box: [58, 30], at: [-282, 0] }),
  icon('healthIcon', 'resComm/textures/symbol/heartFull', { size: [26, 26], at: [-212, 0] }),
  text('_health', '', { font: textSize.small, align: 'left', box: [58, 30], at: [-194, 0] }),
  text('_kind', '', { font: textSize.tiny, align: 'center', box: [156, 40], at: [-78, 0] }),
  richText('_text', '', { font: 18, width: 410, anchor: [0, 0.5], at: [10, 0] }),
]);

export default popup('星级详情', { size: [930, 620], panel: use(CultivateStarInfo) }, [
  tabs('_kinds', { normal: '普通技能', super: '超级技能' }, { size: [150, 44], font: textSize.small, at: [-270, 236] }),
  richText('_skill', '', { font: textSize.small, width: 840, color: color.ink, anchor: [0, 1], at: [-420, 204] }),
  list('_list', { row: star, size: [870, 434], at: [0, -76] }),
]);
