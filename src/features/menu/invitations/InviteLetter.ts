import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A letter that leads into a mode which has opened; `letterView` is what it looks like. */
export abstract class InviteLetter extends PopupPanel {
  static override readonly className: string = 'InviteLetter';

  protected abstract readonly feature: ProStuck;
  /** Opens the mode's page. */
  protected abstract enter(): void;
  private _isAccepted = false;

  protected override fill(): void {
    this._onBtSound();
  }

  _onBtGo(): void {
    if (!isUnlocked(this.feature)) return;
    this._isAccepted = true;
    this.enter();
  }

  /** The page covers it. Gone before, it would uncover the lobby, which then has other things to tell. */
  override onDisable(): void {
    if (this._isAccepted) void Promise.resolve().then(() => gg.panelRouter.hide({ panel: this.panel }));
  }
}
