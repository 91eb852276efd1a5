import { expect, test } from 'vitest';
import { _getLevelItemWithFlag, richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';

const plain = (text: string, level = 1, keepBrackets = false) =>
  richStrCfgToColor(text, '#', '#EE6D17', '#000000', false, keepBrackets, false, level).replace(
    /^<color=#000000>(.*)<\/color>$/s,
    '$1',
  );

test('marked parts are highlighted inside the normal colour', () => {
  expect(richStrCfgToColor('攻击+#3#点', '#', '#EE6D17')).toBe(
    '<b><color=#000000>攻击+<color=#EE6D17>3</color>点</color></b>',
  );
  expect(richStrCfgToColor(undefined, '#', '#EE6D17')).toBe('');
});

test.each([
  ['line breaks', 'a\\nb@c', 'a\nb\nc'],
  ['hidden parts', 'a{x{y}b{}c{d', 'abc{d'],
  ['only the first bracket', 'a[x]b[y]', 'ab[y]'],
])('%s', (_, text, expected) => expect(plain(text)).toBe(expected));

test('a text has a variant for each level', () => {
  const text = '获得$一；二；三$奖励';
  expect([1, 2, 5].map((level) => plain(text, level))).toEqual(['获得一；奖励', '获得二；奖励', '获得奖励']);
  expect(_getLevelItemWithFlag('50$', 0)).toMatchObject({ all: '50$', center: '' });
});

test('markers without a value vanish', () => {
  expect(richStrCfgToNSkill('+n/+n', 3, 'n')).toBe('+3/+');
  expect(richStrCfgToNSkill('+n/+n', [0, 4], 'n')).toBe('+0/+4');
});
