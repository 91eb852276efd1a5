import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use, WayOut } from '#engine';
import { fill, group, text } from '#src/ui/kit/basic';
import { rows } from '#src/ui/kit/lists';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { TowerRoundResult } from './TowerRoundResult';

const anywhere = group('_btClose#any$', { size: [1280, 720], extra: [fill, use(Button)] });

export default popup(
  '获得奖励',
  { size: [620, 300], panel: use(TowerRoundResult), close: false, behind: [turningRays(900), anywhere] },
  [
    rows('_rewards', { row: rewardItemNew, gap: 24, at: [0, 0] }),
    text('_btClose#hint$', '点击空白处关闭', {
      font: 22,
      outlined: true,
      at: [0, -196],
      extra: [use(Button), use(WayOut)],
    }),
  ],
);
