import { director, type Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { BaseClass } from './BaseClass';
import { fadeAway } from './fadeAway';

/** How a window comes or goes: it grows or shrinks, a short fade covers the screen, or it is there or gone at once. */
export type Motion = 'size' | 'fade' | 'none';

/** A window over the screen. Its node "content" is what grows when it opens. */
export abstract class PopupPanel<Data = unknown> extends BaseClass<Data> {
  static override readonly className: string = 'PopupPanel';

  /** The panel's record, by which it is opened and closed. */
  protected abstract readonly panel: PanelRecord<Data>;
  protected readonly entrance: Motion = 'size';
  protected readonly exit: Motion = 'size';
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
    if (this.entrance === 'size') playAnimalWindowOpen(this.content);
    else if (this.entrance === 'fade') void gg.tzUtils.playCommonOpenPageAni(this);
  }

  /** Fills the window with the data that the panel was opened with. */
  protected abstract fill(data: Data | undefined): void;

  _onBtClose(): void {
    this.closeWindow();
  }

  /** A tap beside the window, where its prefab has a button for that. */
  _onBtOut(): void {
    if (!this.isGrowing) this.closeWindow();
  }

  protected closeWindow(): void {
    if (this._isClosing) return;
    this._isClosing = true;
    this.leave();
  }

  /** Closes the window without a tap on its close button, but with the sound of one. */
  protected closeWhenDone(): void {
    if (!this.isValid || this._isClosing) return;
    this._onBtSound();
    this.closeWindow();
  }

  protected leave(): void {
    const hide = (): void => gg.panelRouter.hide({ panel: this.panel });
    if (this.exit === 'size') playAnimalWindowClose(this.content, hide);
    else if (this.exit === 'fade') void fadeAway(this.panel);
    else hide();
  }
}
