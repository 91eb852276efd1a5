import { Component, Sprite } from '#engine';

/** Shows only a window around the middle of its sprite's picture. */
export class ImageCropping extends Component {
  static override readonly className: string = 'ImageCropping';
  static override readonly settings: readonly string[] = ['maskWidth', 'maskHeight', 'isUV'];

  /** Width and height of the part that is shown, in the units of the node's parent. */
  maskWidth = 0;
  maskHeight = 0;
  /** False shows the whole picture. */
  isUV = true;

  override onLoad(): void {
    this._onFrameChange();
    this.node.on('pictureChanged', this._onFrameChange, this);
  }

  _onFrameChange(): void {
    const sprite = this.node.getComponent(Sprite);
    if (!sprite?.picture || !this.isUV) return;
    const { width, height } = sprite.picture;
    const { scaleX, scaleY } = this.node;
    const params = { width: this.maskWidth / (width * scaleX) || 0, height: this.maskHeight / (height * scaleY) || 0 };
    sprite.effect = { name: 'crop', params };
  }

  override onDestroy(): void {
    this.node.offTarget(this);
  }
}
