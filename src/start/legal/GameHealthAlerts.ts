import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A minor may not play now: the only way out closes the game. */
export class GameHealthAlerts extends PopupPanel {
  static override readonly className: string = 'GameHealthAlerts';

  protected override readonly panel: PanelRecord = PanelConfigs.GameHealthAlerts;

  protected override fill(): void {}

  _onBtQuit(): void {
    gg.panelRouter.hide({ panel: this.panel });
    vq_common.platform.exit();
  }
}
