import { use } from '#engine';
import { passPage } from '../../seasons/pass/passPage';
import { SoloGatePass } from './SoloGatePass';

export default passPage(use(SoloGatePass));
