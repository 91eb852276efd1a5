import { expect, test } from 'vitest';
import { RuneMgr } from '#src/battle/runes/RuneMgr';
import { platformWorld } from '#tests/platform/fixture';

test('the lobby hears once, when runes and tables are both in, whatever came first', async () => {
  const { server, pass, toasts } = platformWorld();
  server.answer('rune/getConfigV1', { error: 0 });
  server.answer('rune/getV1', { error: 0, userRunes: { blue: { 7: [{ incrementId: '12', id: 7 }] } } });
  server.spoil('rune/getV1', 'error', 'refuse');
  const runes = new RuneMgr();
  let ready = 0;
  runes.initServerData(() => ready++);
  await pass(1000);
  expect(ready).toBe(0);
  server.answer('rune/getConfigV1', {
    error: 0,
    runeConfig: [],
    runeSkillValueConfig: [3, 1, 2].map((level) => ({ id: 7, level })),
  });
  await pass(5000);
  expect([ready, toasts.length]).toEqual([1, 3]);
  expect(runes.getRuneAllSkill(7).map(({ level }) => level)).toEqual([1, 2, 3]);
  runes.requestUserRunes((owned) => expect(owned).toEqual([{ incrementId: 12, id: 7 }]));
});
