import { expect, test } from 'vitest';
import { serverTables } from '#content/serverTables';
import { boxText, drawPools, drawRules } from '#content/shop/draws';
import type { Account } from '#localserver/accounts/Account';
import { exchange } from '#localserver/accounts/arenaShop';
import { drawPlants } from '#localserver/accounts/draws';
import { newAccount } from '#localserver/accounts/newAccount';
import { grantRewards, item } from '#localserver/accounts/rewards';
import { Store } from '#localserver/store';
import { EAwardType } from '#src/enums/EAwardType';
import { DrawCardPoolType, TAKEN } from '#src/features/shop/draws/pools';
import type { ServerReward } from '#src/framework/data/rewards';
import { newPlant } from '#src/player/record/ServerRecord';
import { ARENA_POOL } from '#src/tables/rows/featured';
import { MaxStar } from '#src/tables/rows/levels';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { rewrite } from '#tests/kit/rewrite';
import { folder, localServer } from './client';

const { Diamond, Seed } = DrawCardPoolType;
const { ordinary, rare, superRare } = PlantRareType;
const MANY = 100_000;

const qualities = new Map(serverTables.cardConfig.map(({ id, quality }) => [id, quality]));

/** The rarities of so many draws. */
function draw(id: number, count: number, account = newAccount(0)): number[] {
  const pool = drawPools.find((each) => each.id === id)!;
  return drawPlants(account, pool, count).map(({ rewardDetailType }) => qualities.get(rewardDetailType)!);
}

/** What the text promises, from ordinary to super-rare. */
const promised = (text: string): number[] =>
  ['普通', '、稀有', '超稀有'].map((word) => Number(new RegExp(`${word}([\\d.]+)%`).exec(text)![1]));

