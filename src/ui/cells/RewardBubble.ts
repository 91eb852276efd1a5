import { Component, type Node, type Touch, touches } from '#engine';

/** What a chest holds, told above it. A touch beside it closes it; on its rewards it tells more of them. */
export class RewardBubble extends Component {
  static override readonly className: string = 'RewardBubble';

  /** What it tells of: a tap on that closes it, too. */
  holder: Node | null = null;

  override onEnable(): void {
    touches.on('touchStart', this._onTouch, this);
  }

  override onDisable(): void {
    touches.offTarget(this);
  }

  private _onTouch({ target }: Touch): void {
    const isOnHolder = !!this.holder && !!target?.isInside(this.holder);
    if (!isOnHolder && !target?.isInside(this.node)) this.node.active = false;
  }
}
