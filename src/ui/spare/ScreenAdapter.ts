import { Component, services } from '#engine';

/**
 * The base of components that adapt to the screen's size: once when loaded, and after each change while switched on.
 */
export abstract class ScreenAdapter extends Component {
  static override readonly className: string = 'ScreenAdapter';

  protected abstract _onResize(): void;

  override onLoad(): void {
    this._onResize();
  }

  override onEnable(): void {
    services.screen.on('resized', this._onResize, this);
  }

  override onDisable(): void {
    services.screen.off('resized', this._onResize, this);
  }
}
