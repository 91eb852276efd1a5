import { prepareView } from '#src/battle/prepare/prepareView';
import { atEdge, text } from '#src/ui/kit/basic';
import { GamePlay_1v1Prepare } from './GamePlay_1v1Prepare';

export default prepareView(GamePlay_1v1Prepare, {
  more: [text('purpose', '', { font: 22, outlined: true, at: [0, 274], extra: [atEdge({ top: 70 })] })],
});
