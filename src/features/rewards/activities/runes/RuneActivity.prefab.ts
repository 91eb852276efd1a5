import { use } from '#engine';
import { limitWindow } from '../limitWindow';
import { RuneActivity } from './RuneActivity';

export default limitWindow('符文活动', use(RuneActivity));
