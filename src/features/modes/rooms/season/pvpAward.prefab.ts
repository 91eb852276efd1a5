import { use } from '#engine';
import { awardWindow } from '../../seasons/awardWindow';
import { PVPAward } from './PVPAward';

export default awardWindow(use(PVPAward));
