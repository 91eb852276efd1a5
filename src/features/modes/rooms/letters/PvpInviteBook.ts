import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MuteBackMain } from '#src/framework/panels/PanelRouter';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { ArenaMainMgr } from '../../arena/hub/ArenaMainMgr';

/** Invites the player to the hub of the arenas when the ranked rooms are unlocked. */
export class PvpInviteBook extends PopupPanel {
  static override readonly className: string = 'PvpInviteBook';
  protected override readonly panel = PanelConfigs.pvpInviteBook;
  protected override fill(): void {}

  _onBtGo(): void {
    if (this.isClosing) return;
    // Closes at once, since the hub would cover the closing window, and without `backMain`, since the player doesn't
    // stay in the lobby.
    gg.panelRouter.hide({ panel: this.panel, data: { muteEmitBackMain: true } satisfies MuteBackMain });
    void ArenaMainMgr.Inst.enterArena();
  }
}
