import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { bossAlone } from '../opponents/sources';
import type { Mode } from './Mode';

export const dispatch: Mode = {
  panel: PanelConfigs.GameView,
  hasBoss: true,
  opponent(_hub, take) {
    const layer = upper.dispatch.getLayersCfg();
    const [att = 0, hp = 0] = layer?.hp.split('|').map(Number) ?? [];
    take(layer && bossAlone(layer.bossshow, { eatNum: 1, cultivateLV: 1, baseData: { att, hp } }), null);
  },
};
