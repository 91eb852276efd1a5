import { use } from '#engine';
import { limitWindow } from './limitWindow';
import { TimeLimitActivity } from './TimeLimitActivity';

export default limitWindow('限时活动', use(TimeLimitActivity));
