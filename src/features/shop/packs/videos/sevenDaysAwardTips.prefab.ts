import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { group, text } from '#src/ui/kit/basic';
import { row, rows } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { SevenDaysAwardTips } from './SevenDaysAwardTips';

const content = row({ size: [130, 176], bare: true }, [
  group('_reward', { at: [0, 22] }, [rewardItemNew]),
  text('_count', '', { font: 24, at: [0, -62] }),
]);

export default popup('宝箱奖励', { size: [560, 320], panel: use(SevenDaysAwardTips) }, [
  rows('_contents', { gap: 16, size: [500, 176], at: [0, -16], row: content }),
]);
