import { expect, test } from 'vitest';
import { serverTables } from '#content/serverTables';
import { certain } from '#content/shop/randomShop';
import type { Account } from '#localserver/accounts/Account';
import { Store } from '#localserver/store';
import { EAwardType } from '#src/enums/EAwardType';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import type { DailyPick } from '#src/network/messages/requests/shop';
import { gameServer } from '#tests/kit/gameServer';
import { folder, localServer } from './client';

/** A player with some money, level and trophies, and a way to see what the player has now. */
async function customer(owns: Partial<Account> = {}) {
  const dataDir = folder();
  const store = new Store(dataDir);
  await store.accounts.put(['1', 'me', '201'], JSON.stringify({ goldCoin: 50_000, diamonds: 5000, ...owns }));
  await store.close();
  const { player, clock } = await localServer({ dataDir });
  const me = player();
  const record = async () => (await me.login()).data as unknown as Account;
  await record();
  /** Orders, pays and fetches a pack. */
  const buy = async (
    path: 'shop/giftPackBuyV1' | 'shop/customizedBuyV1' | 'shop/shopBuyV1',
    index: number,
    configId = 0,
  ) => {
    const { error, msg, indent } = await me.ask('shop/generateOrderV1', { index, configId });
    if (error) return { error, msg };
    return me.ask(path, { index, configId, cpOrderNo: indent, sessionKey: '' });
  };
  return { me, clock, record, buy };
}

const picksOf = (infos: Readonly<Record<string, string>> = {}): DailyPick[] =>
  Object.values(infos).map((text) => JSON.parse(text));

test('each daily pick is sold once, and one that was ordered arrives though the picks have changed since', async () => {
  const { me, clock, buy } = await customer();
  const home = () => me.ask('shop/dailyGoodsHomePageV1', {});
  const first = picksOf((await home()).userDailyPicksGoodsInfos);
  expect(picksOf((await home()).userDailyPicksGoodsInfos)).toEqual(first);
  const [one, two] = first as [DailyPick, DailyPick];
  expect(await buy('shop/giftPackBuyV1', one.goodsId)).toMatchObject({ error: 0, reward1: one.reward });
  expect(await buy('shop/giftPackBuyV1', one.goodsId)).toMatchObject({ error: 1, msg: '已售罄' });

  const { indent } = await me.ask('shop/generateOrderV1', { index: two.goodsId, configId: 0 });
  const redraw = () => me.ask('shop/refreshDailyPicksV1', {});
  const errors = [await redraw(), await redraw(), await redraw(), await redraw()].map(({ error }) => error);
  expect(errors).toEqual([0, 0, 0, 1]);
  const order = { index: two.goodsId, cpOrderNo: indent, sessionKey: '' };
  expect(await me.ask('shop/giftPackBuyV1', order)).toMatchObject({ reward1: two.reward });
  clock.now += DAY;
  expect((await home()).dailyPicksRefreshNum).toBe(0);
  expect((await redraw()).error).toBe(0);
});

test('plants at the highest star are offered only where no others are left', async () => {
  const [low, ...rest] = serverTables.cardConfig.filter(({ choose, quality }) => choose && quality === 2);
  const grown = rest.map(({ id }) => [id, JSON.stringify({ id, level: 16, excessCardsNum: 0 })]);
  const { me } = await customer({ userCardMap: Object.fromEntries(grown) });
  const picks = picksOf((await me.ask('shop/dailyGoodsHomePageV1', {})).userDailyPicksGoodsInfos);
  const plants = picks.map(({ reward }) => reward[0]!.itemId);
  expect(plants).toContain(low!.id);
  expect(rest.filter(({ id }) => plants.includes(id))).toEqual([]);
});

test('a chosen pack is sold while it is open, and closes when one of its rewards is bought', async () => {
  const { me, clock, buy } = await customer();
  const open = async () =>
    (await me.ask('shop/dailyGoodsHomePageV1', {})).customizedGoodsInfoBeans!.map(({ groupId }) => groupId);
  const [first, second] = [1, 2].map((group) => serverTables.customizedConfig.filter((row) => row.group === group));
  const choiceOf = (id: number) => findGoods(serverTables, id)!.options[0]!.configId;
  const take = (id: number) => buy('shop/customizedBuyV1', id, choiceOf(id));
  expect(await take(first![0]!.id)).toMatchObject({ error: 1 });
  expect(await open()).toEqual([1]);
  await me.ask('shop/refreshDailyPicksV1', {});
  expect(await open()).toEqual([2, 1]);
  expect(await take(first![0]!.id)).toMatchObject({ error: 0 });
  expect(await open()).toEqual([2]);
  clock.now += 24 * HOUR;
  expect(await take(second![0]!.id)).toMatchObject({ error: 1 });
  expect(await open()).toEqual([]);
  // A player who buys none is offered the next one all the same.
  for (const group of [3, 1, 2]) {
    await me.ask('shop/refreshDailyPicksV1', {});
    expect(await open()).toEqual([group]);
    clock.now += 2 * DAY;
  }
});

