import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A letter that leads into a mode which has opened; `letterView` is what it looks like. */
export abstract class InviteLetter extends PopupPanel {
  static override readonly className: string = 'InviteLetter';

  protected abstract readonly feature: ProStuck;
  /** Opens the mode's page; `arrived` runs once that shows or couldn't be loaded. */
  protected abstract enter(arrived: () => void): void;

  protected override fill(): void {
    this._onBtSound();
  }

  _onBtGo(): void {
    // The letter closes only once the page shows: otherwise it would uncover the lobby, which would then greet the
    // player with other things.
    if (isUnlocked(this.feature)) this.enter(() => gg.panelRouter.hide({ panel: this.panel }));
  }
}
