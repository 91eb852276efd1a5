import { use } from '#engine';
import { richText, text } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { textSize } from '#src/ui/kit/look';
import { rewardRow } from '#src/ui/kit/rewardRow';
import { popup } from '#src/ui/kit/windows';
import { TowerRankTip } from './TowerRankTip';

const rule = '玩家在参与精灵魔塔中可获得排名奖励，根据排名奖励在结算时通过邮件发放奖励。';

export default popup('排名奖励', { size: [700, 600], panel: use(TowerRankTip) }, [
  list('_list', { row: rewardRow([630, 76], true), size: [640, 404], gap: 6, at: [0, 44] }),
  richText('rule', rule, { font: textSize.small, width: 630, lineHeight: 30, at: [-315, -204] }),
  text('_time', '结算时间：', { font: textSize.small, align: 'left', at: [-315, -254] }),
  text('way', '领取方式：邮件发送', { font: textSize.small, align: 'left', at: [40, -254] }),
]);
