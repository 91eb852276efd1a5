import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { BaseClass } from '#src/ui/base/BaseClass';
import { offerAgain } from '#src/ui/base/offerAgain';

/** A page that asks the server at each visit. When nobody answers, it offers to ask again. */
export abstract class AskingPage extends BaseClass {
  static override readonly className: string = 'AskingPage';

  /** Counts the requests: a reply to any but the last one is dropped. */
  private _visit = 0;

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    if (!this.isValid) return;
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    void this._onBtAgain();
  }

  /**
   * Asks again when a new day begins. A page that another panel covers asks, too, since nobody tells it when that panel
   * closes. Behind another tab it waits, and asks at its next visit.
   */
  private _renew(): void {
    if (this.node.active) void this._onBtAgain();
  }

  /** Asks the server. Returns a function that draws the reply, or null when no answer came. */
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

  /** Called when no answer came. */
  protected missed(): void {}
}
