import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { group, text } from '#src/ui/kit/basic';
import { list, row, rows } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { DispatchRewardShow } from './DispatchRewardShow';

const reward = group('reward', { size: [120, 164] }, [
  { ...rewardItemNew, at: [0, 18] },
  text('chance', '', { font: 24, box: [124, 32], at: [0, -62] }),
]);

const layer = row({ size: [730, 182] }, [
  text('_title', '', { font: 24, align: 'left', at: [-342, 68] }),
  rows('_rewards', { row: reward, gap: 16, align: 'start', size: [920, 164], scale: 0.76, at: [0, -18] }),
]);

export default popup('奖励预览', { size: [820, 620], panel: use(DispatchRewardShow) }, [
  list('_list', { row: layer, size: [750, 520], at: [0, -14] }),
]);
