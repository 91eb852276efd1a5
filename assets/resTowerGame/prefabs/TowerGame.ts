import { fightView } from '#src/battle/fight/fightView';
import { GameFighting_Tower } from '#src/features/modes/tower/round/GameFighting_Tower';
import { helperBadge } from '#src/features/modes/tower/round/helperBadge';
import { atEdge } from '#src/ui/kit/basic';

const helper = helperBadge('topHelpPlantNode', { at: [-560, 300], extra: [atEdge({ left: 16, top: 14 })] });

export default fightView(GameFighting_Tower, { more: [helper] });
