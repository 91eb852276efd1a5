import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { missionGuard } from '../opponents/missionRows';
import type { Mode } from './Mode';

export const dispatch: Mode = {
  panel: PanelConfigs.GameView,
  leavesFoods: true,
  hasBoss: true,
  opponent(_hub, take) {
    const layer = upper.dispatch.getLayersCfg();
    take(layer && missionGuard(layer), null);
  },
};
