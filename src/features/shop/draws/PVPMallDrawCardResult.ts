import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { DrawCardResult } from './DrawCardResult';

/** The same page for draws of the arena's shop. */
export class PVPMallDrawCardResult extends DrawCardResult {
  static override readonly className: string = 'PVPMallDrawCardResult';

  protected override readonly panel = PanelConfigs.pvpMallDrawCardResult;
}
