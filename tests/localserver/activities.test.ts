import { expect, test } from 'vitest';
import { rhythms } from '#content/rewards/activities/rhythms';
import { serverTables } from '#content/serverTables';
import { roundAt, roundOf } from '#localserver/calendar';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { DAY } from '#src/framework/data/TimeUtils';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { Desk } from './Desk';

const me = 'me';

/** A player of this minute, and what he does. */
async function visitor() {
  const desk = new Desk();
  const since = desk.now;
  await desk.change(() => desk.account(me));
  return {
    desk,
    ask: <P extends RequestPath>(path: P, body: Fields<P>) => desk.change(() => desk.ask(me, path, body)),
    account: (edit?: Parameters<Desk['account']>[1]) => desk.change(() => desk.account(me, edit)),
    /** Nothing comes of it when the pack isn't sold. */
    buy: (index: number, configId = 0) =>
      desk.change(() => {
        const order = desk.ask(me, 'shop/generateOrderV1', { index, configId });
        const fields = { index, configId, cpOrderNo: order?.indent ?? '', sessionKey: '' };
        return order && desk.ask(me, 'shop/giftPackBuyV1', fields);
      }),
    roundOf: (name: keyof typeof rhythms, number = 1) => roundOf(number, since, rhythms[name]),
  };
}

test('every day has one or two activities, and each comes again after 28 days with all its days', () => {
  const since = new Date(2026, 2, 20, 22).getTime();
  const at = (day: number) => new Date(2026, 2, 20 + day, 9).getTime();
  const names = Object.keys(rhythms) as (keyof typeof rhythms)[];
  for (let day = 7; day < 63; day++) {
    const running = names.filter((name) => roundAt(at(day), since, rhythms[name]));
    expect(running.length, `day ${day}`).toBeLessThanOrEqual(2);
    for (const name of names)
      expect(roundAt(at(day + 28), since, rhythms[name])?.day).toBe(roundAt(at(day), since, rhythms[name])?.day);
  }
  expect(roundAt(at(3), since, rhythms.fiveDays)).toBeNull();
  expect(roundAt(at(4), since, rhythms.fiveDays)).toMatchObject({
    number: 1,
    day: 1,
    end: new Date(2026, 2, 31).getTime(),
  });
});

const homes = [
  ['fiveDays', 10001, 'commercialActivity/xsFiveDayActivityHomePageV1'],
  ['slots', 10003, 'commercialActivity/xsDiamondsDrawHomePageV1'],
  ['treasure', 10005, 'commercialActivity/xsBoxHomePageV1'],
] as const;

test.each(homes)('%s opens and ends to the second, and begins anew', async (name, id, path) => {
  const { ask, desk, roundOf } = await visitor();
  await ask('userInfo/getRedPointDataV1', {});
  const [first, second] = [roundOf(name), roundOf(name, 2)];
  const moments = [
    [first.begin - 1, false],
    [first.begin, true],
    [first.end - 1, true],
    [first.end, false],
    [second.begin, true],
  ] as const;
  for (const [now, isOpen] of moments) {
    desk.now = now;
    const hub = await ask('commercialActivity/xsActivityHomePageV1', {});
    expect(hub?.userActivityOpenStateMap?.[id]).toBe(Number(isOpen));
    expect((hub?.activityCloseTime?.[id] ?? 0) > now).toBe(isOpen);
    expect((await ask(path, {})) !== null).toBe(isOpen);
  }
});

test('five days sell one pack a day in each row, and the last one brings the plant that was chosen', async () => {
  const { ask, buy, desk, roundOf } = await visitor();
  const home = () => ask('commercialActivity/xsFiveDayActivityHomePageV1', {});
  expect(await buy(1061)).toBeNull();
  desk.now = roundOf('fiveDays').begin;
  expect(await buy(1062)).toBeNull();
  for (let day = 0; day < 4; day++) {
    expect(await buy(1061 + day)).not.toBeNull();
    expect(await buy(1062 + day)).toBeNull();
    expect(await home()).toMatchObject({
      fiveDayDailyPurchasedStateMap: { 1: 1, 2: 0 },
      fiveDayActivityDayPurchasedMap: { 1: day + 1 },
    });
    desk.now += DAY;
  }
  const LAST = 1065;
  const cardId = findGoods(serverTables, LAST)!.options[0]!.configId;
  const choose = (plant: number) =>
    ask('commercialActivity/xsActivitySyncSelfCardIdV1', { giftPackId: LAST, cardId: plant });
  expect(await choose(-1)).toBeNull();
  await choose(cardId);
  expect((await home())?.fiveDayActivitySelfCardMap).toEqual({ [LAST]: cardId });
  expect(await buy(LAST)).toBeNull();
  expect(await buy(LAST, cardId)).toMatchObject({ reward2: [{ itemId: cardId, itemNum: 10 }] });
  expect((await home())?.fiveDayActivityDayPurchasedMap).toEqual({ 1: 5 });
});

test('each purchase brings a draw that wins more than its stake; what is left comes by mail', async () => {
  const { account, ask, buy, desk, roundOf } = await visitor();
  const round = roundOf('slots');
  desk.now = round.begin;
  await account((own) => (own.diamonds = 3000));
  const draw = () => ask('commercialActivity/xsDiamondsDrawDiamondsV1', {});
  expect(await draw()).toBeNull();
  for (let i = 0; i < 3; i++) await buy(1002);
  const before = (await account()).diamonds;
  const won = (await draw())!.reward.rewardNum;
  expect(won).toBeGreaterThan(30);
  expect((await account()).diamonds).toBe(before - 30 + won);
  expect(await ask('commercialActivity/xsDiamondsDrawHomePageV1', {})).toEqual({
    ...{ configTotalDrawNum: 5, userDrawNum: 1, remainingNum: 2, lastDrawNum: won },
  });
  desk.now = round.end + 90 * DAY;
  const { mails } = (await account()).secrets;
  expect(mails.at(-1)).toMatchObject({ createTime: round.end, rewardInfoBeans: [{ rewardNum: 18 + 28 }] });
  expect((await ask('mail/mailHomeV1', {}))?.mailMap).toContainEqual(mails.at(-1));
});

test('chests are sold in their order, with the plant of their row; what is paid arrives after the end', async () => {
  const { ask, buy, desk, roundOf } = await visitor();
  const round = roundOf('treasure');
  desk.now = round.begin;
  expect(await buy(1082)).toBeNull();
  expect(await buy(1090)).toBeNull();
  const first = await buy(1081);
  expect(first).toMatchObject({ reward1: [{ itemType: 2 }, {}, {}] });
  expect(await buy(1081)).toBeNull();
  const order = await ask('shop/generateOrderV1', { index: 1082, configId: 0 });
  desk.now = round.end;
  expect(await buy(1084)).toBeNull();
  const late = { index: 1082, configId: 0, cpOrderNo: order!.indent, sessionKey: '' };
  expect(await ask('shop/giftPackBuyV1', late)).toMatchObject({ reward1: [{ itemType: 2 }, {}, {}] });
});
