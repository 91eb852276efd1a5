import type { FontStyle } from '../core/services';

export const FONT_FAMILY = '"Noto Sans SC", "Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", sans-serif';

export const cssFont = ({ size, bold, italic }: FontStyle & { italic?: boolean }): string =>
  `${italic ? 'italic ' : ''}${bold ? 700 : 400} ${size}px ${FONT_FAMILY}`;

let context: CanvasRenderingContext2D | null = null;
let font = '';

/** Measured at one size, as letters grow evenly with theirs. */
const MEASURED_SIZE = 100;

/** The width of a line as the labels draw it. */
export function measureText(text: string, style: FontStyle): number {
  context ??= document.createElement('canvas').getContext('2d')!;
  const wanted = cssFont({ ...style, size: MEASURED_SIZE });
  if (wanted !== font) {
    context.font = wanted;
    font = wanted;
  }
  return (context.measureText(text).width * style.size) / MEASURED_SIZE;
}
