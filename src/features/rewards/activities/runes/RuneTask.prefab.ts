import { use } from '#engine';
import { freeTaskPage } from '../recharge/taskPage';
import { RuneTaskCom } from './RuneTaskCom';

export default freeTaskPage(use(RuneTaskCom));
