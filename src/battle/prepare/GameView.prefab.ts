import { goalNodes } from '#src/battle/prepare/adventure/goalNodes';
import { calling } from '#src/ui/kit/clicks';
import { NomalGamePlay } from './NomalGamePlay';
import { prepareView } from './prepareView';
import { guideButton, rewardsButton } from './topBarNodes';

export default prepareView(NomalGamePlay, {
  more: [
    ...goalNodes,
    calling(guideButton(), NomalGamePlay, 'onGba'),
    calling(rewardsButton, NomalGamePlay, 'showRewardView'),
  ],
});
