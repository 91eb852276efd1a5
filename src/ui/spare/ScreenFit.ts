import { Component, services } from '#engine';

export enum FitType {
  FITHEIGHT = 0,
  FITWIDTH = 1,
  /** As large as possible while the whole node stays on the screen. */
  SCALE = 2,
  FULL = 3,
  /** A square that covers the screen. */
  RATIO = 4,
}

/** Fits the size of its node to the screen. */
export class ScreenFit extends Component {
  static override readonly className: string = 'ScreenFit';
  static override readonly settings: readonly string[] = ['fit'];

  fit = FitType.FULL;

  override onLoad(): void {
    services.screen.on('resized', this._onResized, this);
    this.changeSize();
  }

  override onDestroy(): void {
    services.screen.offTarget(this);
  }

  changeSize(fitType: FitType = this.fit): void {
    const { node } = this;
    const { width, height } = services.screen;
    const grow = (by: number): void => {
      if (Number.isFinite(by)) node.setSize(node.width * by, node.height * by);
    };
    switch (fitType) {
      case FitType.FITHEIGHT:
        grow(height / node.height);
        break;
      case FitType.FITWIDTH:
        grow(width / node.width);
        break;
      case FitType.SCALE:
        grow(Math.min(width / node.width, height / node.height));
        break;
      case FitType.FULL:
        node.setSize(width, height);
        break;
      case FitType.RATIO:
        node.setSize(Math.max(width, height), Math.max(width, height));
        break;
      default:
        throw new Error('不支持的适配方案');
    }
  }

  private _onResized(): void {
    this.changeSize();
  }
}
