import { use } from '#engine';
import { payWindow } from '../../seasons/pass/payWindow';
import { SoloGatePassPay } from './SoloGatePassPay';

export default payWindow(use(SoloGatePassPay));
