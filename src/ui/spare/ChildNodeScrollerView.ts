import { Component, type Touch, type TouchType } from '#engine';

const phases: readonly TouchType[] = ['touchStart', 'touchMove', 'touchEnd', 'touchCancel'];

/** Lets the touches on its node, such as an inner list, reach the scroll view around it as well. */
export class ChildNodeScrollerView extends Component {
  static override readonly className: string = 'ChildNodeScrollerView';

  override onEnable(): void {
    for (const phase of phases) this.node.on(phase, this.onTouchBegan, this);
  }

  override onDisable(): void {
    for (const phase of phases) this.node.off(phase, this.onTouchBegan, this);
  }

  onTouchBegan(touch: Touch): void {
    touch.isStopped = false;
    touch.passOn();
  }
}
