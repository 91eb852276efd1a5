import { Component, director } from '#engine';

/** Makes the canvas as large as the visible screen: 1280 wide on narrow ones, 720 high on all others. */
export class fixSence extends Component {
  static override readonly className: string = 'fixSence';

  override onLoad(): void {
    this._fit();
    director.scene?.on('resized', this._fit, this);
  }

  override onDestroy(): void {
    director.scene?.off('resized', this._fit, this);
  }

  private _fit(): void {
    const { scene } = director;
    if (!scene) return;
    this.node.setSize(scene.width, scene.height);
    this.node.setPosition(scene.width / 2, scene.height / 2);
  }
}
