import { Container, Sprite } from 'pixi.js';
import type { Digits } from '../../widgets/Digits';
import { layoutText } from '../../widgets/TextLayout';
import { drawText, textArea } from '../lettering';
import { Painter } from '../Painter';
import { Raster, RasterHold } from '../Raster';

/**
 * Gap between two letters, as a part of the outline's width; otherwise the second letter's outline covers the first
 * letter.
 */
const APART = 0.3;

interface Letter {
  sprite: Sprite;
  raster: RasterHold;
}

/** One sprite for each letter. */
export class DigitsPainter extends Painter<Digits> {
  private _letters: Letter[] = [];

  paint(): void {
    const { block, size, bold, color, outline, shadow, grey, text, corner } = this.drawable;
    if (text === '') {
      this.swap(null);
      return;
    }
    const object = this.object ?? this.swap(new Container());
    const { density } = this.studio;
    const look = { color, outline, shadow, grey };
    const style = `digit ${density} ${JSON.stringify([look, size, bold])}`;
    // The text may have shrunk to fit; its letters are still drawn in the full size.
    const scale = block.lines[0]!.pieces[0]!.run.size / size;
    const gap = (outline?.width ?? 0) * APART;
    let x = corner.x - (gap * scale * (text.length - 1)) / 2;
    for (let i = 0; i < text.length; i++) {
      const { sprite, raster } = this._letter(i, object);
      const { texture, area } = raster.take(`${style} ${text[i]}`, () => {
        const letter = layoutText([{ text: text[i]!, size, bold }]);
        const { pieces } = letter.lines[0]!;
        return new Raster(textArea(letter, pieces, look, density), density, (context) =>
          drawText(context, pieces, look),
        );
      });
      sprite.texture = texture;
      sprite.visible = true;
      sprite.scale.set(scale);
      sprite.position.set(x + area.x * scale, area.y * scale - corner.y);
      x += (area.width + 2 * area.x + gap) * scale;
    }
    for (let i = text.length; i < this._letters.length; i++) this._letters[i]!.sprite.visible = false;
  }

  protected override swap<T extends Container | null>(object: T): T {
    if (this.object !== object) {
      for (const { sprite, raster } of this._letters) {
        sprite.destroy();
        raster.letGo();
      }
      this._letters = [];
    }
    return super.swap(object);
  }

  private _letter(i: number, object: Container): Letter {
    this._letters[i] ??= { sprite: object.addChild(new Sprite()), raster: new RasterHold(this.studio.rasters) };
    return this._letters[i];
  }
}
