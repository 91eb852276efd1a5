import { expect, test } from 'vitest';
import { fightItemConfig } from '#content/battle/foods';
import { cardCollectionRewardConfig } from '#content/collection/collections';
import { proficientConfig } from '#content/collection/proficiency';
import { ActionPlant } from '#src/enums/ActionPlant';
import { localServer } from './client';

const { strawberry, jqh } = ActionPlant;

test('a new player has the battle items that cost nothing, and pays for others once', async () => {
  const { player } = await localServer();
  const me = player();
  const { data } = await me.login();
  const ids = data.fightItemIds as unknown as number[];
  expect(ids.length).toBeGreaterThan(0);
  const cheapest = fightItemConfig
    .filter(({ unlockNum }) => unlockNum > 0)
    .sort((a, b) => a.unlockNum - b.unlockNum)[0]!;
  const buy = () => me.ask('shop/buyFightItemV1', { fightItemId: cheapest.itemId });
  expect((await buy()).error).toBe(0);
  expect((await buy()).error).not.toBe(0);
  expect((await me.login()).data).toMatchObject({
    goldCoin: (data.goldCoin! as number) - cheapest.unlockNum,
    fightItemIds: [...ids, cheapest.itemId],
  });
});

test('a plant can’t be raised without gold and copies', async () => {
  const { player } = await localServer();
  const me = player();
  await me.login();
  for (const cardId of [strawberry, jqh]) {
    expect((await me.ask('card/cardUpgradeV1', { cardId })).error).not.toBe(0);
  }
});

test('every won fight brings a plant one point of proficiency, and each step pays its reward once', async () => {
  const { player } = await localServer();
  const me = player();
  const { data } = await me.login();
  const step = proficientConfig[0]!;
  const claim = () => me.ask('card/getCardProficientRewardV1', { cardId: strawberry, id: step.id });
  for (let i = 1; i < step.proficientNum; i++) await me.ask('card/addCardProficientV1', { cardIds: [strawberry] });
  expect((await claim()).error).not.toBe(0);
  const { cardProficientMap } = await me.ask('card/addCardProficientV1', { cardIds: [strawberry, strawberry] });
  expect(cardProficientMap).toEqual({ [strawberry]: step.proficientNum });
  expect(await claim()).toMatchObject({ error: 0, rewardInfoBeans: step.rewardInfoBeans });
  expect((await claim()).error).not.toBe(0);
  expect((await me.login()).data.goldCoin).toBe((data.goldCoin! as number) + step.rewardInfoBeans[0]!.rewardNum);
});

test('a set of plants gives its rewards step by step', async () => {
  const { player } = await localServer();
  const me = player();
  const { data } = await me.login();
  const own = Object.keys(data.userCardMap!).map(Number);
  const set = cardCollectionRewardConfig.find(({ cardId, nums }) => {
    const count = cardId.filter((id) => own.includes(id)).length;
    return count >= nums[0]! && count < nums.at(-1)!;
  })!;
  const claim = (boxId: number) => me.ask('card/getCardCollectionRewardV1', { id: set.id, boxId });
  expect(await claim(0)).toMatchObject({ error: 0, cardCollectionRewardMap: { [set.id]: '[0]' } });
  for (const boxId of [0, set.nums.length - 1, 99]) expect((await claim(boxId)).error).not.toBe(0);
  const starId = set.starReward[0]!;
  expect((await me.ask('card/getCardCollectionStarRewardV1', { id: set.id, starId })).error).not.toBe(0);
  expect((await me.login()).data.cardCollectionRewardMap).toEqual({ [set.id]: '[0]' });
});
