import { type Color, type Vec2, WHITE } from '../core/math';
import { Drawable } from './Drawable';
import { parseRichText } from './richTextParser';
import { blockCorner, layoutText, type TextAlign, type TextBlock } from './TextLayout';

interface RichTextStyle {
  text: string;
  size: number;
  color: Color;
  lineHeight: number;
  maxWidth: number;
  align: TextAlign;
}

/** Text whose parts differ in look, told by tags. The node takes the text's size right after it is set, also headless. */
export class RichText extends Drawable {
  static override readonly className: string = 'RichText';
  static override readonly settings: readonly string[] = ['size', 'color', 'lineHeight', 'maxWidth', 'align', 'text'];

  private _style: RichTextStyle = { text: '', size: 24, color: WHITE, lineHeight: 0, maxWidth: 0, align: 'left' };
  private _block: TextBlock | null = null;

  /** The text with its tags. Texts that players write go through `escapeRichText` first. */
  get text(): string {
    return this._style.text;
  }
  set text(value: string) {
    this._set('text', String(value ?? ''));
  }

  /** The font size where no tag sets another. */
  get size(): number {
    return this._style.size;
  }
  set size(value: number) {
    this._set('size', value);
  }

  get color(): Color {
    return this._style.color;
  }
  set color(value: Color) {
    this._set('color', value);
  }

  /** 0 takes what suits the largest font of each line. */
  get lineHeight(): number {
    return this._style.lineHeight;
  }
  set lineHeight(value: number) {
    this._set('lineHeight', value);
  }

  /** Longer lines wrap; 0 never wraps. */
  get maxWidth(): number {
    return this._style.maxWidth;
  }
  set maxWidth(value: number) {
    this._set('maxWidth', value);
  }

  get align(): TextAlign {
    return this._style.align;
  }
  set align(value: TextAlign) {
    this._set('align', value);
  }

  /** The text in lines and pieces, as it is drawn. */
  get block(): TextBlock {
    if (!this._block) {
      const { text, size, color, lineHeight, maxWidth, align } = this._style;
      const runs = parseRichText(text, { size, color, bold: false });
      this._block = layoutText(runs, { lineHeight, maxWidth, align });
    }
    return this._block;
  }

  /** The upper left corner of `block` in the node's space. */
  get corner(): Vec2 {
    return blockCorner(this.node, this.block, this.align, 0.5);
  }

  private _set<K extends keyof RichTextStyle>(key: K, value: RichTextStyle[K]): void {
    if (value === this._style[key]) return;
    this._style[key] = value;
    if (!this.isValid) return;
    this._block = null;
    this.node?.setSize(this.block.width, this.block.height);
    this.changed();
  }
}
