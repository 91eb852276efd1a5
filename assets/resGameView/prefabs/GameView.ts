import { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { prepareView } from '#src/battle/prepare/prepareView';

export default prepareView(NomalGamePlay);