test('the random shop keeps its goods until the player looks, and takes its price', async () => {
  const { me, clock, record } = await customer({ userCupNum: 300 });
  const look = () => me.ask('shop/getRandomShopInfoV1', {});
  const buy = (index: number) => me.ask('shop/buyRandomShopGoodsV1', { index });
  const { userRandomShopInfo: slots, refreshEndTime } = await look();
  const before = await record();
  const waiting = async () => (await me.ask('userInfo/getRedPointDataV1', {})).data.randomShopFreeGoodsState;
  expect(await waiting()).toBe(true);
  clock.now = refreshEndTime! + 1;
  const errors: number[] = [];
  for (const place of [0, 1, 1, 4, 5, 6]) errors.push((await buy(place)).error);
  // the fifth place opens with trophies, the sixth with a level that the player hasn't reached
  expect(errors).toEqual([0, 0, 1, 0, 1, 1001]);
  expect(await waiting()).toBe(false);
  const after = await record();
  expect(after.goldCoin).toBe(before.goldCoin + slots[0]!.rewardNum - slots[1]!.payNum);
  expect(after.diamonds).toBe(before.diamonds - slots[4]!.payNum);
  const next = await look();
  expect(next.userRandomShopInfo.map(({ rewardState }) => rewardState)).toEqual([1, 0, 0, 0, 0, 0]);
  clock.now += DAY;
  expect((await look()).userRandomShopInfo[0]!.rewardState).toBe(0);
});

test('a refused purchase names the currency that is missing', () => {
  const { answer, own } = gameServer(Date.now);
  own((account) => Object.assign(account, { goldCoin: 0, diamonds: 0, userCupNum: 300 }));
  answer('shop/getRandomShopInfoV1', {});
  const refusals = [1, 2, 3, 4].map((index) => answer('shop/buyRandomShopGoodsV1', { index }));
  const arenaCoins = answer('itemSpend/spendItemV1', { itemId: EAwardType.pvpGold, spendNum: 1 });
  expect([...refusals, arenaCoins]).toMatchObject(
    ['金币不足', '金币不足', '钻石不足', '钻石不足', '竞技币不足'].map((msg) => ({ msg })),
  );
});

test('diamonds buy as much stamina in its own window as in the mall, also for older accounts', () => {
  const record = gameServer(Date.now).own(({ physicalStrengthData }) => {
    physicalStrengthData.physicalStrengthDiamondsRecoveryNum = 10;
  }) as Account;
  const { payNum, reward } = serverTables.shopConfig.find(({ reward }) => reward[0]?.itemId === EAwardType.VIT)!;
  expect(record.physicalStrengthData).toMatchObject({
    physicalStrengthDiamondsBuySpendNum: payNum,
    physicalStrengthDiamondsRecoveryNum: reward[0]!.itemNum,
  });
});

test('every tenth assortment of the random shop contains the guaranteed plant', async () => {
  const { me, clock } = await customer();
  const rarityOf = (id: number) => serverTables.cardConfig.find((card) => card.id === id)?.quality;
  for (let i = 1; i <= certain.every; i++) {
    const { floorRemandNum, userRandomShopInfo } = await me.ask('shop/getRandomShopInfoV1', {});
    const { detailRewardType, rewardType } = userRandomShopInfo[certain.place]!;
    const isCertain = rewardType === 1 && rarityOf(detailRewardType) === certain.ware.reward.itemId;
    expect([i, isCertain, floorRemandNum]).toEqual([
      i,
      i === certain.every,
      i === certain.every ? certain.every : certain.every - i,
    ]);
    clock.now += 9 * HOUR;
  }
});

