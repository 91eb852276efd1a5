import { use } from '#engine';
import { roadPage } from '../../seasons/road/roadPage';
import { LevelAward1v1 } from './LevelAward1v1';

export default roadPage(use(LevelAward1v1));
