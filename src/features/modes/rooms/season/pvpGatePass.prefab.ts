import { use } from '#engine';
import { passPage } from '../../seasons/pass/passPage';
import { PVPGatePass } from './PVPGatePass';

export default passPage(use(PVPGatePass));
