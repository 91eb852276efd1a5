import { expect, test } from 'vitest';
import { roomTalentSheet } from '#content/modes/roomTalents';
import { talentText } from '#src/framework/text/talentText';

test('no talent text promises to add 0, and each placeholder is filled', () => {
  const texts = roomTalentSheet.map(talentText);
  expect(texts.filter((text) => /\+#0#|[a-z]|undefined/.test(text))).toEqual([]);
  expect(texts).toContainEqual(expect.stringContaining('随机#2个#精灵获得生命+#1#，每过#4回合#攻击和生命再加#1#'));
});
