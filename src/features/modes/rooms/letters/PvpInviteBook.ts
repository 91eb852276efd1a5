import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PVPMgr } from '../PVPMgr';

/** Invites the player when the ranked rooms open for him. */
export class PvpInviteBook extends PopupPanel {
  static override readonly className: string = 'PvpInviteBook';
  protected override readonly panel = PanelConfigs.pvpInviteBook;
  protected override fill(): void {}

  _onBtGo(): void {
    if (this.isClosing) return;
    // The home would cover it while it closes.
    gg.panelRouter.hide({ panel: this.panel });
    void PVPMgr.Inst.enterPVP(true);
  }
}
