import { use } from '#engine';
import { totalPage } from '../recharge/totalPage';
import { TotalTopUpTotalCom } from './TotalTopUpTotalCom';

export default totalPage(use(TotalTopUpTotalCom), [
  [0, 40, 0.72],
  [-50, -108, 0.7],
  [52, -108, 0.7],
]);
