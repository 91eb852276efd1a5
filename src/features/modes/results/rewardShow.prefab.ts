import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { list, row, rows } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { RewardShow } from './RewardShow';

const step = row({ size: [700, 88] }, [
  text('_caption', '', { font: 24, align: 'left', at: [-322, 0], box: [170, 34] }),
  icon('_reached', 'resComm/textures/symbol/check', { size: [44, 44], at: [-124, 0], active: false }),
  rows('_rewards', { row: rewardItemNew, align: 'end', gap: 8, at: [330, 0], scale: 0.6 }),
]);

export default popup('奖励预览', { size: [770, 560], panel: use(RewardShow) }, [
  list('_list', { row: step, size: [716, 430], at: [0, -24], gap: 8 }),
]);
