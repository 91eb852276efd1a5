import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** Tells the player that a season has ended, and that all scores start again. */
export class PvpNewSeason extends PopupPanel {
  static override readonly className: string = 'PvpNewSeason';
  protected override readonly panel = PanelConfigs.pvpNewSeason;
  protected override fill(): void {}
}
