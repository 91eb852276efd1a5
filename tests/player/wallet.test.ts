import { expect, onTestFinished, test, vi } from 'vitest';
import { setErrorHandler } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import type { ExpRow } from '#src/tables/server/index';
import { owned, playerWorld } from './fixture';

const holdings = {
  goldCoin: 30,
  diamonds: 20,
  arenaCoin: 1,
  physicalStrengthData: {
    userPhysicalStrength: 3,
    maxPhysicalStrength: 5,
    physicalStrengthRecoveryNeedTime: 5 * MINUTE,
  },
};

test.each([
  ['more gold than there is', -50, Ecurrency.JB, { goldCoin: 0 }, { totalGetGold: 0 }, { spendGoldCoinV1: 50 }, []],
  ['a part of a coin', 2.7, Ecurrency.JB, { goldCoin: 32 }, { totalGetGold: 2.7 }, {}, [['goldGained', [2.7]]]],
  ['stamina', -2, Ecurrency.TL, {}, {}, { spendPhysicalStrengthV1: 2 }, [['staminaSpent', [2]]]],
  ['diamonds', -5, Ecurrency.Jewel, { diamonds: 15 }, { totalConsumeDiamond: 5 }, {}, [['diamondsSpent', [5]]]],
  ['arena coins', 4, Ecurrency.PVPGold, { arenaCoin: 5 }, {}, {}, []],
])('%s', async (_what, amount, currency, server, save, spent, deeds) => {
  const hear = vi.fn();
  const world = await playerWorld({ server: holdings, upper: { counters: { hear } } });
  expect(world.user.changeCurrency(amount, currency)).toBe(true);
  expect(world.user.serverData).toMatchObject(server);
  expect(world.user.data).toMatchObject(save);
  expect(hear.mock.calls).toEqual(deeds);
  await world.pass(100);
  const requests = world.server.requests.map(({ path, body }) => [path.split('/').at(-1), body.spendNum]);
  expect(Object.fromEntries(requests)).toEqual(spent);
});

test('a change without an amount changes nothing', async () => {
  const { user } = await playerWorld({ server: holdings });
  expect([user.changeCurrency(null, Ecurrency.JB), user.changeCurrency(Number.NaN, Ecurrency.JB)]).toEqual([
    undefined,
    undefined,
  ]);
  expect(user.JB).toBe(30);
});

test('a list of rewards is credited once and reported together', async () => {
  const plants: Record<number, [number, number]> = { 3: [1, 1], 8: [2, 1] };
  const world = await playerWorld({ server: { ...holdings, ...owned({ 3: 2 }) }, plants });
  const { user, reports } = world;
  user.batchUpdateCurrency(
    [
      { type: EAwardType.PLANT, cardid: 3, num: 2 },
      { type: EAwardType.PLANT, cardid: 8, num: 3 },
      { type: EAwardType.GOLD, cardid: null, num: 10 },
      { type: EAwardType.JEWEL, cardid: null, num: 99, muteSave: true },
      { type: EAwardType.SUNCARD, cardid: null, num: 1 },
    ],
    '邮件',
  );
  expect([user.getMyPlant(3), user.getMyPlant(8)]).toEqual([
    { id: 3, level: 2, excessCardsNum: 2 },
    { id: 8, level: 1, excessCardsNum: 2 },
  ]);
  expect([user.JB, user.serverData.diamonds, user.getPropNum(EAwardType.SUNCARD)]).toEqual([40, 20, 1]);
  expect(reports).toHaveBeenCalledTimes(1);
  const changes = reports.mock.calls[0]![1]!.resources_change_info as Record<string, unknown>[];
  expect(changes.map((change) => [change.resource_id, change.resource_category, change.stock_after_change])).toEqual([
    [3, '植物', 2],
    [8, '植物', 2],
    [2, '道具', 40],
    [10, '道具', 1],
  ]);
  user.batchUpdateCurrency([{ type: EAwardType.GOLD, cardid: null, num: 1 }]);
  expect(reports).toHaveBeenCalledTimes(1);
});

test('rewards are credited in full, even if listeners fail', async () => {
  const world = await playerWorld({ server: holdings, plants: { 8: [2, 1] } });
  const { user } = world;
  const faults: unknown[] = [];
  setErrorHandler((error) => faults.push(error));
  onTestFinished(() => setErrorHandler(null));
  const fail = (): never => {
    throw new Error('a page of yesterday');
  };
  for (const event of ['Card_GetUpudate', 'OnUserCoinChange'] as const) gg.eventManager.on(event, fail);
  user.batchUpdateCurrency([
    { type: EAwardType.PLANT, cardid: 8, num: 3 },
    { type: EAwardType.GOLD, cardid: null, num: 10 },
    { type: EAwardType.JEWEL, cardid: null, num: 5 },
  ]);
  expect([user.getMyPlant(8)?.excessCardsNum, user.JB, user.serverData.diamonds]).toEqual([2, 40, 25]);
  expect(faults).toHaveLength(3);
});

test.each([
  ['one point, and what has passed of the next', 540_000, 4, 'next', '00:01:00'],
  ['not yet', 299_000, 3, 'kept', '00:00:01'],
  ['full', 1000_000, 5, -1, ''],
  ['begun before the clock was set back', -7200_000, 3, 'now', '00:05:00'],
])('stamina comes back: %s', async (_what, elapsed, stamina, period, text) => {
  const { user, events, clock } = await playerWorld({ server: holdings });
  const begun = clock.now() - elapsed;
  user.setTLT(begun);
  user.updateTlTime();
  expect(user.TL).toBe(stamina);
  const expected = { now: clock.now(), kept: begun, next: begun + 5 * MINUTE }[period] ?? period;
  expect(user.getTLServerData().physicalStrengthLastRecoveryTime).toBe(expected);
  expect(events.at(-1)).toBe(`updateTlTime "${text}"`);
});

test('stamina that is spent at the cap does not come back for the time spent there', async () => {
  const { user, clock } = await playerWorld({ server: holdings });
  user.changeCurrency(2, Ecurrency.TL);
  clock.advance(60 * MINUTE);
  user.changeCurrency(-2, Ecurrency.TL);
  user.updateTlTime();
  expect(user.TL).toBe(3);
  clock.advance(5 * MINUTE + 1);
  user.updateTlTime();
  expect(user.TL).toBe(4);
});

const expConfig = [100, 150, 0].map((needExp, i): ExpRow => ({ id: i + 1, needExp }));

test.each([
  ['a new record rises at once', { userRating: 1, userExp: 0, needExp: 0 }, 0, [2, 0, 150]],
  ['several levels', { userRating: 1, userExp: 90, needExp: 100 }, 260, [3, 10, 0]],
  ['the last level', { userRating: 3, userExp: 10, needExp: 0 }, 500, [3, 500, 0]],
  ['a level that no table knows', { userRating: 7, userExp: 0, needExp: 0 }, 5, [7, 5, 0]],
])('experience: %s', async (_what, userExpInfo, exp, [userRating, userExp, needExp]) => {
  const addLvUpNum = vi.fn();
  const { user } = await playerWorld({
    server: { userExpInfo },
    tables: { expConfig },
    upper: { gameMgr: { addLvUpNum } },
  });
  user.updatePlayData(null, exp);
  expect(user.getPlayerData()).toEqual({ userRating, userExp, needExp });
  expect(addLvUpNum).toHaveBeenCalledTimes(userRating! - userExpInfo.userRating);
});
