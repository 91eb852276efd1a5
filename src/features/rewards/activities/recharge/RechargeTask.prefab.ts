import { use } from '#engine';
import { RechargeTaskCom } from './RechargeTaskCom';
import { taskPage } from './taskPage';

export default taskPage(use(RechargeTaskCom));
