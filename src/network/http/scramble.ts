import lz from 'lz-string';

/*
 * Each code point becomes four digits in a number system whose digits are the characters of the key, and the result is
 * compressed. Two zeros before an upper-case digit are written by making that digit lower-case. So a key has only
 * distinct characters and no lower-case letters; 33 of them are enough for every code point.
 */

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
  const zeros = key[0]!.repeat(2);
  const digits = packed.replace(/[a-z]/g, (letter) => zeros + letter.toUpperCase());
  const base = key.length;
  const values = new Map([...key].map((digit, value) => [digit, value]));
  const points: string[] = [];
  for (let i = 0; i + 4 <= digits.length; i += 4) {
    let code = 0;
    for (let j = i; j < i + 4; j++) code = code * base + (values.get(digits[j]!) ?? Number.NaN);
    if (!(code <= 0x10ffff)) return null;
    points.push(String.fromCodePoint(code));
  }
  points.unshift(points.pop() ?? '');
  return points.join('');
}
