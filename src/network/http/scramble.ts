import lz from 'lz-string';

/*
 * Each code point becomes four digits in a number system whose digits are the characters of the key, and the result is
 * compressed. Two zeros before an upper-case digit are written by making that digit lower-case. So a key has only
 * distinct characters and no lower-case letters; 33 of them are enough for every code point.
 */

const [CAPITAL_A, SMALL_A, SMALL_Z] = [65, 97, 122];

export function scramble(text: string, key: string): string {
  const digits = [...key];
  const base = digits.length;
  const points = [...text];
  points.push(points.shift() ?? '');
  let out = '';
  for (const char of points) {
    const code = char.codePointAt(0);
    if (code === undefined) continue;
    const high = Math.floor(code / base ** 2);
    const third = digits[Math.floor(code / base) % base]!;
    const tail = digits[code % base]!;
    if (high % base ** 2 === 0 && third >= 'A' && third <= 'Z') out += third.toLowerCase() + tail;
    else out += digits[Math.floor(high / base) % base]! + digits[high % base]! + third + tail;
  }
  return lz.compressToEncodedURIComponent(out);
}

/** Null when the text was not scrambled under this key. */
export function unscramble(text: string, key: string): string | null {
  const packed = lz.decompressFromEncodedURIComponent(text);
  if (!packed) return null;
  const base = key.length;
  const values = new Int16Array(0x10000).fill(-1);
  for (let value = 0; value < base; value++) values[key.charCodeAt(value)] = value;
  let rest = '';
  let last = '';
  let code = 0;
  let count = 0;
  // The server's tables are large: letter by letter, without lists.
  for (let i = 0; i < packed.length; i++) {
    let letter = packed.charCodeAt(i);
    if (letter >= SMALL_A && letter <= SMALL_Z) {
      if (count > 0) return null;
      letter -= SMALL_A - CAPITAL_A;
      count = 2;
    }
    const value = values[letter]!;
    if (value < 0) return null;
    code = code * base + value;
    if (++count < 4) continue;
    if (code > 0x10ffff) return null;
    rest += last;
    last = String.fromCodePoint(code);
    code = 0;
    count = 0;
  }
  return last + rest;
}
