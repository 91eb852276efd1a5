import { use } from '#engine';
import { icon, richText } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { PeakBattleNotice } from './PeakBattleNotice';

const WORDS =
  '<b><i><color=#dd5323> 巅峰挑战赛即将开启!</color>点击进入等待界面，所有人确定后，或倒计时结束时将开启巅峰挑战赛，<color=#dd5323>时间达到未进入则为弃权！</color></i></b>';

export default popup('巅峰战场', { size: [640, 470], panel: use(PeakBattleNotice), behind: [turningRays(1000)] }, [
  icon('cup', 'bundle29/textures/peak/trophy', { size: [130, 130], at: [0, 110] }),
  richText('words', WORDS, { font: 25, width: 540, lineHeight: 38, align: 'center', at: [0, -26] }),
  greenButton('_btGo$', '前往', { at: [0, -164] }),
]);
