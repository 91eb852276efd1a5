import { use } from '#engine';
import { payWindow } from '../../seasons/pass/payWindow';
import { PVPGatePassPay } from './PVPGatePassPay';

export default payWindow(use(PVPGatePassPay), '天赋选择额外增加2个选项');
