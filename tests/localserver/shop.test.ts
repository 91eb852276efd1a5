import { expect, test } from 'vitest';
import { serverTables } from '#content/serverTables';
import { dayAt } from '#localserver/calendar';
import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopChannelTable } from '#src/features/shop/buying/EShopChannel';
import { findGoods, type Goods } from '#src/features/shop/buying/findGoods';
import { rewardsOf } from '#src/features/shop/buying/rewards';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import type { Told } from '#src/network/messages/requests/index';
import type { DeliveryPath } from '#src/network/messages/requests/shopDelivery';
import { rewrite } from '#tests/kit/rewrite';
import { folder, localServer, type Player } from './client';
import { Desk } from './Desk';

const paths: Record<EShopChannelTable, DeliveryPath> = {
  [EShopChannelTable.Shop]: 'shop/shopBuyV1',
  [EShopChannelTable.Package]: 'shop/giftPackBuyV1',
  [EShopChannelTable.Customized]: 'shop/customizedBuyV1',
  [EShopChannelTable.RecommonPlantGift]: 'shop/triggerPackBuyV1',
};

/** Orders goods, pays and fetches them. Returns the error of the order, or what was delivered. */
async function buy(me: Player, index: number, configId = 0) {
  const goods = findGoods(serverTables, index)!;
  const order = { index, configId, sessionKey: '' };
  if (goods.isForDiamonds) return me.ask(paths[goods.table], order);
  const { error, msg, indent } = await me.ask('shop/generateOrderV1', { index, configId });
  return error ? { error, msg } : me.ask(paths[goods.table], { ...order, cpOrderNo: indent });
}

async function visitor() {
  const { player, clock } = await localServer();
  const me = player();
  const { data } = await me.login();
  return { me, clock, data };
}

const diamonds = (itemNum: number) => ({ itemType: ERewardTypes.props, itemId: EAwardType.JEWEL, itemNum });

test('an order is delivered once, for its own goods only; the first recharge counts double', async () => {
  const { me, data: before } = await visitor();
  const { indent } = await me.ask('shop/generateOrderV1', { index: 101, configId: 0 });
  const order = { index: 101, cpOrderNo: indent, sessionKey: '' };
  expect(await me.ask('shop/shopBuyV1', { ...order, index: 102 })).toMatchObject({ error: 1001 });
  expect(await me.ask('shop/shopBuyV1', { ...order, cpOrderNo: '0_101_1' })).toMatchObject({ error: 1001 });
  const verify = 'shop/receiptVerifyAppIosV1';
  expect(await me.ask(verify, { index: '101', cpOrderNo: indent, receipt: 'paid' })).toMatchObject({ error: 0 });
  expect(await me.ask(verify, { index: '9', cpOrderNo: indent, receipt: 'paid' })).toMatchObject({ error: 1001 });
  const state = async () => (await me.ask('shop/getDiamondsShopStateV1', {})).firstPurchaseDoubleRewardTag[101];
  expect(await state()).toBe(0);
  expect(await me.ask('shop/shopBuyV1', order)).toMatchObject({ error: 0, rewards: [diamonds(120)] });
  expect(await me.ask('shop/shopBuyV1', order)).toMatchObject({ error: 2011 });
  expect(await state()).toBe(1);
  expect(await buy(me, 101)).toMatchObject({ rewards: [diamonds(60)] });
  expect((await me.login()).data.diamonds).toBe(before.diamonds! + 180);
});

test('a monthly card brings its reward on all of its last day', async () => {
  const desk = new Desk();
  await desk.change(() => {
    desk.account('me', ({ monthlyCardState, secrets }) => {
      monthlyCardState.normalMCState = 1;
      secrets.cardTimes[GoodsId.normalCard] = desk.now - 30 * DAY;
    });
    const take = () => desk.ask('me', 'monthlyCard/getDailyRewardV1', { goodsId: GoodsId.normalCard });
    desk.now += HOUR;
    const late = take();
    desk.now = dayAt(desk.now).end;
    expect([late, take()]).toEqual([expect.anything(), null]);
  });
});

test('goods that were paid for arrive though the server was restarted without them', async () => {
  const options = { dataDir: folder() };
  const first = await localServer(options);
  const me = first.player();
  await me.login();
  const { indent } = await me.ask('shop/generateOrderV1', { index: 102, configId: 0 });
  await first.close();
  rewrite(
    serverTables.shopConfig.find(({ goodsId }) => goodsId === 102),
    { goodsId: 0 },
  );
  me.address = (await localServer(options)).address;
  const order = { index: 102, cpOrderNo: indent, sessionKey: '' };
  expect(await me.ask('shop/shopBuyV1', order)).toMatchObject({ error: 0, rewards: [diamonds(260)] });
  expect(await me.ask('shop/shopBuyV1', order)).toMatchObject({ error: 2011 });
  expect(await me.ask('shop/generateOrderV1', { index: 102, configId: 0 })).toMatchObject({ error: 2000 });
});

