import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { DrawCardResult } from './DrawCardResult';

/** Shows all cards of a full draw in the arena's shop. */
export class PVPMallDrawCardResult extends DrawCardResult {
  static override readonly className: string = 'PVPMallDrawCardResult';

  protected override readonly panel = PanelConfigs.pvpMallDrawCardResult;
}
