import { Component } from '../core/Component';

/**
 * Makes a node beyond a button's box a part of the button, such as the name below it: touches on it go on to its
 * parents.
 */
export class TouchPart extends Component {
  static override readonly className: string = 'TouchPart';

  override onEnable(): void {
    this.node.on('touchStart', this._take, this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
  }

  private _take(): void {}
}
