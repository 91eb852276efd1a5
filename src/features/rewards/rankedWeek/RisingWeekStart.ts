import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** Tells the player that the ranked weeks are open now. */
export class RisingWeekStart extends PopupPanel {
  static override readonly className: string = 'RisingWeekStart';
  protected override readonly panel = PanelConfigs.RisingWeekStart;

  protected override fill(): void {
    gg.audioMgr?.playEffect('main/mainBtn');
  }
}
