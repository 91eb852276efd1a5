import { clamp } from '../core/math';
import { Drawable } from './Drawable';
import type { Picture } from './Picture';

declare module '../core/Node' {
  interface NodeEvents {
    /** Its sprite shows another picture. */
    pictureChanged: [];
  }
}

export type SpriteMode = 'simple' | 'sliced' | 'filled' | 'tiled';

/** How a filled sprite grows: along a side, or around its middle (clockwise from the top). */
export type FillKind = 'left' | 'right' | 'bottom' | 'top' | 'radial';

/** Shows a picture; without one it draws nothing. */
export class Sprite extends Drawable {
  static override readonly className: string = 'Sprite';
  static override readonly settings: readonly string[] = ['keepSize', 'mode', 'picture', 'fill', 'fillFrom'];

  /** The node keeps its size when the picture changes; else it takes the picture's. Sliced and tiled ones always keep it. */
  keepSize = false;

  private _picture: Picture | null = null;
  private _mode: SpriteMode = 'simple';
  private _fill = 1;
  private _fillFrom: FillKind = 'left';

  get picture(): Picture | null {
    return this._picture;
  }
  set picture(value: Picture | null) {
    if (value === this._picture) return;
    this._picture = value;
    const stretches = this._mode === 'sliced' || this._mode === 'tiled';
    if (value && !this.keepSize && !stretches && this.isValid) this.node?.setSize(value.width, value.height);
    this.changed();
    this.node?.emit('pictureChanged');
  }

  get mode(): SpriteMode {
    return this._mode;
  }
  set mode(value: SpriteMode) {
    if (value === this._mode) return;
    this._mode = value;
    this.changed();
  }

  /** The visible part of a filled sprite, 0 to 1. */
  get fill(): number {
    return this._fill;
  }
  set fill(value: number) {
    const next = clamp(value, 0, 1) || 0;
    if (next === this._fill) return;
    this._fill = next;
    this.changed();
  }

  get fillFrom(): FillKind {
    return this._fillFrom;
  }
  set fillFrom(value: FillKind) {
    if (value === this._fillFrom) return;
    this._fillFrom = value;
    this.changed();
  }
}
