import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { MultiPlayerCompetition } from './MultiPlayerCompetition';

export default popup('多人竞赛', { size: [600, 420], panel: use(MultiPlayerCompetition) }, [
  icon('cup', 'resComm/textures/currency/cup', { size: [130, 130], at: [0, 74] }),
  text('caption', '开启倒计时时间：', { font: 24, color: color.softInk, align: 'right', at: [20, -30] }),
  text('acceptTime', '', { font: 28, align: 'left', at: [26, -30] }),
  greenButton('_btStart$', '开始', { size: [240, 72], at: [0, -132] }),
]);
