import { director, type Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { BaseClass } from './BaseClass';

/** A window over the screen: its node "content" grows when it opens, and shrinks before the panel is hidden. */
export abstract class PopupPanel<Data = unknown> extends BaseClass<Data> {
  static override readonly className: string = 'PopupPanel';

  /** The panel's record, by which it is opened and closed. */
  protected abstract readonly panel: PanelRecord<Data>;
  private _isClosing = false;

  get content(): Node {
    return this.node.need('content');
  }

  /** True from the first tap that closes the panel, so that further taps don't act again. */
  get isClosing(): boolean {
    return this._isClosing;
  }

  /** Whether the window is still growing: a tap is then meant for the button that opened it. */
  protected get isGrowing(): boolean {
    return this.content.scaleX < 1 && !director.paused;
  }

  override show({ data, onShowed }: ShowRequest<Data>): void {
    onShowed();
    // The opener may have closed the panel again at once.
    if (!this.isValid) return;
    this._isClosing = false;
    this.appear();
    this.fill(data);
  }

  protected appear(): void {
    playAnimalWindowOpen(this.content);
  }

  /** Fills the window with the data that the panel was opened with. */
  protected abstract fill(data: Data | undefined): void;

  _onBtClose(): void {
    this.closeWindow();
  }

  protected closeWindow(): void {
    if (this._isClosing) return;
    this._isClosing = true;
    this.leave();
  }

  /** Closes the window after what the player did in it, which sounds like its close button. */
  protected closeWhenDone(): void {
    if (!this.isValid || this._isClosing) return;
    this._onBtSound();
    this.closeWindow();
  }

  protected leave(): void {
    playAnimalWindowClose(this.content, () => gg.panelRouter.hide({ panel: this.panel }));
  }
}
