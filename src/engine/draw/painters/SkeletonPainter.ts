import { Container, Sprite } from 'pixi.js';
import type { Skeleton } from '../../motion/Skeleton';
import type { SkeletonData } from '../../motion/SkeletonData';
import { Painter } from '../Painter';
import { ShownPicture } from '../ShownPicture';

interface Part {
  name: string;
  shown: ShownPicture;
  sprite: Sprite;
}

/** One sprite for each slot, placed by the slot's pose. */
export class SkeletonPainter extends Painter<Skeleton> {
  private _data: SkeletonData | null = null;
  private _parts: Part[] = [];

  paint(): void {
    const { data, grey } = this.drawable;
    if (data !== this._data) this._rebuild(data);
    const look = { grey };
    this._parts.forEach(({ name, shown, sprite }, i) => {
      const { picture } = data!.slots[i];
      const pose = this.drawable.pose(name);
      const texture = pose && shown.take(picture, picture, look);
      sprite.visible = !!texture;
      if (!texture) return;
      sprite.texture = texture;
      sprite.alpha = pose.opacity;
      // Of several faces, those that aren't worn stay where they are.
      if (pose.opacity === 0) return;
      sprite.position.set(pose.x, -pose.y);
      sprite.scale.set((pose.scaleX * picture.width) / texture.width, (pose.scaleY * picture.height) / texture.height);
      sprite.angle = -pose.angle;
    });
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
    }));
  }
}
