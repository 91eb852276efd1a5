import { expect, test, vi } from 'vitest';
import { GOLD_FOR_BAG, newYearExchanges } from '#content/rewards/activities/newYear';
import { newYearWeeks } from '#content/rewards/activities/rhythms';
import { serverTables } from '#content/serverTables';
import { booked } from '#localserver/activities/index';
import { newYear } from '#localserver/activities/newYear';
import { roundAt, roundOf } from '#localserver/calendar';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { Desk } from './Desk';

const me = 'me';

/** A player on the event's first day. */
async function celebration() {
  const desk = new Desk();
  const round = roundOf(2027, 0, newYearWeeks);
  const ask = <P extends RequestPath>(path: P, body: Fields<P>) => desk.change(() => desk.ask(me, path, body));
  const home = () => ask('newYear/homePageV1', {});
  expect(await home()).toMatchObject({ newYearActivityOpenState: false });
  desk.now = round.begin + 1;
  const account = (edit?: Parameters<Desk['account']>[1]) => desk.change(() => desk.account(me, edit));
  return { account, ask, desk, home, round };
}

test('the event runs once a year, around the spring festival, for all players at the same time', async () => {
  const at = (month: number, day: number) =>
    roundAt(new Date(2026, month - 1, day, 12).getTime(), 0, newYearWeeks)?.day;
  expect([at(2, 9), at(2, 10), at(2, 17), at(2, 23), at(2, 24), at(8, 17)]).toEqual([
    ...[undefined, 1, 8, 14],
    ...[undefined, undefined],
  ]);
  // A player who is in a round of an older server's calendar gets what is left of it now.
  const desk = new Desk();
  const record = { days: 1, lastDay: 0, signs: { 1: 1 }, bags: 7, exchanged: {}, packs: {} };
  await desk.change(() => desk.account(me, ({ secrets }) => (secrets.activities.newYear = { number: 3, record })));
  const { mails } = (await desk.change(() => desk.account(me))).secrets;
  expect(mails.at(-1)).toMatchObject({ createTime: desk.now, rewardInfoBeans: [{ rewardNum: 7 * GOLD_FOR_BAG }] });
});

test('each day with a visit counts once and brings its gift, and leftover bags are paid by mail', async () => {
  const begin = vi.spyOn(newYear, 'begin');
  const { account, ask, desk, home, round } = await celebration();
  await home();
  expect(await home()).toMatchObject({ newYearSignInDay: 1, newYearActivityCloseTime: round.end - 1 });
  expect(begin).toHaveBeenCalledOnce();
  const sign = (id: number, cardId?: number) => ask('newYear/getSignInRewardV1', { id, cardId });
  expect(await sign(2)).toBeNull();
  expect(await sign(1)).toMatchObject({ signInDay: 1, newYearSignInRewardStateMap: { 1: 1 } });
  expect(await sign(1)).toBeNull();
  expect((await home())?.userRedLantern).toBe(5);
  // A missed day only delays the next gift.
  desk.now += 3 * DAY;
  expect((await home())?.newYearSignInDay).toBe(2);
  desk.now = round.end;
  const gold = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 5 * GOLD_FOR_BAG };
  expect((await account()).secrets.mails.at(-1)?.rewardInfoBeans.slice(1)).toEqual([gold]);
  expect(await sign(2)).toBeNull();
});

test('bags buy only goods that they can pay for, within their limit, and only with a plant of choice', async () => {
  const { account, ask, home } = await celebration();
  const open = newYearExchanges.find(({ reward }) => reward.rewardType === ERewardTypes.optionalCard)!;
  const exchange = (cardId?: number) => ask('newYear/exchangeShopV1', { id: open.id, cardId });
  const plant = Number(Object.keys((await account()).userCardMap)[0]);
  expect(await exchange(plant)).toBeNull();
  await account((own) => (own.secrets.activities.newYear!.record.bags = 1000));
  expect([await exchange(), await exchange(-1)]).toEqual([null, null]);
  const rare = serverTables.cardConfig.find(
    ({ choose, quality }) => choose && quality === open.reward.detailRewardType,
  )!;
  for (let i = 0; i < open.totalNum; i++)
    expect(await exchange(rare.id)).toMatchObject({ rewards: [{ detailRewardType: rare.id }] });
  expect(await exchange(rare.id)).toBeNull();
  expect((await home())?.userRedLantern).toBe(1000 - open.totalNum * open.spendNum);
});

test('packs are sold while the event runs, each only so often; battles bring bags', async () => {
  const { account, ask, desk, home, round } = await celebration();
  const buy = async () => {
    const order = await ask('shop/generateOrderV1', { index: 501, configId: 0 });
    const paid = { index: 501, configId: 0, cpOrderNo: order?.indent ?? '', sessionKey: '' };
    return order && ask('shop/shopBuyV1', paid);
  };
  expect(await buy()).not.toBeNull();
  expect(await buy()).toBeNull();
  expect(await home()).toMatchObject({ userLimitGoodsBuyNumMap: { 501: 1 }, userRedLantern: 5 });
  // Sooner or later a run brings bags by luck; the player has stamina for all the runs.
  await account((own) => (own.physicalStrengthData.userPhysicalStrength = 200));
  for (let run = 0; run < 40; run++) {
    await ask('pve/startBattleV1', {});
    await ask('cup/roundSettlementV1', { robotId: '', endless: false, battleResult: 1, plantIds: [] });
    await ask('cup/settlementV1', { type: 0 });
  }
  expect((await home())?.userRedLantern).toBeGreaterThan(5);
  desk.now = round.end;
  await account((own) => (own.secrets.bought = {}));
  expect(await buy()).toBeNull();
});

test('victories in the arena bring bags, and defeats don’t', async () => {
  const { account, home } = await celebration();
  const bagsAfter = async (isWon: boolean) => {
    await account((own) => {
      for (let match = 0; match < 200; match++) booked(own, 'arenaOver', isWon);
    });
    return (await home())?.userRedLantern;
  };
  expect(await bagsAfter(false)).toBe(0);
  expect(await bagsAfter(true)).toBeGreaterThan(0);
});

test('an emote that the player owns can’t be bought, and leftover bags become gold', async () => {
  const { account, ask, desk, round } = await celebration();
  const emote = newYearExchanges.find(({ reward }) => reward.rewardType === ERewardTypes.emote)!;
  await account((own) => {
    own.emojiSet = [String(emote.reward.detailRewardType)];
    own.secrets.activities.newYear!.record.bags = emote.spendNum;
  });
  expect(await ask('newYear/exchangeShopV1', { id: emote.id })).toBeNull();
  desk.now = round.end;
  const letter = (await account()).secrets.mails.at(-1)!.rewardInfoBeans;
  // No bags are left: those of the first day's gift have become gold, too.
  expect(letter.map(({ detailRewardType }) => detailRewardType)).not.toContain(EAwardType.newYear);
  // and with the gold of that gift
  const gold = letter.find(({ detailRewardType }) => detailRewardType === EAwardType.GOLD);
  expect(gold?.rewardNum).toBe((emote.spendNum + 5) * GOLD_FOR_BAG + 1000);
});
