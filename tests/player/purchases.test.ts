import { expect, test } from 'vitest';
import { EAwardType } from '#src/enums/EAwardType';
import { HOUR } from '#src/framework/data/TimeUtils';
import type { GiftPackRow, MeleeBook } from '#src/tables/server/index';
import { playerWorld } from './fixture';

const pack = (id: number, kind: number, groupId = 0, itemId = 0) =>
  ({ id, type: [kind], groupId, reward1: [{ itemId, itemType: 2, itemNum: 1 }] }) as unknown as GiftPackRow;

const giftPackConfig = [
  pack(1055, 10),
  pack(1056, 10),
  pack(201, 23, 1, 31),
  pack(202, 23, 1, 32),
  pack(203, 23, 3, 33),
  pack(301, 24, 400),
  pack(302, 24, 500),
  pack(303, 24, 501),
];

test('an ad-free card that is used counts for today and is told to the server', async () => {
  const { user, server, pass } = await playerWorld({ server: { userAdFreeCard: 2 } });
  user.addPropNum(EAwardType.ADFREE, -1);
  user.addPropNum(EAwardType.ADFREE, 0);
  user.addPropNum(EAwardType.ADFREE, Number.NaN);
  await pass(100);
  expect([user.getPropNum(EAwardType.ADFREE), user.dailyUseAdCard, user.getPropNum(7)]).toEqual([1, 1, 0]);
  expect(server.to('itemSpend/spendItemV1').map(({ body }) => [body.itemId, body.spendNum])).toEqual([[12, 1]]);
});

test.each([
  ['no card', {}, [false, false, false]],
  ['the gold card only', { goldenMCState: 1, goldenMonthlyCardRecDailyRewardState: 0 }, [false, true, true]],
  ['a reward that was taken', { normalMCState: 1, monthlyCardRecDailyRewardState: 1 }, [false, false, false]],
])('rewards of the month cards with %s', async (_what, monthlyCardState, expected) => {
  const { user } = await playerWorld({ server: { monthlyCardState } });
  expect([user.isCanNormalCardAward(), user.isCanGoldCardAward(), user.isCanCardAward()]).toEqual(expected);
});

test('a first-charge pack pays out on three days, once a day', async () => {
  const { user, clock } = await playerWorld({ tables: { giftPackConfig }, server: { monthlyCardState: {} } });
  const states = user.getServerData().monthlyCardState;
  expect([user.isPayfirstCharge(), user.isCanFirstCharge(), user.isPayedFirstCharge(1055)]).toEqual([
    true,
    false,
    false,
  ]);
  states.firstChargeGiftPackOpenTimeMap = { 1055: 1, 1056: '2026-12-14 12:00:00' };
  expect([user.isPayfirstCharge(), user.isCanFirstCharge(), user.isPayedFirstCharge(1055)]).toEqual([
    false,
    true,
    true,
  ]);
  const after = (claimed: number, hoursAgo: number) => {
    const times = String(clock.now() - hoursAgo * HOUR);
    states.firstChargeGiftPackRewardNumMap = { 1055: claimed, 1056: '3' };
    states.firstChargeGiftPackDailyRewardTimeMap = { 1055: times, 1056: times };
    return user.isCanFirstCharge();
  };
  expect([after(1, 0), after(1, 30), after(3, 30)]).toEqual([false, true, false]);
});

test('the packs still on offer are those that the player hasn’t bought', async () => {
  const { user } = await playerWorld({ tables: { giftPackConfig }, server: { userMaxCupNum: 500 } });
  expect(user.fitstChargeGetNotBuy()).toEqual([5, 31, 33]);
  user.addFirstCharge_firstPurchaseGiftPackStateMap(201);
  user.getServerData().monthlyCardState.firstChargeGiftPackOpenTimeMap = { 1055: 1 };
  expect(user.fitstChargeGetNotBuy()).toEqual([32, 33]);
  for (const id of [202, 203]) user.addFirstCharge_firstPurchaseGiftPackStateMap(id);
  expect(user.isShowFirstCharge()).toBe(true);
  user.getServerData().monthlyCardState.firstChargeGiftPackRewardNumMap = { 1055: 3, 1056: 3 };
  expect(user.isShowFirstCharge()).toBe(false);

  user.setChapterGiftBuyCs(301, 1);
  expect(user.getChapterGifts().map(({ id }) => id)).toEqual([302]);
});

test('a pack that was paid twice makes way for the next one of its row', async () => {
  const monthlyCardState = { firstPurchaseGiftPackStateMap: { 201: 2 } };
  const { user } = await playerWorld({ tables: { giftPackConfig }, server: { monthlyCardState } });
  expect([user.isPayedFirstCharge(201), user.fitstChargeGetNotBuy()]).toEqual([true, [5, 32, 33]]);
});

test('crystals raise the level of the pass as far as they suffice', async () => {
  const needs = [10, 20, 30];
  const rewardsConfig = needs.map((needMagicCrystal, i) => ({ level: i + 1, needMagicCrystal }));
  const tables = { meleeBookConfig: { rewardsConfig } as unknown as MeleeBook };
  const { user, events } = await playerWorld({ tables, server: { meleeBookMagicCrystal: 5 } });
  const book = () => {
    const { meleeBookLevel, meleeBookMagicCrystal, meleeBookRewardsNotReceived } = user.serverData;
    return [meleeBookLevel, meleeBookMagicCrystal, meleeBookRewardsNotReceived];
  };
  user.updateLuanDouBookData({ meleeBookMagicCrystal: 27 });
  expect([book(), events]).toEqual([[2, 2, true], ['OnUpdateRedPot {"luanDouBook":true}']]);
  user.updateLuanDouBookData({ meleeBookRewardsNotReceived: false });
  user.updateLuanDouBookData({ meleeBookMagicCrystal: 500 });
  expect(book()).toEqual([3, 472, true]);
});
