import { use } from '#engine';
import { limitWindow } from '#src/features/rewards/activities/limitWindow';
import { WelfareCenter } from './WelfareCenter';

export default limitWindow('福利中心', use(WelfareCenter));
