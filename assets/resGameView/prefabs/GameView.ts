import { goalNodes } from '#src/battle/prepare/adventure/goalNodes';
import { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { prepareView } from '#src/battle/prepare/prepareView';

export default prepareView(NomalGamePlay, { more: goalNodes });
