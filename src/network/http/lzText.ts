import type { Steps } from './steps';

/*
 * LZ-String compression with six bits a character. A text is cut into phrases, each of which is an earlier one and one
 * more letter, and every phrase is written as the number of that earlier one. Letters have numbers, too; where one comes
 * for the first time, it is written itself, behind a mark.
 */

const [SHORT_LETTER, LONG_LETTER, END, FIRST_NUMBER] = [0, 1, 2, 3];

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+-';

/** Numbers are written from their lowest bit on, and characters are filled from their highest bit on. */
const charOf = new Uint8Array(64);
const bitsOf = new Int8Array(128).fill(-1);
for (let i = 0; i < 64; i++) {
  let turned = 0;
  for (let bit = 0; bit < 6; bit++) if (i & (1 << bit)) turned |= 32 >> bit;
  charOf[turned] = ALPHABET.charCodeAt(i);
  bitsOf[ALPHABET.charCodeAt(i)] = turned;
}
// In addresses a plus is decoded as a space, so a space is read as a plus.
bitsOf[' '.charCodeAt(0)] = bitsOf['+'.charCodeAt(0)]!;

/** How many bits a number takes when `count` numbers have been given out. */
const widthOf = (count: number): number => 32 - Math.clz32(count);

/** The phrases that continue the same one by a letter form a chain: `latest` begins it, `earlier` leads on. */
const roomFor = (letters: number) => ({
  letters,
  latest: new Int32Array(letters * 2 + FIRST_NUMBER),
  earlier: new Int32Array(letters * 2 + FIRST_NUMBER),
  ending: new Uint16Array(letters * 2 + FIRST_NUMBER),
  phrases: new Int32Array(letters + 1),
});
/** Reused, and as large as the longest text so far: a server would otherwise clear megabytes for each answer. */
let room = roomFor(1000);

/**
 * Returns the numbers of the text's phrases. The first occurrence of a letter is written as `~letter`, which is
 * negative.
 */
export function phrasesOf(letters: Uint16Array): Int32Array {
  if (letters.length > room.letters) room = roomFor(letters.length);
  const { earlier, ending, latest, phrases } = room;
  const numbers = new Map<number, number>();
  const unwritten = new Map<number, number>();
  let given = FIRST_NUMBER;
  let length = 0;
  const add = (phrase: number): void => {
    const letter = unwritten.size > 0 ? unwritten.get(phrase) : undefined;
    phrases[length++] = letter === undefined ? phrase : ~letter;
    if (letter !== undefined) unwritten.delete(phrase);
  };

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
      latest[single] = 0;
      numbers.set(letter, single);
      unwritten.set(single, letter);
    }
    if (phrase > 0) {
      add(phrase);
      earlier[given] = latest[phrase]!;
      ending[given] = letter;
      latest[given] = 0;
      latest[phrase] = given++;
    }
    phrase = single;
  }
  if (phrase > 0) add(phrase);
  return phrases.slice(0, length);
}

/** Writes the phrases as compressed text. `letterFor` may replace each letter. */
export function write(phrases: Int32Array, letterFor = (letter: number): number => letter): string {
  const out = new Uint8Array(phrases.length * 8 + 8);
  let length = 0;
  let bits = 0;
  let held = 0;
  const add = (value: number, width: number): void => {
    bits |= value << held;
    for (held += width; held >= 6; held -= 6) {
      out[length++] = charOf[bits & 63]!;
      bits >>= 6;
    }
  };
  // Counts the numbers as a reader does, who learns of a letter only where it is written.
  let count = 2;
  for (const phrase of phrases) {
    if (phrase >= 0) {
      add(phrase, widthOf(count++));
      continue;
    }
    const letter = letterFor(~phrase);
    const isShort = letter < 256;
    add(isShort ? SHORT_LETTER : LONG_LETTER, widthOf(count));
    add(letter, isShort ? 8 : 16);
    count += 2;
  }
  add(END, widthOf(count));
  out[length++] = charOf[bits]!;
  return new TextDecoder().decode(out.subarray(0, length));
}

export const compress = (letters: Uint16Array): string => write(phrasesOf(letters));

/** Phrases between two yields: a long text would take too long at once. */
const PHRASES = 4096;

/**
 * Decompresses a text in steps. Null when it isn't compressed, or holds more than `most` letters: a few characters can
 * stand for millions.
 */
export function* decompressing(text: string, most = Number.POSITIVE_INFINITY): Steps<Uint16Array | null> {
  let at = 0;
  let bits = 0;
  let held = 0;
  /** Reads a number of this many bits; -1 past the end, and at a character that isn't in the alphabet. */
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
  // Where each phrase stands among the letters: an earlier phrase and the letter that follows it.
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
    // Letter by letter: the phrase may reach into the letters that are being copied.
    else for (let i = length, from = starts[number]!; i < length + last; i++) letters[i] = letters[from++]!;
    length += last;
    if (starts.length % PHRASES === 0) yield;
  }
}
