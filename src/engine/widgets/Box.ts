import type { Color } from '../core/math';
import { Drawable } from './Drawable';
import { sameValue } from './sameValue';

/** How a box is drawn; all lengths in design units. */
export interface BoxStyle {
  /** One colour, or from top to bottom. */
  fill?: Color | readonly [top: Color, bottom: Color];
  fillAlpha?: number;
  radius?: number;
  edge?: { color: Color; width: number; alpha?: number };
  /** A second line just inside the edge. */
  inner?: { color: Color; width: number };
  /** A darker part below, on which a button seems to stand. */
  lip?: { color: Color; height: number };
  shadow?: { color: Color; alpha: number; y: number; blur: number };
}

/** A rounded rectangle of the node's size: windows, plates, buttons, pills and cards are made of it. */
export class Box extends Drawable {
  static override readonly className: string = 'Box';
  static override readonly settings: readonly string[] = ['style'];

  private _style: BoxStyle = {};
  private _isSunk = false;

  get style(): BoxStyle {
    return this._style;
  }
  set style(value: BoxStyle) {
    if (sameValue(value, this._style)) return;
    this._style = value;
    this.changed();
  }

  /** Pressed down onto its lip, which doesn't show then. */
  get isSunk(): boolean {
    return this._isSunk;
  }
  set isSunk(value: boolean) {
    if (value === this._isSunk) return;
    this._isSunk = value;
    this.changed();
  }
}
