import { use } from '#engine';
import { RechargeTotalCom } from './RechargeTotalCom';
import { totalPage } from './totalPage';

export default totalPage(use(RechargeTotalCom), [
  [0, -70, 1],
  [0, 60, 0.8],
]);
