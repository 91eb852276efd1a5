import { CanvasSource, Texture } from 'pixi.js';
import type { Rect } from '../core/math';
import { Shelf, type Shelved } from './Shelf';

/** Graphics cards refuse larger textures. */
const LARGEST = 4096;

/** A texture that was drawn on a canvas. */
export class Raster implements Shelved {
  readonly texture: Texture;
  readonly pixels: number;

  /** `area` is what the canvas covers, in design units with y down; `draw` uses the same ones. */
  constructor(
    readonly area: Rect,
    density: number,
    draw: (context: CanvasRenderingContext2D, density: number) => void,
  ) {
    const sharp = Math.min(density, LARGEST / Math.max(area.width, area.height, 1));
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(1, Math.ceil(area.width * sharp - 0.01));
    canvas.height = Math.max(1, Math.ceil(area.height * sharp - 0.01));
    // Kept in memory: a canvas on the graphics card would have to be read back for the upload.
    const context = canvas.getContext('2d', { willReadFrequently: true })!;
    context.scale(sharp, sharp);
    context.translate(-area.x, -area.y);
    draw(context, sharp);
    this.pixels = canvas.width * canvas.height;
    this.texture = new Texture({ source: new CanvasSource({ resource: canvas, resolution: sharp }) });
  }

  destroy(): void {
    this.texture.destroy(true);
  }
}

/** All drawn textures: texts, boxes, placeholders and grey pictures. */
export class RasterShelf extends Shelf<Raster> {
  constructor() {
    super(4_000_000);
  }
}

/** Holds at most one raster, and changes it only when the key does. */
export class RasterHold {
  private _key: string | null = null;

  constructor(private readonly _shelf: RasterShelf) {}

  take(key: string, make: () => Raster): Raster {
    // The old one goes last, so that an equal one isn't made anew.
    const raster = this._shelf.hold(key, make);
    if (this._key !== null) this._shelf.letGo(this._key);
    this._key = key;
    return raster;
  }

  letGo(): void {
    if (this._key !== null) this._shelf.letGo(this._key);
    this._key = null;
  }
}
