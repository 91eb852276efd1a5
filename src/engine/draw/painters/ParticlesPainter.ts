import { Container, Sprite } from 'pixi.js';
import type { Particles } from '../../widgets/Particles';
import { Painter } from '../Painter';
import { Raster, RasterHold } from '../Raster';
import { ShownPicture } from '../ShownPicture';

const DOT = 16;
const DOT_SIZE = { width: DOT, height: DOT };

export class ParticlesPainter extends Painter<Particles> {
  private _shown = new ShownPicture(this.studio, this.repaint);
  private _dot = new RasterHold(this.studio.rasters);

  paint(): void {
    const { particles, picture, grey } = this.drawable;
    const texture = picture ? this._shown.take(picture, picture, { grey }) : this._takeDot();
    if (!texture) {
      this.swap(null);
      return;
    }
    const object = this.object ?? this.swap(new Container());
    const { width, height } = picture ?? DOT_SIZE;
    while (object.children.length < particles.length) object.addChild(new Sprite({ texture, anchor: 0.5 }));
    object.children.forEach((child, i) => {
      const sprite = child as Sprite;
      const particle = particles[i];
      if (!particle) {
        // Kept for the next particle: adding or removing an object makes PixiJS put the whole screen together again.
        sprite.scale.set(0);
        return;
      }
      sprite.texture = texture;
      sprite.position.set(particle.x, -particle.y);
      sprite.scale.set((particle.scale * width) / texture.width, (particle.scale * height) / texture.height);
      sprite.angle = -particle.angle;
      sprite.alpha = particle.opacity / 255;
      sprite.tint = particle.color;
    });
  }

  override move(): void {
    this.paint();
  }

  override destroy(): void {
    super.destroy();
    this._shown.letGo();
    this._dot.letGo();
  }

  protected override swap<T extends Container | null>(object: T): T {
    if (this.object !== object) for (const child of [...(this.object?.children ?? [])]) child.destroy();
    return super.swap(object);
  }

  private _takeDot() {
    return this._dot.take('dot', () => {
      return new Raster({ x: 0, y: 0, ...DOT_SIZE }, 2, (context) => {
        const light = context.createRadialGradient(DOT / 2, DOT / 2, 0, DOT / 2, DOT / 2, DOT / 2);
        light.addColorStop(0, 'rgba(255, 255, 255, 1)');
        light.addColorStop(0.4, 'rgba(255, 255, 255, 0.8)');
        light.addColorStop(1, 'rgba(255, 255, 255, 0)');
        context.fillStyle = light;
        context.fillRect(0, 0, DOT, DOT);
      });
    }).texture;
  }
}
