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
    void PVPMgr.Inst.enterPVP(true);
    this.closeWindow();
  }
}
