import { use } from '#engine';
import { symbolButton } from '#src/ui/kit/buttons';
import { day } from '#src/ui/kit/scenery';
import { MeleeRankActivity } from './MeleeRankActivity';
import { seasonWindow } from './seasonWindow';

export default seasonWindow(
  '冲榜活动',
  use(MeleeRankActivity),
  [day],
  [symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [44, 42], at: [196, 242] })],
);
