import { ScreenAdapter } from './ScreenAdapter';
import { measureSafeArea } from './safeArea';

/** Gives its node the size of the whole screen, wherever it stands. */
export class ScreenAreaAdapterComponent extends ScreenAdapter {
  static override readonly className: string = 'ScreenAreaAdapterComponent';

  protected override _onResize(): void {
    const { screenWidth, screenHeight, designPxToScreenPxRatio: ratio } = measureSafeArea();
    this.node.setSize(screenWidth / ratio, screenHeight / ratio);
  }
}