test('cards pay once a day, both monthly ones together, and the monthly ones end', async () => {
  const { me, clock, record, buy } = await customer();
  const claim = (goodsId?: number) => me.ask('monthlyCard/getDailyRewardV1', { goodsId });
  expect((await claim()).error).toBe(1);
  for (const [id, choice] of [[1], [2, 1], [21]] as const)
    expect(await buy('shop/shopBuyV1', id, choice)).toMatchObject({ error: 0 });
  const daily = (id: number) => findGoods(serverTables, id)!.daily[0]!;
  expect((await claim()).rewards).toEqual([...daily(2), ...daily(1)]);
  expect((await claim(21)).rewards).toEqual(daily(21));
  expect([(await claim(2)).error, (await claim()).error]).toEqual([1, 1]);
  clock.now += DAY;
  expect((await record()).monthlyCardState).toMatchObject({ normalMCState: 1, monthlyCardRecDailyRewardState: 0 });
  expect((await claim(2)).error).toBe(0);
  clock.now += 30 * DAY;
  expect((await record()).monthlyCardState).toMatchObject({ normalMCState: 0, goldenMCState: 0, lifeTimeCardState: 1 });
  expect([(await claim()).error, (await claim(21)).error]).toEqual([1, 0]);
});

test('the first charge pays on three days', async () => {
  const { me, clock, buy } = await customer();
  const claim = () => me.ask('shop/getFirstChargeDailyRewardV2', { goodsId: 1055, configId: 0 });
  expect((await claim()).error).toBe(1);
  await buy('shop/giftPackBuyV1', 1055);
  for (const day of findGoods(serverTables, 1055)!.daily) {
    expect((await claim()).rewards).toEqual(day);
    expect((await claim()).error).toBe(1);
    clock.now += DAY;
  }
  expect((await claim()).error).toBe(1);
});

test('videos bring diamonds, a box a day, and rewards for all of them together', async () => {
  const { me, clock, record } = await customer({ videoNumMap: { 1: 14 } });
  const { watchVideoSevenDayActivityConfig: boxes } = serverTables;
  const box = (id: number) => me.ask('sevenDayActivity/getWatchVideoActivityRewardV1', { id });
  const step = (id: number) => me.ask('sevenDayActivity/getWatchVideoTotalActivityRewardV1', { id });
  expect([(await box(1)).error, (await step(1)).error, (await step(1)).error, (await step(2)).error]).toEqual([
    1, 0, 1, 1,
  ]);
  for (const { id, requireVideoNums } of boxes) {
    for (let i = 0; i < requireVideoNums; i++) await me.ask('video/addUserVideoNumV1', { id: 1 });
    expect([(await box(id)).error, (await box(id + 1)).error]).toEqual([0, 1]);
    clock.now += DAY;
  }
  expect((await record()).watchVideoSevenDayRewardMap).toEqual({});
  expect((await step(2)).error).toBe(0);

  const errors: number[] = [];
  for (let i = 0; i < 6; i++) errors.push((await me.ask('item/buyDiamondsByAdV1', {})).error);
  expect(errors).toEqual([0, 0, 0, 0, 0, 1]);
});

test('an ad-free card counts for the box of the day, but not for the rewards of all videos', async () => {
  const { me, record } = await customer({ userAdFreeCard: 9 });
  const { requireVideoNums } = serverTables.watchVideoSevenDayActivityConfig[0]!;
  const useCard = () => me.ask('itemSpend/spendItemV1', { itemId: EAwardType.ADFREE, spendNum: 1 });
  for (let i = 0; i < requireVideoNums; i++) await useCard();
  expect((await me.ask('sevenDayActivity/getWatchVideoActivityRewardV1', { id: 1 })).error).toBe(0);
  expect((await record()).videoNumMap).toEqual({});
});

test('the level package pays every reached level once, and its paid half when it is bought', async () => {
  const { me, buy } = await customer({ userExpInfo: { userRating: 4, userExp: 0, needExp: 100 } });
  const claim = () => me.ask('levelPackage/getRewardsV1', {});
  const [two, four] = serverTables.levelPackageConfig;
  expect((await claim()).rewards).toEqual({ 1: four!.freeDiamonds, 2: two!.freeGold });
  expect((await claim()).error).toBe(1);
  await buy('shop/shopBuyV1', 14);
  expect((await claim()).rewards).toEqual({ 1: two!.payDiamond + four!.payDiamond });
  expect(await me.ask('levelPackage/homepageV1', {})).toMatchObject({
    userlevel: 4,
    payState: 1,
    receivedFreeLevelMap: { 1: '1', 2: '1' },
    receivedPayLevelMap: { 1: '1', 2: '1' },
  });
});

test('goods that open other rewards are sold once, and an unpaid order doesn’t prevent that', async () => {
  const { me, buy } = await customer();
  for (const index of [14, 249, 1053]) {
    const path = index === 1053 ? 'shop/giftPackBuyV1' : 'shop/shopBuyV1';
    await me.ask('shop/generateOrderV1', { index, configId: 0 });
    expect([(await buy(path, index)).error, (await buy(path, index)).error]).toEqual([0, 2010]);
  }
});
