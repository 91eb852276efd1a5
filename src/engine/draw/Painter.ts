import type { Container } from 'pixi.js';
import type { Drawable } from '../widgets/Drawable';
import type { Mask } from '../widgets/Mask';
import type { Pictures } from './Pictures';
import type { RasterShelf } from './Raster';

/** What painters draw with. */
export interface Studio {
  readonly pictures: Pictures;
  readonly rasters: RasterShelf;
  /** Device pixels for each design unit. */
  readonly density: number;
}

/** Shows one drawable through a Pixi object whose pivot lies at the node's anchor point. */
export abstract class Painter<D extends Drawable = Drawable> {
  /** Null while there is nothing to show. `paint` may replace it. */
  object: Container | null = null;
  /** Factors that stretch the object to the node's size, on top of the node's own scale. */
  fitX = 1;
  fitY = 1;

  constructor(
    protected readonly drawable: D,
    protected readonly studio: Studio,
    /** Has `paint` run again, as when a picture has arrived. */
    protected readonly repaint: () => void,
  ) {}

  /** Brings the object in line with the drawable. */
  abstract paint(): void;

  /** Like `paint`, when only the drawable's parts have moved since. Most drawables have no moving parts. */
  move(): void {}

  /** Shows only what lies inside the node's mask; false when it can't. The next `paint` shows everything again. */
  cut(_mask: Mask): boolean {
    return false;
  }

  destroy(): void {
    this.swap(null);
  }

  protected swap<T extends Container | null>(object: T): T {
    if (this.object !== object) this.object?.destroy();
    this.object = object;
    return object;
  }
}

export type PainterClass = new (drawable: never, studio: Studio, repaint: () => void) => Painter;
