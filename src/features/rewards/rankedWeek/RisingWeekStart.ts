import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** The ranked weeks have opened for the player. */
export class RisingWeekStart extends PopupPanel {
  static override readonly className: string = 'RisingWeekStart';
  protected override readonly panel = PanelConfigs.RisingWeekStart;

  protected override fill(): void {}
}