test.each([
  ['diamonds', Diamond, /平均为.*/.exec(drawRules)![0]],
  ['seeds', Seed, /种子召唤#.*/.exec(drawRules)![0]],
  ['a box', EAwardType.BOX2, boxText(EAwardType.BOX2)],
])('100,000 draws for %s show the odds that the player reads', (_name, pool, text) => {
  const drawn = draw(pool, MANY);
  const shares = [1, 2, 3].map((rarity) => (100 * drawn.filter((each) => each === rarity).length) / MANY);
  for (const [i, percent] of promised(text).entries()) expect(Math.abs(shares[i]! - percent)).toBeLessThan(0.8);
});

test('a rare plant comes by the tenth draw, a super-rare one by the sixtieth', () => {
  const drawn = draw(Diamond, MANY);
  const longest = (rarity: number): number => {
    let [without, most] = [0, 0];
    for (const each of drawn) most = Math.max(most, (without = each >= rarity ? 0 : without + 1));
    return most + 1;
  };
  expect([longest(rare), longest(superRare)]).toEqual([10, 60]);
});

/** A player who owns this, and a way to see what the player owns now. */
async function visitor(owns: Partial<Account>) {
  const dataDir = folder();
  const store = new Store(dataDir);
  await store.accounts.put(['1', 'me', '201'], JSON.stringify({ ...newAccount(0), ...owns }));
  await store.close();
  const { player } = await localServer({ dataDir });
  const me = player();
  await me.login();
  const draws = (cardPoolId: number, drawCardNum: number) => me.ask('card/drawCardV1', { cardPoolId, drawCardNum });
  return { me, draws, owned: async () => (await me.login()).data as unknown as Account };
}

test('tickets are used first, ten draws cost the diamonds of nine, and a player who can’t pay is told so', async () => {
  const owns = { diamonds: 950, diamondsOneDrawTicket: 1, userGoldSeed: 99 };
  const { draws, owned } = await visitor(owns);
  expect((await draws(Diamond, 1)).drawCardResult).toHaveLength(1);
  expect(await owned()).toMatchObject({ diamonds: 950, diamondsOneDrawTicket: 0 });
  expect((await draws(Diamond, 10)).chooseGiftProgressMap).toEqual({ [Diamond]: '11' });
  expect(await draws(Diamond, 1)).toMatchObject({ error: 10 });
  expect(await draws(Seed, 10)).toMatchObject({ error: 10 });
  for (const count of [0, -1, 2, 1.5]) expect(await draws(Seed, count)).toMatchObject({ error: 1001 });
  expect(await owned()).toMatchObject({ diamonds: 50, userGoldSeed: 99 });
});

test('only boxes that the player has can be opened', async () => {
  const owner = newAccount(0);
  grantRewards(owner, [item(EAwardType.BOX3, 2)]);
  const { draws } = await visitor(owner);
  expect((await draws(EAwardType.BOX3, 2)).drawCardResult).toHaveLength(2);
  expect(await draws(EAwardType.BOX3, 1)).toMatchObject({ error: 10 });
});

test('summon points open two boxes, each once, and then count from the beginning again', async () => {
  const [best] = plantsOfChoice(serverTables.cardConfig, { rarity: superRare });
  const plant = JSON.stringify({ id: best!.id, level: 1, excessCardsNum: 0 });
  const { me, owned } = await visitor({
    chooseGiftProgressMap: { [Seed]: '59' },
    userGoldSeed: 20,
    userCardMap: { [best!.id]: plant },
  });
  const take = (id: number) => me.ask('card/getChooseGiftRewardV1', { id, cardPoolId: Seed, cardId: best!.id });
  expect(await take(2)).toMatchObject({ error: 1 });
  expect(await take(1)).toMatchObject({ error: 0, chooseGiftRewardStateMap: { 1: TAKEN } });
  expect(await take(1)).toMatchObject({ error: 1 });
  await me.ask('card/drawCardV1', { cardPoolId: Seed, drawCardNum: 1 });
  await me.ask('card/drawCardV1', { cardPoolId: Seed, drawCardNum: 1 });
  const before = JSON.parse((await owned()).userCardMap[best!.id]!).excessCardsNum;
  expect(await take(2)).toMatchObject({ chooseGiftRewardStateMap: {}, chooseGiftProgressMap: { [Seed]: '1' } });
  expect(JSON.parse((await owned()).userCardMap[best!.id]!).excessCardsNum).toBe(before + 2);
});

test('one owned plant a day is featured, and comes far more often than the others', async () => {
  const featured = plantsOfChoice(serverTables.cardConfig, { rarity: superRare })[0]!.id;
  const userCardMap = { [featured]: JSON.stringify({ id: featured, level: 1, excessCardsNum: 0 }) };
  const { me } = await visitor({ userCardMap });
  const choose = (cardId: number) => me.ask('card/syncUpCardIdV1', { cardPoolId: Diamond, cardId });
  expect(await choose(1)).toMatchObject({ error: 1001 });
  const { drawCardUpCardIdMap } = await choose(featured);
  expect(drawCardUpCardIdMap).toEqual({ [Diamond]: String(featured) });
  expect(await choose(featured)).toMatchObject({ error: 1 });

  const account = { ...newAccount(0), drawCardUpCardIdMap, userCardMap: {} as Account['userCardMap'] };
  const best = plantsOfChoice(serverTables.cardConfig, { rarity: superRare });
  const copies = best.map(() => 0);
  for (let i = 0; i < 10; i++) {
    // a player with enough copies of a plant draws others
    account.userCardMap = {};
    draw(Diamond, 2000, account);
    for (const [k, { id }] of best.entries())
      copies[k]! += JSON.parse(account.userCardMap[id] ?? '{}').excessCardsNum ?? 0;
  }
  expect(copies[0]!).toBeGreaterThan(5 * Math.max(...copies.slice(1)));
});

test('a plant that draws no longer bring can’t be featured, unless all are complete', async () => {
  const [complete, ...others] = plantsOfChoice(serverTables.cardConfig, { rarity: superRare }).map(({ id }) => id);
  const answers: unknown[] = [];
  for (const level of [1, MaxStar]) {
    const own = (id: number) => [id, JSON.stringify(newPlant(id, id === complete ? MaxStar : level))];
    const { me } = await visitor({ userCardMap: Object.fromEntries([complete!, ...others].map(own)) });
    answers.push((await me.ask('card/syncUpCardIdV1', { cardPoolId: Diamond, cardId: complete! })).error);
  }
  expect(answers).toEqual([1, 0]);
});

test('the plant that is featured in the arena’s shop comes more often as its daily gift', async () => {
  const [featured, best] = [ordinary, superRare].map(
    (rarity) => plantsOfChoice(serverTables.cardConfig, { rarity })[0]!.id,
  ) as [number, number];
  const own = (id: number) => [id, JSON.stringify({ id, level: 1, excessCardsNum: 0 })];
  const { me } = await visitor({ userCardMap: Object.fromEntries([featured, best].map(own)) });
  const choose = (cardId: number) => me.ask('card/syncUpCardIdV1', { cardPoolId: ARENA_POOL, cardId });
  expect(await choose(best)).toMatchObject({ error: 1001 });
  const { drawCardUpCardIdMap } = await choose(featured);

  const gift = serverTables.pvpExchangeConfig.find(({ spendNum }) => spendNum === 0)!.id;
  const counts = new Map<number, number>();
  for (let day = 0; day < 2000; day++) {
    const account = { ...newAccount(0), drawCardUpCardIdMap };
    const [{ detailRewardType: id }] = exchange(account, gift) as [ServerReward];
    counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  const often = counts.get(featured)!;
  counts.delete(featured);
  expect(often).toBeGreaterThan(5 * Math.max(...counts.values()));
});

test('the daily gift of the arena’s shop takes no coins, also if it has a price', () => {
  const account = newAccount(0);
  account.arenaCoin = 9;
  const gift = serverTables.pvpExchangeConfig.find(({ spendNum }) => spendNum === 0)!;
  rewrite(gift, { spendNum: 5 });
  exchange(account, gift.id);
  expect(account.arenaCoin).toBe(9);
});

test('plants that have all their copies are drawn only where no others are left', () => {
  const plants = [1, 2, 3].flatMap((rarity) => plantsOfChoice(serverTables.cardConfig, { rarity }));
  // of each rarity one is left; half of the others lack stars, but no copies
  const left = [1, 2, 3].map((rarity) => plants.findLast(({ quality }) => quality === rarity)!.id);
  const complete = plants.filter(({ id }) => !left.includes(id));
  const cards = complete.map(({ id }, i) => ({ id, level: i % 2 ? 16 : 1, excessCardsNum: i % 2 ? 0 : 408 }));
  const userCardMap = Object.fromEntries(cards.map((card) => [card.id, JSON.stringify(card)]));
  const account: Account = { ...newAccount(0), userCardMap };
  draw(Diamond, 70, account);
  expect(cards.filter((card) => account.userCardMap[card.id] !== JSON.stringify(card))).toEqual([]);
});
