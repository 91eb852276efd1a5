import type { ProStuck } from '#src/enums/run';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A letter that leads into a mode which has opened; `inviteLetter` is what it looks like. */
export abstract class InviteLetter extends PopupPanel {
  static override readonly className: string = 'InviteLetter';

  protected abstract readonly feature: ProStuck;
  /** Opens the mode's page. */
  protected abstract enter(): void;

  protected override fill(): void {
    this._onBtSound();
  }

  _onBtGo(): void {
    if (!isUnlocked(this.feature)) return;
    this.enter();
    this.closeWindow();
  }
}
