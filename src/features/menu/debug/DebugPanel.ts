import { gg } from '#src/framework/gg';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** A window for testers: it is there at once, and gone at once. */
export abstract class DebugPanel extends PopupPanel<undefined> {
  static override readonly className: string = 'DebugPanel';

  protected override appear(): void {}
  protected override leave(): void {
    gg.panelRouter.hide({ panel: this.panel });
  }
}
