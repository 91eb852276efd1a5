import type { Color, Vec2 } from '../core/math';
import { WHITE } from '../core/math';
import { Drawable } from './Drawable';
import { sameValue } from './sameValue';
import { blockCorner, layoutText, type Outline, type TextAlign, type TextBlock } from './TextLayout';

export interface TextShadow {
  color: Color;
  alpha?: number;
  x: number;
  /** Negative falls down, as y points up. */
  y: number;
}

export type VerticalAlign = 'top' | 'center' | 'bottom';

/**
 * How a label and its text are fitted. `'width'`: the node takes the text's size; `'height'`: the width is fixed, lines
 * wrap and the height follows; `'shrink'`: the node's size is fixed and the text shrinks to fit.
 */
export type TextGrow = 'width' | 'height' | 'shrink';

interface LabelStyle {
  text: string;
  size: number;
  bold: boolean;
  color: Color;
  align: TextAlign;
  verticalAlign: VerticalAlign;
  lineHeight: number;
  maxLines: number;
  grow: TextGrow;
  outline: Outline | null;
  shadow: TextShadow | null;
}

const SMALLEST = 6;

/** Shows a text. Its size is known right after the text is set, also headless. */
export class Label extends Drawable {
  static override readonly className: string = 'Label';
  static override readonly settings: readonly string[] = [
    'grow',
    'size',
    'bold',
    'lineHeight',
    'maxLines',
    'align',
    'verticalAlign',
    'color',
    'outline',
    'shadow',
    'text',
  ];

  private _style: LabelStyle = {
    text: '',
    size: 24,
    bold: false,
    color: WHITE,
    align: 'center',
    verticalAlign: 'center',
    lineHeight: 0,
    maxLines: 0,
    grow: 'width',
    outline: null,
    shadow: null,
  };
  private _block: TextBlock | null = null;

  get text(): string {
    return this._style.text;
  }
  set text(value: string) {
    this._set('text', String(value ?? ''));
  }

  /** The font size, in design units. */
  get size(): number {
    return this._style.size;
  }
  set size(value: number) {
    this._set('size', value);
  }

  get bold(): boolean {
    return this._style.bold;
  }
  set bold(value: boolean) {
    this._set('bold', value);
  }

  get color(): Color {
    return this._style.color;
  }
  set color(value: Color) {
    this._set('color', value);
  }

  get align(): TextAlign {
    return this._style.align;
  }
  set align(value: TextAlign) {
    this._set('align', value);
  }

  /** Where the text stands in a node that is higher than it. */
  get verticalAlign(): VerticalAlign {
    return this._style.verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    this._set('verticalAlign', value);
  }

  /** In design units; 0 takes what suits the font size. */
  get lineHeight(): number {
    return this._style.lineHeight;
  }
  set lineHeight(value: number) {
    this._set('lineHeight', value);
  }

  /** Longer texts end in "…"; 0 sets no limit. */
  get maxLines(): number {
    return this._style.maxLines;
  }
  set maxLines(value: number) {
    this._set('maxLines', value);
  }

  get grow(): TextGrow {
    return this._style.grow;
  }
  set grow(value: TextGrow) {
    this._set('grow', value);
  }

  get outline(): Outline | null {
    return this._style.outline;
  }
  set outline(value: Outline | null) {
    this._set('outline', value);
  }

  get shadow(): TextShadow | null {
    return this._style.shadow;
  }
  set shadow(value: TextShadow | null) {
    this._set('shadow', value);
  }

  /** The text in lines, as it is drawn. */
  get block(): TextBlock {
    this._block ??= this._layout();
    return this._block;
  }

  /** The upper left corner of `block` in the node's space. */
  get corner(): Vec2 {
    const vertical = { top: 0, center: 0.5, bottom: 1 }[this.verticalAlign];
    return blockCorner(this.node, this.block, this.align, vertical);
  }

  private _set<K extends keyof LabelStyle>(key: K, value: LabelStyle[K]): void {
    if (sameValue(value, this._style[key])) return;
    this._style[key] = value;
    if (!this.isValid) return;
    if (key !== 'color' && key !== 'outline' && key !== 'shadow' && key !== 'verticalAlign') this._refit();
    this.changed();
  }

  private _refit(): void {
    this._block = null;
    const { node, grow } = this;
    if (!node) return;
    if (grow === 'width') {
      node.setSize(this.block.width, this.block.height);
      return;
    }
    node.on('resized', this._onResized, this);
    if (grow === 'height') node.height = this.block.height;
  }

  private _onResized(): void {
    if (this.grow !== 'width') this._refit();
  }

  private _layout(): TextBlock {
    const { size, maxLines } = this._style;
    if (this.grow !== 'shrink') return this._layoutAt(size, maxLines);
    // Without a limit of lines, or "…" would make every text fit.
    const largest = this._layoutAt(size, 0);
    if (this._fits(largest)) return largest;
    let low = Math.min(SMALLEST, size);
    let high = size;
    let block = this._layoutAt(low, maxLines);
    while (high - low > 0.5) {
      const middle = (low + high) / 2;
      const next = this._layoutAt(middle, 0);
      if (this._fits(next)) {
        block = next;
        low = middle;
      } else high = middle;
    }
    return block;
  }

  private _layoutAt(size: number, maxLines: number): TextBlock {
    const { text, bold, align, lineHeight, grow } = this._style;
    return layoutText([{ text, size, bold }], {
      align,
      maxLines,
      lineHeight: (lineHeight * size) / (this.size || 1),
      maxWidth: grow === 'width' ? 0 : (this.node?.width ?? 0),
      keepWords: grow === 'shrink',
    });
  }

  /** Whether the text fits its node. A single line may be higher than the node, which is often cut to the letters. */
  private _fits({ lines, width, height }: TextBlock): boolean {
    const { node, maxLines } = this;
    if (width > node.width + 0.01 || (maxLines > 0 && lines.length > maxLines)) return false;
    return lines.length === 1 || height <= node.height + 0.01;
  }
}
