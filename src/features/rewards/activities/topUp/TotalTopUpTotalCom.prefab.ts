import { use } from '#engine';
import { totalPage } from '../recharge/totalPage';
import { TotalTopUpTotalCom } from './TotalTopUpTotalCom';

export default totalPage(use(TotalTopUpTotalCom), [
  [0, 46, 0.7],
  [-56, -108, 0.62],
  [46, -108, 0.62],
]);
