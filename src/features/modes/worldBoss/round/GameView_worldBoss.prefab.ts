import { prepareView } from '#src/battle/prepare/prepareView';
import { guideButton, rewardsButton } from '#src/battle/prepare/topBarNodes';
import { atEdge, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { GamePlay_worldBoss } from './GamePlay_worldBoss';
import { lifeRow } from './lifeRow';
import { strikers } from './strikers';

export default prepareView(GamePlay_worldBoss, {
  more: [
    strikers,
    calling(rewardsButton, GamePlay_worldBoss, 'showRewardView'),
    // The button stands elsewhere than usual: the list of strikers has its place.
    calling(guideButton(368), GamePlay_worldBoss, 'onGba'),
    text('countDown', '', { font: 22, outlined: true, at: [0, 274], active: false, extra: [atEdge({ top: 68 })] }),
    lifeRow,
  ],
});
