import { Component } from '../core/Component';
import type { Touch } from './Touch';

/** Keeps every touch on its node from what lies below, and from the node's parents. */
export class TouchBlocker extends Component {
  static override readonly className: string = 'TouchBlocker';

  override onEnable(): void {
    for (const name of ['touchStart', 'touchMove', 'touchEnd', 'touchCancel'] as const) {
      this.node.on(name, this._swallow, this);
    }
  }

  override onDisable(): void {
    this.node.offTarget(this);
  }

  private _swallow(touch: Touch): void {
    touch.stop();
  }
}
