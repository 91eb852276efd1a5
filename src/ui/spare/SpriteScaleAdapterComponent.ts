import { EdgeAlign, Sprite } from '#engine';
import { ScreenAdapter } from './ScreenAdapter';

export enum SpriteScaleType {
  /** Covers the parent and sticks out on one axis. */
  FILL = 0,
  /** Fits into the parent. */
  SUIT = 1,
}

export enum SpriteAlignType {
  LEFT = 0,
  TOP = 1,
  RIGHT = 2,
  BOTTOM = 3,
  CENTER = 4,
}

/** Scales a picture to its parent without distorting it. */
export class SpriteScaleAdapterComponent extends ScreenAdapter {
  static override readonly className: string = 'SpriteScaleAdapterComponent';
  static override readonly settings: readonly string[] = ['scaleType', 'alignType'];

  scaleType = SpriteScaleType.SUIT;
  alignType = SpriteAlignType.CENTER;

  /** Does nothing yet: the parent has its size only when everything is loaded. */
  override onLoad(): void {}

  override start(): void {
    this._onResize();
  }

  updateSprite(scaleType: SpriteScaleType, alignType: SpriteAlignType): void {
    const { node } = this;
    const { parent } = node;
    const sprite = this.getComponent(Sprite);
    if (!parent || !sprite?.enabled || !sprite.picture) return;
    parent.getComponent(EdgeAlign)?.updateNow();
    const { width, height } = sprite.picture;
    const ratios = [parent.width / width, parent.height / height];
    const scale = scaleType === SpriteScaleType.FILL ? Math.max(...ratios) : Math.min(...ratios);
    const right = (parent.width - width * scale) / 2;
    const top = (parent.height - height * scale) / 2;
    const places: Record<SpriteAlignType, readonly [number, number]> = {
      [SpriteAlignType.LEFT]: [-right, 0],
      [SpriteAlignType.RIGHT]: [right, 0],
      [SpriteAlignType.TOP]: [0, top],
      [SpriteAlignType.BOTTOM]: [0, -top],
      [SpriteAlignType.CENTER]: [0, 0],
    };
    node.setSize(width, height);
    node.setScale(scale);
    node.setPosition(...places[alignType]);
  }

  protected override _onResize(): void {
    this.updateSprite(this.scaleType, this.alignType);
  }
}
