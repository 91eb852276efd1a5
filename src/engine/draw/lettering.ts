import type { Color, Rect } from '../core/math';
import type { TextShadow } from '../widgets/Label';
import { LETTER_MIDDLE, type Outline, type TextBlock, type TextPiece } from '../widgets/TextLayout';
import { css, greyOf } from './colors';
import { cssFont } from './font';

export interface TextLook {
  color: Color;
  outline: Outline | null;
  shadow: TextShadow | null;
  grey: boolean;
}

/** Returns the area of a text with room for outlines, shadows and letters that hang over, in whole device pixels. */
export function textArea(block: TextBlock, pieces: TextPiece[], { outline, shadow }: TextLook, density: number): Rect {
  const line = Math.max(outline?.width ?? 0, ...pieces.map((piece) => (piece.run.outline?.width ?? 0) * 2)) / 2;
  const size = Math.max(...pieces.map((piece) => piece.run.size));
  const whole = (value: number): number => Math.ceil(value * density) / density;
  const side = whole(line + size * 0.15 + Math.abs(shadow?.x ?? 0));
  const above = whole(line + size * 0.1 + Math.max(0, shadow?.y ?? 0));
  const below = whole(line + size * 0.15 + Math.max(0, -(shadow?.y ?? 0)));
  return {
    x: -side,
    y: -above,
    width: whole(block.width) + 2 * side,
    height: whole(block.height) + above + below,
  };
}

export function drawText(context: CanvasRenderingContext2D, pieces: TextPiece[], look: TextLook): void {
  const { outline, shadow } = look;
  const shade = (color: Color, alpha = 1): string => css(look.grey ? greyOf(color) : color, alpha);
  context.lineJoin = 'round';
  const each = (visit: (piece: TextPiece, baseline: number) => void): void => {
    for (const piece of pieces) {
      context.font = cssFont(piece.run);
      visit(piece, piece.y + piece.run.size * LETTER_MIDDLE);
    }
  };
  /** All outlines come first, so that none covers the letter beside it. */
  const lines = (color?: string): void =>
    each(({ text, run, x }, baseline) => {
      // A label's outline width is that of the whole line, half of which lies under the letters; a tag's is only the
      // visible half.
      const edge = run.outline ? { color: run.outline.color, width: run.outline.width * 2 } : outline;
      if (!edge || edge.width <= 0) return;
      context.lineWidth = edge.width;
      context.strokeStyle = color ?? shade(edge.color);
      context.strokeText(text, x, baseline);
    });
  const letters = (color?: string): void =>
    each(({ text, run, x }, baseline) => {
      context.fillStyle = color ?? shade(run.color ?? look.color);
      context.fillText(text, x, baseline);
    });

  if (shadow) {
    context.save();
    context.translate(shadow.x, -shadow.y);
    const color = shade(shadow.color, shadow.alpha);
    // Either the outlines or the letters cast the shadow: they overlap, which a translucent shadow would show.
    if (outline) lines(color);
    else letters(color);
    context.restore();
  }
  lines();
  letters();
}
