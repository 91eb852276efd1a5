import { expect, test } from 'vitest';
import { compress, decompressing } from '#src/network/http/lzText';
import { Repeated, scramble, unscramble } from '#src/network/http/scramble';
import { allOf, inSlices, type Steps } from '#src/network/http/steps';

const KEY = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ';
const long = JSON.stringify(Array.from({ length: 5000 }, (_, i) => ({ id: i, name: `植物${i}🌱` })));

test.each(['a', '{"gold":1}', '土豆地雷 🥔👨‍👩‍👧', '\u0000\uffff\u{10ffff}', '\ud83d', long])(
  'a scrambled text comes back whole: %.20s',
  (text) => {
    const sent = scramble(text, KEY);
    expect(sent).toMatch(/^[\w+-]+$/);
    expect(unscramble(sent, KEY)).toBe(text);
  },
);

test.each(['{"error":0}', '', '<html>', scramble('{"gold":1}', '!"#%&()*+,-./:;<=>?@[]^_{|}~0123456789')])(
  'a text that wasn’t scrambled with the key is recognised: %s',
  (text) => {
    expect(unscramble(text, KEY)).toBeNull();
  },
);

test.each([
  ['a', 'IZA'],
  ['aaaaaaa', 'IY3I'],
  ['植植植', 'rCWKA'],
  ['banana bandana', 'EYQwduIASmAmkg'],
])('other servers and clients compress %s in the same way', (text, packed) => {
  const letters = Uint16Array.from(text, (letter) => letter.charCodeAt(0));
  expect(compress(letters)).toBe(packed);
  expect(allOf(decompressing(packed))).toEqual(letters);
});

test('a text for many players reaches each as if it were theirs alone', () => {
  const repeated = new Repeated(`${long}{"Aa":"zZ"}`);
  const keys = [KEY, [...KEY.slice(0, 10)].reverse().join('') + KEY.slice(10), [...KEY].reverse().join(''), `${KEY}!`];
  for (const key of [...keys, KEY]) expect(repeated.under(key)).toBe(scramble(repeated.text, key));
});

test('a touch is handled between the steps of a long answer', async () => {
  const heard: string[] = [];
  function* long(): Steps<string> {
    for (let i = 0; i < 10; i++) {
      const end = Date.now() + 10;
      while (Date.now() < end);
      yield;
    }
    return 'answer';
  }
  setTimeout(() => heard.push('touch'));
  heard.push(await inSlices(long()));
  expect(heard).toEqual(['touch', 'answer']);
});
