import { goalNodes } from '#src/battle/prepare/adventure/goalNodes';
import { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { prepareView } from '#src/battle/prepare/prepareView';
import { guideButton } from '#src/battle/prepare/topBarNodes';
import { calling } from '#src/ui/kit/clicks';

export default prepareView(NomalGamePlay, { more: [...goalNodes, calling(guideButton, NomalGamePlay, 'onGba')] });
