import { ScreenAdapter } from './ScreenAdapter';
import { measureSafeArea, type SafeArea } from './safeArea';

/** Lays its node over the safe part of the screen. */
export class SafeAreaAdapterComponent extends ScreenAdapter {
  static override readonly className: string = 'SafeAreaAdapterComponent';

  static get safeArea(): SafeArea {
    return measureSafeArea();
  }

  static screenPxToDesignPx(pixels: number): number {
    return pixels / measureSafeArea().designPxToScreenPxRatio;
  }

  static designPxToScreenPx(units: number): number {
    return units * measureSafeArea().designPxToScreenPxRatio;
  }

  protected override _onResize(): void {
    const area = measureSafeArea();
    const ratio = area.designPxToScreenPxRatio;
    this.node.setSize(area.safeAreaWidth / ratio, area.safeAreaHeight / ratio);
    this.node.setPosition(area.safeAreaXOffset / ratio, area.safeAreaYOffset / ratio);
  }
}
