import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { ArenaMainMgr } from './ArenaMainMgr';

/** Invites the player when the arena opens for him. */
export class PvpSoloInviteBook extends PopupPanel {
  static override readonly className: string = 'PvpSoloInviteBook';
  protected override readonly panel = PanelConfigs.pvpSoloInviteBook;
  protected override fill(): void {}

  _onBtGo(): void {
    if (this.isClosing) return;
    // The hub would cover it while it closes.
    gg.panelRouter.hide({ panel: this.panel });
    void ArenaMainMgr.Inst.enterArena();
  }
}
