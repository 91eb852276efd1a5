import { decompressing, phrasesOf, write } from './lzText';
import { allOf, type Steps } from './steps';

/*
 * Each code point becomes four digits in a number system whose digits are the characters of the key, and the result is
 * compressed. Two zeros before an upper-case digit are written by making that digit lower-case. So a key has only
 * distinct characters and no lower-case letters; 33 of them are enough for every code point.
 */

const [CAPITAL_A, CAPITAL_Z, SMALL_A, SMALL_Z] = [65, 90, 97, 122];
const TO_SMALL = SMALL_A - CAPITAL_A;

// The server's tables are large: everything goes letter by letter, without lists.

export const scramble = (text: string, key: string): string => write(phrasesOf(lettersOf(text, key)));

const isCapital = (letter: number): boolean => letter >= CAPITAL_A && letter <= CAPITAL_Z;

/**
 * Scrambles one text for many players. Its phrases are found once for all keys with capitals in the same places: only
 * their letters differ.
 */
export class Repeated {
  private _key = '';
  private _phrases: Int32Array = new Int32Array();

  constructor(readonly text: string) {}

  under(key: string): string {
    const first = this._key;
    const isAlike = (digit: string, i: number): boolean =>
      isCapital(digit.charCodeAt(0)) === isCapital(first.charCodeAt(i));
    if (key.length !== first.length || ![...key].every(isAlike)) {
      this._key = key;
      this._phrases = phrasesOf(lettersOf(this.text, key));
      return write(this._phrases);
    }
    const others = new Map<number, number>();
    for (let i = 0; i < key.length; i++) {
      others.set(first.charCodeAt(i), key.charCodeAt(i));
      if (isCapital(key.charCodeAt(i))) others.set(first.charCodeAt(i) + TO_SMALL, key.charCodeAt(i) + TO_SMALL);
    }
    return write(this._phrases, (letter) => others.get(letter)!);
  }
}

function lettersOf(text: string, key: string): Uint16Array {
  const base = key.length;
  const digits = Uint16Array.from(key, (digit) => digit.charCodeAt(0));
  const letters = new Uint16Array(text.length * 4);
  let length = 0;
  const write = (code: number): void => {
    const second = (code / base) | 0;
    const third = (second / base) | 0;
    const letter = digits[second % base]!;
    if (third % base ** 2 === 0 && isCapital(letter)) letters[length++] = letter + TO_SMALL;
    else {
      letters[length++] = digits[((third / base) | 0) % base]!;
      letters[length++] = digits[third % base]!;
      letters[length++] = letter;
    }
    letters[length++] = digits[code % base]!;
  };
  const first = text.codePointAt(0);
  if (first !== undefined) {
    for (let i = sizeOf(first); i < text.length; ) {
      const code = text.codePointAt(i)!;
      write(code);
      i += sizeOf(code);
    }
    write(first);
  }
  return letters.subarray(0, length);
}

const sizeOf = (code: number): number => (code > 0xffff ? 2 : 1);

/** How many letters are handled between two yields. */
const PART = 0x10000;

/** Null when the text was not scrambled under this key, or is longer than `most` characters. */
export const unscramble = (text: string, key: string, most?: number): string | null =>
  allOf(unscrambling(text, key, most));

export function* unscrambling(text: string, key: string, most = Number.POSITIVE_INFINITY): Steps<string | null> {
  const letters = yield* decompressing(text, 4 * most);
  if (!letters?.length) return null;
  const base = key.length;
  const values = new Int16Array(0x10000).fill(-1);
  for (let value = 0; value < base; value++) values[key.charCodeAt(value)] = value;
  const units = new Uint16Array(letters.length);
  let length = 0;
  let last = 0;
  let code = 0;
  let count = 0;
  for (let i = 0; i < letters.length; i++) {
    if (i % PART === 0) yield;
    let letter = letters[i]!;
    if (letter >= SMALL_A && letter <= SMALL_Z) {
      if (count > 0) return null;
      letter -= TO_SMALL;
      count = 2;
    }
    const value = values[letter]!;
    if (value < 0) return null;
    code = code * base + value;
    if (++count < 4) continue;
    if (code > 0x10ffff) return null;
    last = length;
    if (code > 0xffff) units[length++] = 0xd7c0 + (code >> 10);
    units[length++] = code > 0xffff ? 0xdc00 + (code & 0x3ff) : code;
    code = 0;
    count = 0;
  }
  return textOf(units.subarray(last, length)) + textOf(units.subarray(0, last));
}

/** Every runtime lets a function have this many arguments. */
const AT_ONCE = 8192;

function textOf(units: Uint16Array): string {
  let text = '';
  for (let i = 0; i < units.length; i += AT_ONCE)
    text += String.fromCharCode.apply(null, units.subarray(i, i + AT_ONCE) as unknown as number[]);
  return text;
}
