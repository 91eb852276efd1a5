import { prepareView } from '#src/battle/prepare/prepareView';
import { atEdge } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { floorPlate } from './floorPlate';
import { helperBadge } from './helperBadge';
import { TowerGamePlay } from './TowerGamePlay';

const helper = helperBadge('topHelpPlantNode$', { at: [556, 88], extra: [atEdge({ right: 18 })] });

export default prepareView(TowerGamePlay, {
  more: [floorPlate(TowerGamePlay), calling(helper, TowerGamePlay, 'onChooseHelpPlantClick')],
});
