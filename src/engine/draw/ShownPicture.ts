import type { Texture } from 'pixi.js';
import type { Size } from '../core/math';
import type { Corners } from '../widgets/Drawable';
import type { Border, Picture } from '../widgets/Picture';
import { css } from './colors';
import type { Studio } from './Painter';
import type { HeldPicture } from './Pictures';
import { Raster, RasterHold } from './Raster';

export interface PictureLook {
  grey?: boolean;
  corners?: Corners | null;
  /** On a texture of its own, to be repeated without the neighbours on its page. */
  apart?: boolean;
}

/** The texture of a drawable's picture: the picture itself, a copy in grey or other colours, or a placeholder. */
export class ShownPicture {
  private _path = '';
  private _held: HeldPicture | null = null;
  private _border: Border | null = null;
  private _copy: RasterHold;

  constructor(
    private readonly _studio: Studio,
    private readonly _repaint: () => void,
  ) {
    this._copy = new RasterHold(_studio.rasters);
  }

  /** Returns a picture's texture; null while it is loading, and when there is none. `size` is for the placeholder. */
  take(picture: Picture | null, size: Size, look: PictureLook = {}): Texture | null {
    const path = picture?.path ?? '';
    if (path !== this._path) {
      // The new picture is held before the old one is let go, so that a page they share stays loaded.
      const next = path ? this._studio.pictures.hold(path, this._repaint) : null;
      this._held?.letGo();
      this._held = next;
      this._path = path;
      this._border = picture?.border ?? null;
    }
    const held = this._held;
    if (!held) return this._none();
    if (held.missing) return this._placeholder(path, size);
    if (!held.texture) return this._none();
    if (!look.grey && !look.corners && !look.apart) {
      this._copy.letGo();
      return held.texture;
    }
    return this._copied(held.texture, path, look);
  }

  get border(): Border | null {
    return this._border ?? this._held?.border ?? null;
  }

  letGo(): void {
    this._held?.letGo();
    this._held = null;
    this._path = '';
    this._copy.letGo();
  }

  private _none(): null {
    this._copy.letGo();
    return null;
  }

  private _copied(
    { source, frame, orig, trim }: Texture,
    path: string,
    { grey = false, corners = null, apart = false }: PictureLook,
  ) {
    const { resolution } = source;
    const { width, height } = orig;
    const key = `copy ${path} ${grey} ${apart} ${JSON.stringify(corners)}`;
    return this._copy.take(key, () => {
      return new Raster(
        { x: 0, y: 0, width, height },
        resolution,
        (context) => {
          const picture = (): void => {
            const [x, y, w, h] = [frame.x, frame.y, frame.width, frame.height].map((length) => length * resolution);
            const image = source.resource as CanvasImageSource;
            context.drawImage(image, x!, y!, w!, h!, trim?.x ?? 0, trim?.y ?? 0, frame.width, frame.height);
          };
          picture();
          if (grey) {
            context.globalCompositeOperation = 'saturation';
            context.fillStyle = '#808080';
            context.fillRect(0, 0, width, height);
          }
          if (corners) multiplyCorners(context, corners, orig);
          if (!grey && !corners) return;
          // Cuts out the picture's shape again: the colours have filled the transparent parts too.
          context.globalCompositeOperation = 'destination-in';
          picture();
        },
        apart,
      );
    }).texture;
  }

  /** The placeholder for a picture that doesn't exist yet: a plate with its name. */
  private _placeholder(path: string, { width, height }: Size): Texture {
    const { density } = this._studio;
    const [w, h] = [Math.max(8, Math.round(width)), Math.max(8, Math.round(height))];
    const key = `missing ${path} ${w} ${h} ${density}`;
    return this._copy.take(key, () => {
      return new Raster({ x: 0, y: 0, width: w, height: h }, density, (context) => drawPlate(context, path, w, h));
    }).texture;
  }
}

function multiplyCorners(context: CanvasRenderingContext2D, corners: Corners, { width, height }: Size): void {
  const four = document.createElement('canvas');
  four.width = 2;
  four.height = 2;
  const dots = four.getContext('2d')!;
  const order = [corners.topLeft, corners.topRight, corners.bottomLeft, corners.bottomRight];
  order.forEach((color, i) => {
    dots.fillStyle = css(color);
    dots.fillRect(i % 2, i >> 1, 1, 1);
  });
  context.globalCompositeOperation = 'multiply';
  context.imageSmoothingEnabled = true;
  // The middles of the four dots fall on the corners, and the colours between them run into one another.
  context.drawImage(four, -width / 2, -height / 2, width * 2, height * 2);
}

function drawPlate(context: CanvasRenderingContext2D, path: string, width: number, height: number): void {
  const name = path.split('/').pop() || path;
  const small = Math.min(width, height);
  context.beginPath();
  context.roundRect(1.5, 1.5, width - 3, height - 3, Math.min(12, small / 4));
  context.fillStyle = 'rgba(255, 246, 220, 0.85)';
  context.fill();
  context.strokeStyle = '#c98f3d';
  context.lineWidth = small > 30 ? 2 : 1;
  context.setLineDash([6, 4]);
  context.stroke();
  const size = Math.min(16, small / 3, (width * 1.7) / name.length);
  if (size < 4) return;
  context.font = `${size}px sans-serif`;
  context.fillStyle = '#8a5a20';
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillText(name, width / 2, height / 2, width - 8);
}