test('a player’s newest orders are kept, under numbers of their own', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const order = () => desk.ask('me', 'shop/generateOrderV1', { index: 101, configId: 0 })!.indent;
    const all = Array.from({ length: 150 }, order);
    expect(new Set(all).size).toBe(150);
    const fetch = (cpOrderNo: string) => desk.ask('me', 'shop/shopBuyV1', { index: 101, cpOrderNo, sessionKey: '' });
    expect([49, 50, 149].map((i) => !!fetch(all[i]!))).toEqual([false, true, true]);
    expect(Object.keys(desk.account('me').secrets.orders)).toHaveLength(100);
  });
});

test('the diamond shop takes its price, if the player has it', async () => {
  const { me, data: before } = await visitor();
  expect(await buy(me, 154)).toMatchObject({ error: 0, payType: 1, payNum: 100 });
  expect(await buy(me, 154)).toMatchObject({ error: 2003 });
  const { data } = await me.login();
  expect([data.diamonds, data.userGoldSeed]).toEqual([before.diamonds! - 100, before.userGoldSeed! + 10]);
});

test('the reply names the plant that was chosen or drawn at random', async () => {
  const { me } = await visitor();
  const { options } = findGoods(serverTables, 1009)!;
  const [first] = options;
  for (const wrong of [0, 1, 9999]) {
    if (!options.some(({ configId }) => configId === wrong))
      expect(await buy(me, 1009, wrong)).toMatchObject({ error: 1001 });
  }
  const reply = await buy(me, 1009, first!.configId);
  expect(reply).toMatchObject({ error: 0, reward1: expect.arrayContaining([first!.reward]) });
  const { reward1 = [] } = (await buy(me, 1015)) as { reward1?: { itemType: number }[] };
  expect(reward1.map(({ itemType }) => itemType)).toEqual([ERewardTypes.card, ERewardTypes.card]);
});

test('a purchase that isn’t allowed is refused before the payment', async () => {
  const { me, clock } = await visitor();
  const errors = async (...goods: [id: number, configId?: number][]) => {
    const found: number[] = [];
    for (const [id, configId] of goods) found.push((await buy(me, id, configId)).error);
    return found;
  };
  // a lifetime card, a pack of which three are sold a day, a chain of packs, one that comes with trophies
  expect(await errors([21], [21])).toEqual([0, 2002]);
  expect(await errors([1002], [1002], [1002], [1002])).toEqual([0, 0, 0, 1]);
  expect(await errors([1135], [1134], [1134], [1135])).toEqual([1, 0, 1, 0]);
  expect(await errors([1151])).toEqual([1]);
  clock.now += 24 * 60 * 60 * 1000;
  expect(await errors([1002])).toEqual([0]);
});

test('bought cards and packs are named in the reply, and again at the next login', async () => {
  const { me } = await visitor();
  const { options } = findGoods(serverTables, 2)!;
  expect(await buy(me, 2, options[0]!.configId)).toMatchObject({ normalMCState: 1, rewards: [options[0]!.reward] });
  expect(await buy(me, 1055)).toMatchObject({ data: { firstChargeGiftPackOpenTimeMap: { 1055: expect.any(Number) } } });
  expect((await me.login()).data.monthlyCardState).toMatchObject({
    normalMCState: 1,
    monthlyCardRecDailyRewardState: 0,
    firstChargeGiftPackOpenTimeMap: { 1055: expect.any(Number) },
  });
});

const { bigFiveDays, fiveDays, heroes, treasure, veteranBigFiveDays, veteranFiveDays, veteranTreasure } = PackKind;
/** Kinds of packs that activities sell while they run. */
const activityKinds: readonly (number | undefined)[] = [
  bigFiveDays,
  fiveDays,
  heroes,
  treasure,
  veteranBigFiveDays,
  veteranFiveDays,
  veteranTreasure,
];

test('every pack can be ordered, and what its screen shows arrives', async () => {
  const giftPackConfig = serverTables.giftPackConfig.filter(({ type }) => !activityKinds.includes(type[0]));
  const all = giftPackConfig.flatMap(({ id }): Goods[] => {
    const goods = findGoods(serverTables, id)!;
    return goods.rewards.length ? [goods] : [];
  });
  for (const pack of giftPackConfig) if (pack.type[0] === PackKind.chapter) rewrite(pack, { groupId: 0 });
  const { me, data } = await visitor();
  await me.ask('shop/dailyGoodsHomePageV1', {});
  const isOwned = (id: number) => id in data.userCardMap!;
  for (const { id, name, options, rewards } of all) {
    const choice = options.find(({ configId, isOwnOnly }) => !isOwnOnly || isOwned(configId));
    if (options.length > 0 && !choice) continue;
    const reply = (await buy(me, id, choice?.configId)) as Told<DeliveryPath> & { error: number };
    expect(reply, name).toMatchObject({ error: 0 });
    expect(rewardsOf(reply).length, name).toBe(rewards.length);
  }
});

test('the shop can deliver everything that can be ordered', async () => {
  const { me } = await visitor();
  for (const { goodsId: index, goodsName } of serverTables.shopConfig) {
    const configId = findGoods(serverTables, index)!.options[0]?.configId ?? 0;
    const { error, indent } = await me.ask('shop/generateOrderV1', { index, configId });
    if (error !== 0) continue;
    const order = { index, cpOrderNo: indent, sessionKey: '' };
    expect(await me.ask('shop/shopBuyV1', order), goodsName).toMatchObject({ error: 0 });
  }
});
