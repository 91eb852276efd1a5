import { use } from '#engine';
import { PVPMallDrawCardResult } from './PVPMallDrawCardResult';
import { tenCards } from './tenCards';

export default tenCards(use(PVPMallDrawCardResult));
