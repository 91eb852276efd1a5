import { Component, type Skeleton, type Touch, touches } from '#engine';

/** Plays a short animation wherever the screen is touched, without taking the touch. */
export class TouchEffect extends Component {
  static override readonly className: string = 'TouchEffect';
  static override readonly settings: readonly string[] = ['armature'];

  /** The animation, on a node of its own that is hidden until a touch. */
  armature: Skeleton | null = null;

  override onLoad(): void {
    this.addTouchEffect();
  }

  addTouchEffect(): void {
    touches.on('touchStart', this.onTouchBegan, this);
  }

  onTouchBegan(touch: Touch): void {
    if (!this.isOn || !this.armature) return;
    const { node } = this.armature;
    node.active = true;
    node.position = touch.positionIn(this.node);
    this.armature.play('idle', 1, 1, () => {
      node.active = false;
    });
  }

  override onDestroy(): void {
    touches.offTarget(this);
  }
}
