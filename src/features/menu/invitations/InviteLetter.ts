import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A letter that leads into a mode which has opened; `letterView` is what it looks like. */
export abstract class InviteLetter extends PopupPanel {
  static override readonly className: string = 'InviteLetter';

  protected abstract readonly feature: ProStuck;
  /** Opens the mode's page; `arrived` runs once it stands, or can't be had. */
  protected abstract enter(arrived: () => void): void;

  protected override fill(): void {
    this._onBtSound();
  }

  _onBtGo(): void {
    // Gone before, it would uncover the lobby, which then has other things to tell.
    if (isUnlocked(this.feature)) this.enter(() => gg.panelRouter.hide({ panel: this.panel }));
  }
}
