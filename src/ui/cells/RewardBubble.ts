import { Component, type Node, type Touch, touches } from '#engine';

/** Shows above a chest what is in it. A touch beside the bubble closes it; one on a reward tells more about that. */
export class RewardBubble extends Component {
  static override readonly className: string = 'RewardBubble';
  static override readonly settings: readonly string[] = ['takesTouch'];

  /** Whether the touch that closes the bubble does nothing else. */
  takesTouch = false;

  /** The chest. A touch on it is left to `showItemInfo`, which closes the bubble, too. */
  holder: Node | null = null;

  override onEnable(): void {
    touches.on('touchStart', this._onTouch, this);
  }

  override onDisable(): void {
    touches.offTarget(this);
  }

  private _onTouch({ target }: Touch): void {
    const isOnHolder = !!this.holder && !!target?.isInside(this.holder);
    if (isOnHolder || target?.isInside(this.node)) return;
    this.node.active = false;
    if (this.takesTouch) touches.interrupt();
  }
}
