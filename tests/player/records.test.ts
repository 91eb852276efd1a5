import { expect, test } from 'vitest';
import { gg } from '#src/framework/gg';
import { readSave, readServerRecord } from '#src/player/record/readRecord';
import { makeSaveRecord } from '#src/player/record/SaveRecord';
import { playerWorld } from './fixture';

test.each([
  ['nothing', null],
  ['what a reset leaves', { reset: 1 }],
])('with %s in the cloud the player is new, and is uploaded at once', async (_what, save) => {
  const { user, server } = await playerWorld({ save });
  const face = { headIcon: 'http://game.test/a.png', name: '小苗' };
  expect(user.isNew).toBe(true);
  expect(user.data).toEqual({ ...makeSaveRecord('2.0.0'), userinfo: face });
  expect(server.save).toEqual(user.data);
});

test('an old record gets the new fields and loses those that are gone', async () => {
  const save = {
    dVer: '1.0.3',
    guide: [1, 2],
    roundAllNum: 9,
    foo: 1,
    teamEditor: { team1Data: [3], currTeamIndex: 2 },
  };
  const { user } = await playerWorld({ save });
  expect(user.isNew).toBe(false);
  expect(user.data).toMatchObject({ dVer: '1.0.3', guide: [1, 2], roundAllNum: 9, currPvpUsedMap: 101 });
  expect(user.data).not.toHaveProperty('foo');
  // what is missing inside stays missing: its readers know what that means
  expect(user.data.teamEditor).toEqual({ team1Data: [3], currTeamIndex: 2 });
  expect([user.is011PrePlayer(), user.isNewPlayerVer1(), user.checkIsOn007Low()]).toEqual([true, true, false]);
});

test('a damaged field gets its default and harms no other', () => {
  const record = readSave(
    {
      score: '15',
      guide: '[1,2]',
      isPvpGuideOver: 'false',
      exportData: null,
      roundAllNum: Number.NaN,
      timePlantCards: [],
      gameData: 'nonsense',
      teamEditor: { team1Data: 7, team2Data: [4], currTryUseType: 3 },
      enterN: 12,
    },
    '2.0.0',
  );
  expect(record).toEqual({
    ...makeSaveRecord('2.0.0'),
    score: 15,
    guide: [1, 2],
    teamEditor: { team2Data: [4], currTryUseType: 3 },
    enterN: 12,
  });
});

test('a record that can’t be read is never taken for a new player’s', async () => {
  const { user, uploads, pass } = await playerWorld();
  expect(() => user.setDataFormServer('{"score":')).toThrow();
  expect(() => user.setDataFormServer('7')).toThrow();
  await pass(1000);
  expect(uploads()).toBe(0);
});

test('the login reply is read with its numbers mended, and loses neither plants nor unknown fields', () => {
  const record = readServerRecord({
    goldCoin: '120',
    diamonds: null,
    userExpInfo: { userRating: 4 },
    physicalStrengthData: { userPhysicalStrength: 3, maxPhysicalStrength: '5' },
    userCardMap: { 3: '{"id":3,"level":4,"excessCardsNum":2,"extra":1}', 5: '{"id":5,', 8: { id: 8, level: 2 } },
    somethingNew: { a: 1 },
  });
  expect(record).toMatchObject({ goldCoin: 120, diamonds: 0, somethingNew: { a: 1 } });
  expect(record.userExpInfo).toEqual({ userRating: 4, userExp: 0, needExp: 0 });
  expect(record.physicalStrengthData).toMatchObject({ userPhysicalStrength: 3, maxPhysicalStrength: 5 });
  expect(Object.values(record.userCardMap).map((text) => JSON.parse(text))).toEqual([
    { id: 3, level: 4, excessCardsNum: 2, extra: 1 },
    { id: 5, level: 1, excessCardsNum: 0 },
    { id: 8, level: 2, excessCardsNum: 0 },
  ]);
});

test('only values that are written through getServerData are kept', async () => {
  const { user } = await playerWorld({ server: { diamonds: 5 } });
  Object.assign(user.serverData, { diamonds: 900 });
  expect(user.serverData.diamonds).toBe(5);
  user.getServerData().diamonds = 900;
  expect(gg.userMgr.serverData.diamonds).toBe(900);
});
