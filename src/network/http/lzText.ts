/*
 * LZ-String compression with six bits a character. A text is cut into phrases, each of which is an earlier one and one
 * more letter, and every phrase is written as the number of that earlier one. Letters have numbers, too; where one comes
 * for the first time, it is written itself, behind a mark.
 */

const [SHORT_LETTER, LONG_LETTER, END, FIRST_NUMBER] = [0, 1, 2, 3];

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+-';

/** Numbers begin with their lowest bit, which is the highest that is free in its character. */
const charOf = new Uint8Array(64);
const bitsOf = new Int8Array(128).fill(-1);
for (let i = 0; i < 64; i++) {
  let turned = 0;
  for (let bit = 0; bit < 6; bit++) if (i & (1 << bit)) turned |= 32 >> bit;
  charOf[turned] = ALPHABET.charCodeAt(i);
  bitsOf[ALPHABET.charCodeAt(i)] = turned;
}
// What an address does to a plus.
bitsOf[' '.charCodeAt(0)] = bitsOf['+'.charCodeAt(0)]!;

/** The bits of a number when so many have been given out. */
const widthOf = (count: number): number => 32 - Math.clz32(count);

export function compress(letters: Uint16Array): string {
  const out = new Uint8Array(letters.length * 6 + 8);
  let length = 0;
  let bits = 0;
  let held = 0;
  const write = (value: number, width: number): void => {
    bits |= value << held;
    for (held += width; held >= 6; held -= 6) {
      out[length++] = charOf[bits & 63]!;
      bits >>= 6;
    }
  };

  const numbers = new Map<number, number>();
  const unwritten = new Map<number, number>();
  let given = FIRST_NUMBER;
  // Whoever reads it counts along, but learns of a letter only where it is written.
  let count = 2;
  const writePhrase = (phrase: number): void => {
    const letter = unwritten.get(phrase);
    if (letter === undefined) {
      write(phrase, widthOf(count++));
      return;
    }
    unwritten.delete(phrase);
    const isShort = letter < 256;
    write(isShort ? SHORT_LETTER : LONG_LETTER, widthOf(count));
    write(letter, isShort ? 8 : 16);
    count += 2;
  };

  // What continues a phrase by one letter is a chain, the latest first.
  const most = letters.length * 2 + FIRST_NUMBER;
  const latest = new Int32Array(most);
  const earlier = new Int32Array(most);
  const ending = new Uint16Array(most);
  let phrase = 0;
  for (const letter of letters) {
    let next = latest[phrase]!;
    while (next > 0 && ending[next] !== letter) next = earlier[next]!;
    if (next > 0) {
      phrase = next;
      continue;
    }
    let single = numbers.get(letter);
    if (single === undefined) {
      single = given++;
      numbers.set(letter, single);
      unwritten.set(single, letter);
    }
    if (phrase > 0) {
      writePhrase(phrase);
      earlier[given] = latest[phrase]!;
      ending[given] = letter;
      latest[phrase] = given++;
    }
    phrase = single;
  }
  if (phrase > 0) writePhrase(phrase);
  write(END, widthOf(count));
  out[length++] = charOf[bits]!;
  return new TextDecoder().decode(out.subarray(0, length));
}

/** Null for what isn't such a text, or has more than `most` letters: a few characters can stand for millions. */
export function decompress(text: string, most = Number.POSITIVE_INFINITY): Uint16Array | null {
  let at = 0;
  let bits = 0;
  let held = 0;
  /** -1 behind the end, and where a character can't be. */
  const read = (width: number): number => {
    for (; held < width; held += 6) {
      const value = bitsOf[text.charCodeAt(at++)] ?? -1;
      if (value < 0) return -1;
      bits |= value << held;
    }
    const number = bits & ((1 << width) - 1);
    bits >>= width;
    held -= width;
    return number;
  };

  let letters = new Uint16Array(text.length * 8 + 64);
  let length = 0;
  // Where each phrase was first read; the letter behind it belongs to it.
  const starts = [0, 0, 0];
  const lengths = [0, 0, 0];
  let last = 0;
  for (;;) {
    const number = read(widthOf(starts.length));
    if (number === END) return letters.subarray(0, length);
    const isLetter = number === SHORT_LETTER || number === LONG_LETTER;
    const letter = isLetter ? read(number === SHORT_LETTER ? 8 : 16) : 0;
    if (number < 0 || letter < 0 || (last === 0 && !isLetter)) return null;
    if (isLetter) {
      starts.push(length);
      lengths.push(1);
    }
    if (last > 0) {
      starts.push(length - last);
      lengths.push(last + 1);
    }
    if (number >= starts.length) return null;
    last = isLetter ? 1 : lengths[number]!;
    if (length + last > most) return null;
    if (length + last > letters.length) {
      const larger = new Uint16Array((length + last) * 2);
      larger.set(letters);
      letters = larger;
    }
    if (isLetter) letters[length] = letter;
    // Letter by letter, since a phrase may begin with the one that it continues.
    else for (let i = length, from = starts[number]!; i < length + last; i++) letters[i] = letters[from++]!;
    length += last;
  }
}
