import type { Color, Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { type FontStyle, services } from '../core/services';

export type TextAlign = 'left' | 'center' | 'right';

export interface Outline {
  color: Color;
  width: number;
}

/** Text of one look. What is left out comes from the label that shows it. */
export interface TextRun extends FontStyle {
  text: string;
  italic?: boolean;
  color?: Color;
  outline?: Outline;
}

/** A stretch of one line in one look. */
export interface TextPiece {
  text: string;
  run: TextRun;
  /** The left edge, from the left edge of the block. */
  x: number;
  /** The middle of its letters, down from the top of the block. */
  y: number;
  width: number;
}

export interface TextLine {
  pieces: TextPiece[];
  width: number;
}

/** Text broken into lines: labels take their size from it and painters draw just these pieces. */
export interface TextBlock {
  lines: TextLine[];
  width: number;
  height: number;
}

export interface TextOptions {
  /** Lines wrap at this width; never when absent. */
  maxWidth?: number;
  /** Height of every line; 1.25 times its largest font when absent or 0. */
  lineHeight?: number;
  /** The last line that still shows ends in "…" when there are more. No limit when absent or 0. */
  maxLines?: number;
  align?: TextAlign;
  /** Whether a word that is longer than a line stays in one piece, up to `LONGEST_WORD` letters. */
  keepWords?: boolean;
}

/** Sums of widths miss the width of a line by a hair, which mustn't push a word to the next line. */
const HAIR = 0.01;
const MORE = '…';
/** What is longer, such as a name that somebody has chosen, reads better in two lines than in tiny letters. */
const LONGEST_WORD = 16;

/** How far the middle of the letters lies above the line they stand on, as a part of the font size. */
export const LETTER_MIDDLE = 0.38;

const OPENING = '（《【「『〈“‘(\\[{<￥$';
const CLOSING = '，。！？；：、）》】」』〉”’…—～·％%,.!?;:)\\]}>\\p{M}\\p{Emoji_Modifier}';

/**
 * What stays together: a word with the marks around it, or one Chinese character with those that may not begin or end a
 * line. Everything below U+2E80 is written in words; the gaps in the range are opening quotation marks.
 */
const UNIT = new RegExp(
  `[ \\t]+|[${OPENING}]*(?:[!-\\u2017\\u2019-\\u201b\\u201d-\\u2e7f]+|[^])(?:[${CLOSING}]|\\u200d[^])*`,
  'gu',
);

interface Range {
  from: number;
  to: number;
}

/** One text made of several runs, measured across their borders. */
class RunText {
  readonly text: string;

  constructor(readonly runs: readonly TextRun[]) {
    this.text = runs.map((run) => run.text).join('');
  }

  width({ from, to }: Range): number {
    let sum = 0;
    this._each(from, to, (text, run) => {
      sum += services.measureText(text, run);
    });
    return sum;
  }

  pieces({ from, to }: Range): TextPiece[] {
    const pieces: TextPiece[] = [];
    let x = 0;
    this._each(from, to, (text, run) => {
      const width = services.measureText(text, run);
      pieces.push({ text, run, x, y: 0, width });
      x += width;
    });
    return pieces;
  }

  /** The run that a place belongs to; it sets the height of an empty line. */
  runAt(at: number): TextRun {
    let end = 0;
    for (const run of this.runs) {
      end += run.text.length;
      if (at < end) return run;
    }
    return this.runs[this.runs.length - 1]!;
  }

  private _each(from: number, to: number, visit: (text: string, run: TextRun) => void): void {
    let start = 0;
    for (const run of this.runs) {
      const text = run.text.slice(Math.max(0, from - start), Math.max(0, to - start));
      if (text) visit(text, run);
      start += run.text.length;
    }
  }
}

/** Breaks runs of text into lines. There is always one line, which an empty text leaves empty. */
export function layoutText(runs: readonly TextRun[], options: TextOptions = {}): TextBlock {
  const source = new RunText(runs);
  const maxWidth = options.maxWidth || Number.POSITIVE_INFINITY;
  const ranges = breakLines(source, maxWidth, options.keepWords ?? false);
  const maxLines = options.maxLines || Number.POSITIVE_INFINITY;
  const lines: TextLine[] = ranges.slice(0, maxLines).map((range) => toLine(source.pieces(range)));
  if (ranges.length > maxLines) lines[maxLines - 1] = shorten(source, ranges[maxLines - 1]!, maxWidth);

  const width = Math.max(...lines.map((line) => line.width));
  let height = 0;
  lines.forEach((line, i) => {
    const sizes = line.pieces.map((piece) => piece.run.size);
    const largest = sizes.length > 0 ? Math.max(...sizes) : source.runAt(ranges[i]!.from).size;
    const lineHeight = options.lineHeight || largest * 1.25;
    const left = (width - line.width) * { left: 0, center: 0.5, right: 1 }[options.align ?? 'left'];
    const baseline = height + lineHeight / 2 + largest * LETTER_MIDDLE;
    for (const piece of line.pieces) {
      piece.x += left;
      piece.y = baseline - piece.run.size * LETTER_MIDDLE;
    }
    height += lineHeight;
  });
  return { lines, width, height };
}

/** The upper left corner of a block in the space of the node that shows it. */
export function blockCorner(node: Node, block: TextBlock, align: TextAlign, vertical: number): Vec2 {
  const across = { left: 0, center: 0.5, right: 1 }[align];
  return {
    x: -node.anchorX * node.width + (node.width - block.width) * across,
    y: (1 - node.anchorY) * node.height - (node.height - block.height) * vertical,
  };
}

const toLine = (pieces: TextPiece[]): TextLine => ({
  pieces,
  width: pieces.reduce((sum, piece) => sum + piece.width, 0),
});

function breakLines(source: RunText, maxWidth: number, keepWords: boolean): Range[] {
  const lines: Range[] = [];
  let from = 0;
  for (const paragraph of source.text.split('\n')) {
    const whole = { from, to: from + paragraph.length };
    if (maxWidth === Number.POSITIVE_INFINITY || source.width(whole) <= maxWidth + HAIR) lines.push(whole);
    else lines.push(...wrap(source, whole, maxWidth, keepWords));
    from = whole.to + 1;
  }
  return lines;
}

function wrap(source: RunText, whole: Range, maxWidth: number, keepWords: boolean): Range[] {
  const lines: Range[] = [];
  const line = { from: whole.from, to: whole.from };
  // `width` reaches up to the last letter; `hanging` is that of the spaces behind it, which may hang over the edge.
  let width = 0;
  let hanging = 0;
  const begin = (next: number): void => {
    line.from = next;
    line.to = next;
    width = 0;
    hanging = 0;
  };
  const close = (next: number): void => {
    lines.push({ ...line });
    begin(next);
  };
  for (const match of source.text.slice(whole.from, whole.to).matchAll(UNIT)) {
    const unit = { from: whole.from + match.index, to: whole.from + match.index + match[0].length };
    const unitWidth = source.width(unit);
    if (match[0].trim() === '' && match[0] !== '\u3000') {
      hanging += unitWidth;
      continue;
    }
    if (width + hanging + unitWidth > maxWidth + HAIR) {
      if (line.to > line.from) close(unit.from);
      // What fills a line by itself leaves no room for spaces ahead of it.
      else begin(unit.from);
    }
    if (unitWidth > maxWidth + HAIR && !(keepWords && match[0].length <= LONGEST_WORD)) {
      for (const letter of match[0]) {
        const end = line.to === line.from ? unit.from : line.to;
        const letterWidth = source.width({ from: end, to: end + letter.length });
        if (line.to > line.from && width + letterWidth > maxWidth + HAIR) close(end);
        line.to = end + letter.length;
        width += letterWidth;
      }
      continue;
    }
    line.to = unit.to;
    width += hanging + unitWidth;
    hanging = 0;
  }
  if (line.to > line.from || lines.length === 0) lines.push({ ...line });
  return lines;
}

/** Takes letters off the end of a line until "…" fits behind them. */
function shorten(source: RunText, range: Range, maxWidth: number): TextLine {
  const run = source.runAt(Math.max(range.from, range.to - 1));
  const room = maxWidth - services.measureText(MORE, run);
  const letters = [...source.text.slice(range.from, range.to)];
  let to = range.to;
  while (letters.length > 0 && source.width({ from: range.from, to }) > room + HAIR) to -= letters.pop()!.length;
  const pieces = source.pieces({ from: range.from, to });
  const last = pieces.pop() ?? { text: '', run, x: 0, y: 0, width: 0 };
  const text = last.text + MORE;
  pieces.push({ ...last, text, width: services.measureText(text, last.run) });
  return toLine(pieces);
}
