import { fightView } from '#src/battle/fight/fightView';
import { atEdge, text } from '#src/ui/kit/basic';
import { blueButton, closeButton, greenButton } from '#src/ui/kit/buttons';
import { GameFighting_dispatch } from './GameFighting_dispatch';

export default fightView(GameFighting_dispatch, {
  behind: [text('layerNum', '', { font: 44, outlined: true, extra: [atEdge({ top: 28, centerX: 0 })] })],
  // They stay when the plate is gone, so they stand beside the field.
  underResult: [
    greenButton('_btNext$', '下一关', { size: [240, 72], at: [0, -228] }),
    blueButton('_btBack$', '返回', { size: [240, 72], at: [0, -228] }),
    closeButton({ at: [580, 386], extra: [atEdge({ right: 22 })] }),
  ],
});
