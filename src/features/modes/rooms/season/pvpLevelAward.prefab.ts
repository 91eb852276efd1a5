import { use } from '#engine';
import { roadPage } from '../../seasons/road/roadPage';
import { PVPLevelAward } from './PVPLevelAward';

export default roadPage(use(PVPLevelAward));
