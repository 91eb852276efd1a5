import { Container, Sprite } from 'pixi.js';
import type { Skeleton } from '../../motion/Skeleton';
import type { SkeletonData } from '../../motion/SkeletonData';
import { Painter } from '../Painter';
import { ShownPicture } from '../ShownPicture';

interface Part {
  name: string;
  shown: ShownPicture;
  sprite: Sprite;
  /** Factors from the texture's size to the picture's. */
  fitX: number;
  fitY: number;
}

/** One sprite for each slot, placed by the slot's pose. */
export class SkeletonPainter extends Painter<Skeleton> {
  private _data: SkeletonData | null = null;
  private _parts: Part[] = [];

  paint(): void {
    const { data, grey } = this.drawable;
    if (data !== this._data) this._rebuild(data);
    const look = { grey };
    this._parts.forEach((part, i) => {
      const { name, shown, sprite } = part;
      const { picture } = data!.slots[i]!;
      const texture = this.drawable.isSlotShown(name) ? shown.take(picture, picture, look) : null;
      sprite.visible = !!texture;
      if (!texture) return;
      sprite.texture = texture;
      part.fitX = picture.width / texture.width;
      part.fitY = picture.height / texture.height;
    });
    this.move();
  }

  override move(): void {
    for (const { name, sprite, fitX, fitY } of this._parts) {
      const pose = sprite.visible && this.drawable.pose(name);
      if (!pose) continue;
      sprite.alpha = pose.opacity;
      // Invisible parts, such as the faces that aren't shown now, needn't be placed.
      if (pose.opacity === 0) continue;
      sprite.position.set(pose.x, -pose.y);
      sprite.scale.set(pose.scaleX * fitX, pose.scaleY * fitY);
      sprite.angle = -pose.angle;
    }
  }

  override destroy(): void {
    this._rebuild(null);
    super.destroy();
  }

  private _rebuild(data: SkeletonData | null): void {
    for (const { shown, sprite } of this._parts) {
      shown.letGo();
      sprite.destroy();
    }
    this._data = data;
    this._parts = [];
    if (!data) {
      this.swap(null);
      return;
    }
    const object = this.object ?? this.swap(new Container());
    this._parts = data.slots.map(({ name }) => ({
      name,
      shown: new ShownPicture(this.studio, this.repaint),
      sprite: object.addChild(new Sprite({ anchor: 0.5 })),
      fitX: 1,
      fitY: 1,
    }));
  }
}
