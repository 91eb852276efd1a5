import type { FontStyle } from '../core/services';

/** Widths of letters as parts of the font size. All other Latin letters are taken as 0.56, everything above as 1. */
const WIDTHS: Record<string, number> = {
  ...Object.fromEntries([..." !,.:;|ijl'`I"].map((c) => [c, 0.28])),
  ...Object.fromEntries([...'frt()[]-/\\*°"'].map((c) => [c, 0.38])),
  ...Object.fromEntries([...'mwMW%@&'].map((c) => [c, 0.86])),
};

/** Widths close to those of the game's font, the same on every machine. */
export function tableWidth(text: string, font: FontStyle): number {
  let sum = 0;
  for (const c of text) sum += WIDTHS[c] ?? (c < '\u0250' ? 0.56 : 1);
  return sum * font.size * (font.bold ? 1.03 : 1);
}
