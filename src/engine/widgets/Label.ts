import type { Color } from '../core/math';
import { Drawable } from './Drawable';

export interface Outline {
  color: Color;
  width: number;
}

export interface TextShadow {
  color: Color;
  alpha?: number;
  x: number;
  y: number;
  blur?: number;
}

export type TextAlign = 'left' | 'center' | 'right';

/**
 * One line or a block of text. `grow: 'width'`: the node takes the text's size; `'height'`: the width is fixed, lines
 * wrap and the height follows; `'shrink'`: the node's size is fixed and the text shrinks to fit.
 */
export type TextGrow = 'width' | 'height' | 'shrink';

/** Knows its size right after the text is set, also headless. */
export class Label extends Drawable {
  static override readonly className: string = 'Label';
}
