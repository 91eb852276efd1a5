import { prepareView } from '#src/battle/prepare/prepareView';
import { GamePlay_1v1Prepare } from './GamePlay_1v1Prepare';

export default prepareView(GamePlay_1v1Prepare);
