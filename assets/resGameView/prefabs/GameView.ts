import { GamePlay } from '#src/battle/prepare/GamePlay';
import { prepareView } from '#src/battle/prepare/prepareView';

export default prepareView(GamePlay);
