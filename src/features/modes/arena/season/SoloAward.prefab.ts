import { use } from '#engine';
import { awardWindow } from '../../seasons/awardWindow';
import { SoloAward } from './SoloAward';

export default awardWindow(use(SoloAward));
