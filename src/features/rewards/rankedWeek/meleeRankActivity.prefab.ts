import { use } from '#engine';
import { day } from '#src/ui/kit/scenery';
import { MeleeRankActivity } from './MeleeRankActivity';
import { seasonWindow } from './seasonWindow';

export default seasonWindow('冲榜活动', use(MeleeRankActivity), [day]);
