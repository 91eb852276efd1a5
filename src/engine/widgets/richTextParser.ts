import { type Color, hex } from '../core/math';
import type { Outline, TextRun } from './TextLayout';

interface Look {
  size: number;
  bold: boolean;
  italic?: boolean;
  color?: Color;
  outline?: Outline;
}

interface OpenTag {
  name: string;
  change: Partial<Look>;
}

const TAG = /<(\/?)([a-z]+)((?:\s|=)[^<>]*)?\s*(\/?)>/gi;
const ENTITIES: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&amp;': '&' };

/**
 * Returns the look that a tag like `<size=30>` or `<outline width=2 color=#000000>` asks for; null if there is no such
 * tag.
 */
function readTag(name: string, attributes: string): Partial<Look> | null {
  const value = (key: string): string =>
    new RegExp(`(?:^|\\s)${key}\\s*=\\s*["']?([^\\s"'/]+)`, 'i').exec(attributes)?.[1] ?? '';
  const own = /^\s*=\s*["']?([^\s"'/]+)/.exec(attributes)?.[1] ?? '';
  switch (name) {
    case 'b':
      return { bold: true };
    case 'i':
      return { italic: true };
    case 'size':
      return Number(own) > 0 ? { size: Number(own) } : {};
    case 'color':
      return own.startsWith('#') ? { color: readColor(own) } : {};
    case 'outline':
      return { outline: { color: readColor(value('color') || '#000000'), width: Number(value('width')) || 1 } };
    default:
      return null;
  }
}

function readColor(text: string): Color {
  const short = /^#([\da-f])([\da-f])([\da-f])$/i.exec(text);
  return hex(
    short
      ? short
          .slice(1)
          .map((c) => c + c)
          .join('')
      : text,
  );
}

/**
 * Parts a text into runs of one look. Texts of the game are not always tidy: tags may be crossed, left open or closed
 * too often, and `</c>` closes a colour. What is no tag stays as text.
 */
export function parseRichText(source: string, base: Look): TextRun[] {
  const runs: TextRun[] = [];
  const open: OpenTag[] = [];
  let text = '';
  const finishRun = (): void => {
    if (text) runs.push({ ...Object.assign({}, base, ...open.map((tag) => tag.change)), text });
    text = '';
  };
  let end = 0;
  for (const match of source.matchAll(TAG)) {
    const [whole, slash, word, attributes = ''] = match;
    const name = word!.toLowerCase();
    text += plain(source.slice(end, match.index));
    end = match.index + whole.length;
    if (name === 'br') {
      text += '\n';
      continue;
    }
    const change = readTag(slash && name === 'c' ? 'color' : name, attributes);
    if (!change) text += plain(whole);
    else {
      finishRun();
      if (slash) close(open, name === 'c' ? 'color' : name);
      else open.push({ name, change });
    }
  }
  text += plain(source.slice(end));
  finishRun();
  return runs.length > 0 ? runs : [{ ...base, text: '' }];
}

const plain = (text: string): string =>
  text.replace(/\r\n?/g, '\n').replace(/&(?:lt|gt|amp);/g, (entity) => ENTITIES[entity]!);

/** Closes the innermost open tag of the name, also when others were opened after it. */
function close(open: OpenTag[], name: string): void {
  const at = open.findLastIndex((tag) => tag.name === name);
  if (at >= 0) open.splice(at, 1);
}

/** Escapes a player's text, so that it is shown just as it was written, whatever tags it holds. */
export const escapeRichText = (text: string): string =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');
