import { Component } from '../core/Component';

/** Belongs to a button though it lies beyond the button's box, such as its name below it: a touch goes on to the parents. */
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
