import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { BaseClass } from '#src/ui/base/BaseClass';
import { offerAgain } from '#src/ui/base/offerAgain';

/** A page that asks the server at each visit. When nobody answers, it offers to ask again. */
export abstract class AskingPage extends BaseClass {
  static override readonly className: string = 'AskingPage';

  /** What the last visit asked for counts; earlier replies come too late. */
  private _visit = 0;

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    if (!this.isValid) return;
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    void this._onBtAgain();
  }

  /** A page behind another one is shown anew with its next visit. */
  private _renew(): void {
    if (this.node.activeInTree) void this._onBtAgain();
  }

  /** Null when it can't be had; else draws it. */
  protected abstract ask(): Promise<(() => void) | null>;

  async _onBtAgain(): Promise<void> {
    const visit = ++this._visit;
    offerAgain(this, false);
    const draw = await this.ask();
    if (!this.isValid || visit !== this._visit) return;
    offerAgain(this, !draw);
    if (draw) draw();
    else this.missed();
  }

  /** Nobody has answered. */
  protected missed(): void {}
}
