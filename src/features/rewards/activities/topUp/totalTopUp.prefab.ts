import { use } from '#engine';
import { limitWindow } from '../limitWindow';
import { TotalTopUp } from './TotalTopUp';

export default limitWindow('累充豪礼', use(TotalTopUp), [], 'silent');
