import { use } from '#engine';
import { richText } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { textSize } from '#src/ui/kit/look';
import { rewardRow } from '#src/ui/kit/rewardRow';
import { popup } from '#src/ui/kit/windows';
import { MeleeRankRewardTip } from './MeleeRankRewardTip';
import { askAgain } from './seasonWindow';

const word = (text: string): string => `<color=#d0661c>${text}</color>`;
const rules = [
  `${word('领取规则：')}玩家在参与活动中可获得排名奖励，根据排名奖励在结算时通过邮件发放奖励。`,
  `${word('结算时间：')}活动结束当天　　${word('领取方式：')}邮件发送`,
];

export default popup('奖励说明', { size: [700, 600], panel: use(MeleeRankRewardTip) }, [
  list('_list', { row: rewardRow([630, 76], true), size: [640, 404], gap: 6, at: [0, 44] }),
  askAgain(44),
  richText('rules', rules.join('\n'), { font: textSize.small, width: 630, lineHeight: 32, at: [-315, -220] }),
]);
