import { director, type Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { BaseClass } from './BaseClass';

/** A window over the screen: its node "content" grows when it opens, and shrinks before the panel is hidden. */
export abstract class PopupPanel<Data = unknown> extends BaseClass<Data> {
  static override readonly className: string = 'PopupPanel';

  /** What the panel is opened and closed by. */
  protected abstract readonly panel: PanelRecord<Data>;
  private _isClosing = false;

  get content(): Node {
    return this.node.need('content');
  }

  /** From the first tap on a way out; further taps must not act twice. */
  get isClosing(): boolean {
    return this._isClosing;
  }

  /** Nobody has read it yet: who taps now means what has opened it. */
  protected get isGrowing(): boolean {
    return this.content.scaleX < 1 && !director.paused;
  }

  override show({ data, onShowed }: ShowRequest<Data>): void {
    onShowed();
    // The opener may have closed it again at once.
    if (!this.isValid) return;
    this._isClosing = false;
    this.appear();
    this.fill(data);
  }

  protected appear(): void {
    playAnimalWindowOpen(this.content);
  }

  /** Shows what the panel was opened with. */
  protected abstract fill(data: Data | undefined): void;

  _onBtClose(): void {
    this.closeWindow();
  }

  protected closeWindow(): void {
    if (this._isClosing) return;
    this._isClosing = true;
    this.leave();
  }

  protected leave(): void {
    playAnimalWindowClose(this.content, () => gg.panelRouter.hide({ panel: this.panel }));
  }
}
