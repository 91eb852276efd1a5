import { Sprite } from 'pixi.js';
import { Label } from '../../widgets/Label';
import type { RichText } from '../../widgets/RichText';
import { drawText, textArea } from '../lettering';
import { Painter } from '../Painter';
import { Raster, RasterHold } from '../Raster';

/** Labels and rich texts: one texture for the whole block. */
export class TextPainter extends Painter<Label | RichText> {
  private _raster = new RasterHold(this.studio.rasters);

  paint(): void {
    const { drawable, studio } = this;
    const { block, grey, color } = drawable;
    const pieces = block.lines.flatMap((line) => line.pieces).filter((piece) => piece.text.trim() !== '');
    if (pieces.length === 0) {
      this.swap(null);
      return;
    }
    const isLabel = drawable instanceof Label;
    const look = { color, grey, outline: isLabel ? drawable.outline : null, shadow: isLabel ? drawable.shadow : null };
    const { density } = studio;
    const key = `text ${density} ${JSON.stringify([look, pieces])}`;
    const { texture, area } = this._raster.take(key, () => {
      return new Raster(textArea(block, pieces, look, density), density, (context) => drawText(context, pieces, look));
    });
    const sprite = this.object instanceof Sprite ? this.object : this.swap(new Sprite(texture));
    sprite.texture = texture;
    // Letters keep to whole pixels, or they would blur.
    const corner = drawable.corner;
    const onPixel = (value: number): number => Math.round(value * density) / density;
    sprite.pivot.set(onPixel(-corner.x - area.x), onPixel(corner.y - area.y));
    sprite.roundPixels = true;
  }

  override destroy(): void {
    super.destroy();
    this._raster.letGo();
  }
}
