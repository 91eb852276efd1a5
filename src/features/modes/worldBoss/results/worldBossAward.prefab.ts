import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { WorldBossAward } from './WorldBossAward';

const rewards = (name: string): NodeSpec =>
  rows(name, { row: rewardItemNew, align: 'end', gap: 8, at: [344, 0], scale: 0.6 });

const rule = (name: string, caption: string, what: string, x: number): NodeSpec[] => [
  text(`${name}Caption`, caption, { font: 19, color: color.softInk, align: 'left', at: [x, 214] }),
  text(name, what, { font: 19, align: 'left', at: [x + 98, 214] }),
];

export default popup('奖励预览', { size: [800, 580], panel: use(WorldBossAward) }, [
  ...rule('when', '结算时间：', '活动结束后', -370),
  ...rule('how', '结算方式：', '邮件发送', -130),
  ...rule('who', '领取规则：', '伤害排名前100名', 90),
  list('_list', {
    row: row({ size: [736, 88] }, [
      icon('_medal', '', { size: [56, 56], at: [-300, 0] }),
      text('_places', '', { font: 24, box: [150, 34], at: [-280, 0] }),
      rewards('_rewards'),
    ]),
    size: [744, 290],
    at: [0, 44],
    gap: 8,
  }),
  box('shared', boxes.field, { size: [736, 128], at: [0, -186] }, [
    text('caption', '击杀参与奖', { font: 26, align: 'left', at: [-344, 22] }),
    text('note', '*如果BOSS被击杀，则参与活动的玩家可获得该奖励', {
      font: 17,
      color: color.softInk,
      align: 'left',
      box: 400,
      at: [-344, -26],
    }),
    rewards('_shared'),
  ]),
]);
