import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { use } from '#engine';
import { box } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { rows } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { PeakBattleEndRank } from './PeakBattleEndRank';
import { rankWindow } from './rankWindow';

const ROOM = 112;

export default rankWindow(
  '最终排名',
  use(PeakBattleEndRank),
  [
    box('_reward', boxes.field, { size: [560, 100], at: [230, -222], active: false }, [
      rows('_rewards', { row: rewardItemNew, gap: 22, at: [-90, 0], scale: 0.62 }),
      greenButton('_btReward', '领 取', { size: [150, 62], at: [190, 2] }),
    ]),
  ],
  ROOM,
);
