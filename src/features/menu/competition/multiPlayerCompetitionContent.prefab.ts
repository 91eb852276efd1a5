import { use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { MultiPlayerCompetitionContent } from './MultiPlayerCompetitionContent';

const rank = row({ size: [760, 84] }, [
  text('_place', '', { font: 26, at: [-320, 0], box: [100, 40] }),
  headIcon('_head', { side: 64, at: [-230, 0] }),
  text('_name', '', { align: 'left', at: [-180, 0], box: [210, 36] }),
  text('_score', '', { font: 28, at: [110, 0], box: [120, 40] }),
  text('_ratio', '', { color: color.softInk, at: [220, 0], box: [100, 36] }),
  icon('_plant', '', { size: [60, 60], at: [324, 0] }),
]);
const caption = { font: 22, color: color.softInk, align: 'right' } as const;

export default popup('多人竞赛', { size: [860, 620], panel: use(MultiPlayerCompetitionContent) }, [
  text('goal', '当前竞赛目标：在乱斗模式中获得n个奖杯', { font: 24, at: [0, 234] }),
  text('ends', '开启倒计时时间：', { ...caption, at: [-190, 190] }),
  text('competitionTime', '', { font: 24, align: 'left', at: [-184, 190] }),
  text('lasts', 'BUFF持续倒计时：', { ...caption, at: [230, 190] }),
  text('buffTime', '', { font: 24, align: 'left', at: [236, 190] }),
  text('buff', '当前BUFF:', { font: 22, color: color.softInk, at: [0, 152] }),
  list('_ranks', { row: rank, size: [776, 330], gap: 8, at: [0, -36] }),
  greenButton('_btGo$', '前往', { size: [220, 66], at: [0, -250] }),
]);
