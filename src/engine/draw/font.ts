import type { FontStyle } from '../core/services';

export const FONT_FAMILY = '"Noto Sans SC", "Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", sans-serif';

type Face = FontStyle & { italic?: boolean };

export const cssFont = ({ size, bold, italic }: Face): string =>
  `${italic ? 'italic ' : ''}${bold ? 700 : 400} ${size}px ${FONT_FAMILY}`;

let context: CanvasRenderingContext2D | null = null;

/** Texts are measured at this font size only, as their width grows evenly with it. */
const MEASURED_SIZE = 100;
const MOST_WIDTHS = 5000;
/** Widths for a font size of 1, by face and text: most texts are measured several times until they have their place. */
const widths = new Map<string, number>();

/** The width of a line as the labels draw it. */
export function measureText(text: string, { size, bold, italic }: Face): number {
  const key = `${bold ? 'b' : ''}${italic ? 'i' : ''} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    context ??= document.createElement('canvas').getContext('2d')!;
    context.font = cssFont({ size: MEASURED_SIZE, bold, italic });
    width = context.measureText(text).width / MEASURED_SIZE;
    if (widths.size >= MOST_WIDTHS) widths.clear();
    widths.set(key, width);
  }
  return width * size;
}
