import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { group, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { rows } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { PeakBattleEndRewardTip } from './PeakBattleEndRewardTip';

const WORDS =
  '成功参与巅峰预选赛而未能晋级64强的玩家，在巅峰战场结束后，可获得以下参与奖，奖励可以在整个巅峰战场结束后，查看排名时各自领取，未能及时领取的奖励将通过邮件进行发放。';

export default popup('参与奖', { size: [700, 500], panel: use(PeakBattleEndRewardTip) }, [
  group('_told', { active: false }, [
    text('words', WORDS, { font: 23, align: 'left', box: 600, lineHeight: 34, anchor: [0.5, 1], at: [0, 190] }),
    rows('_rewards', { row: rewardItemNew, gap: 26, at: [0, -46] }),
  ]),
  greenButton('_btClose$', '确 定', { at: [0, -180] }),
]);
