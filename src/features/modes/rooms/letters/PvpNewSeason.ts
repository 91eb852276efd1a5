import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A season has ended: all scores begin anew. */
export class PvpNewSeason extends PopupPanel {
  static override readonly className: string = 'PvpNewSeason';
  protected override readonly panel = PanelConfigs.pvpNewSeason;
  protected override fill(): void {}
}
