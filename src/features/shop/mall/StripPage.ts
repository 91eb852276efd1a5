import { clamp, type ScrollView } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';

/** The height of what stands on the stall; it grows with the screen. */
export const STRIP_HEIGHT = 400;
const LARGEST = 1.4;

/** Goods side by side on a strip, with tabs that lead along it. */
export abstract class StripPage<Data = unknown> extends BaseClass<Data> {
  static override readonly className: string = 'StripPage';

  /** The strip is scrolling to a tapped tab, which stays chosen wherever the strip ends. */
  private _isLed = false;

  protected abstract get strip(): ScrollView;
  /** Chooses the tab of what the player has scrolled to. */
  protected abstract scrolled(): void;

  override onEnable(): void {
    const { node, view } = this.strip;
    node.on('scrollBegan', this._pulled, this);
    node.on('scrollEnded', this._ended, this);
    view.on('resized', this._fit, this);
    this._fit();
  }

  override onDisable(): void {
    this.strip.node.offTarget(this);
    this.strip.view.offTarget(this);
  }

  /** On a high screen the goods are larger. */
  private _fit(): void {
    const { content, view } = this.strip;
    content.scale = clamp(view.height / STRIP_HEIGHT, 1, LARGEST);
    this.strip.refresh();
  }

  protected leadTo(x: number, seconds: number): void {
    this.strip.scrollTo({ x }, seconds);
    this._isLed = seconds > 0;
  }

  private _pulled(): void {
    this._isLed = false;
  }

  private _ended(): void {
    if (!this._isLed) this.scrolled();
    this._isLed = false;
  }
}
