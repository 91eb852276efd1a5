import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { medals } from './medals';
import { PeakBattleRewardShow } from './PeakBattleRewardShow';

const step = ({ fill, title }: (typeof medals)[number], i: number): NodeSpec =>
  box(
    `step${i}`,
    { fill, radius: 20, edge: { color: color.white, width: 4 } },
    { size: [440, 126], at: [-256, 152 - i * 142] },
    [
      icon('medal', `resComm/textures/symbol/medal${i + 1}`, { size: [58, 58], at: [-172, 14] }),
      text('title', title, { font: 24, outlined: true, at: [-172, -36] }),
      rows(`_step${i}`, { row: rewardItemNew, gap: 22, at: [i ? 40 : 6, 0], scale: 0.7 }),
      ...(i ? [] : [frame]),
    ],
  );

const frame = group('_frameNode', { at: [168, 0], active: false }, [
  turningRays(120, { opacity: 160 }),
  icon('head', 'resComm/textures/loadSp/head2', { size: [70, 70] }),
  icon('_frame', '', { size: [84, 84] }),
]);

const places = row({ size: [480, 100] }, [
  text('_place', '', { align: 'left', at: [-220, 0], box: [120, 36] }),
  rows('_rewards', { row: rewardItemNew, gap: 22, at: [70, 0], scale: 0.6 }),
]);

export default popup('排名奖励', { size: [1040, 560], panel: use(PeakBattleRewardShow) }, [
  box('field', boxes.field, { size: [480, 470], at: [-256, -14] }),
  ...medals.map(step),
  list('_list', { row: places, size: [490, 470], at: [246, -14] }),
]);
