import { ImageSource, Rectangle, Texture } from 'pixi.js';
import type { Rect } from '../core/math';
import { makeCanvas, type Patch, takeOffSheet, takePatch } from './Sheet';
import { Shelf, type Shelved } from './Shelf';

/** Graphics cards refuse larger textures. */
const LARGEST = 4096;
/** Device pixels; larger ones get a texture of their own. */
const LARGEST_SHARED = 400;

/** A texture that was drawn on a canvas. */
export class Raster implements Shelved {
  readonly texture: Texture;
  readonly pixels: number;

  private _patch: Patch | null = null;

  /**
   * `area` is what the canvas covers, in design units with y down; `draw` uses the same units. A raster that is
   * repeated as a pattern has to be `alone` on its texture.
   */
  constructor(
    readonly area: Rect,
    density: number,
    draw: (context: CanvasRenderingContext2D, density: number) => void,
    alone = false,
  ) {
    const sharp = Math.min(density, LARGEST / Math.max(area.width, area.height, 1));
    const width = Math.max(1, Math.ceil(area.width * sharp - 0.01));
    const height = Math.max(1, Math.ceil(area.height * sharp - 0.01));
    const paint = (context: CanvasRenderingContext2D, x: number, y: number): void => {
      context.save();
      context.beginPath();
      context.rect(x, y, width, height);
      context.clip();
      context.translate(x, y);
      context.scale(sharp, sharp);
      context.translate(-area.x, -area.y);
      try {
        draw(context, sharp);
      } finally {
        context.restore();
      }
    };
    const isShared = !alone && Math.max(width, height) <= LARGEST_SHARED;
    this.pixels = width * height;
    if (isShared) {
      // Leaves a transparent pixel on each side, so that no picture runs into its neighbour.
      this._patch = takePatch(width + 2, height + 2, sharp);
      const { sheet, slot } = this._patch;
      const [x, y] = [slot.x + 1, slot.y + 1];
      paint(sheet.context, x, y);
      const frame = new Rectangle(x / sharp, y / sharp, width / sharp, height / sharp);
      this.texture = new Texture({ source: sheet, frame });
    } else {
      const context = makeCanvas(width, height);
      paint(context, 0, 0);
      // Not as PixiJS's own source for a canvas, which resizes, and so empties, a canvas whose size isn't exact in
      // units.
      this.texture = new Texture({ source: new ImageSource({ resource: context.canvas, resolution: sharp }) });
    }
  }

  destroy(): void {
    this.texture.destroy(!this._patch);
    if (this._patch) takeOffSheet(this._patch);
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
    // The old raster is let go last, so that an equal one isn't drawn again.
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
