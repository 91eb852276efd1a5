import { expect, test } from 'vitest';
import { heroCosts, heroDraws, heroRewards, heroTasks } from '#content/rewards/activities/heroes';
import { luckyCosts, rechargeTables } from '#content/rewards/activities/recharge';
import { slotsRows } from '#content/rewards/activities/slots';
import { giftPackConfig } from '#content/shop/giftPacks';
import { triggerPackConfig } from '#content/shop/offers';
import { shopConfig } from '#content/shop/shop';
import { ERewardTypes } from '#src/enums/rewards';
import { toGoods } from '#src/framework/data/rewards';
import { readChoice } from '#src/tables/rows/plantChoice';
import type { GoodsReward } from '#src/tables/server/index';
import { giftsOn } from '#tools/balance/gifts';
import { plainDay } from '#tools/balance/income';

test('each prize of the board has its price, and each task follows the one before', () => {
  expect(heroDraws.map(({ id }) => id)).toEqual(heroCosts.map((_, i) => i + 1));
  for (const { condition, groupId, groupOrder } of heroTasks) {
    const before = heroTasks.find((row) => row.groupId === groupId && row.groupOrder === groupOrder - 1);
    expect(condition).toBeGreaterThan(before?.condition ?? 0);
  }
  for (const { packageId } of heroRewards) expect(giftPackConfig.some(({ id }) => id === packageId)).toBe(true);
});

test('every draw of the machine wins more than its stake, and fits on four reels', () => {
  for (const { rewardArray, spendItemNum } of slotsRows) {
    for (const [, , win] of rewardArray) expect(win).toBeGreaterThan(spendItemNum);
    for (const [, , win] of rewardArray) expect(win).toBeLessThan(10_000);
  }
});

const isOpen = ({ itemId, itemType }: GoodsReward): boolean =>
  itemType === ERewardTypes.runeChoose || !!readChoice(itemType, itemId);

test('no pack leaves more than one choice open, since an order can carry only one', () => {
  const packs = [
    ...giftPackConfig.map(({ name, reward1, reward2, reward3 }) => ({
      name,
      reward: [...reward1, ...reward2, ...reward3],
    })),
    ...shopConfig,
  ];
  for (const { name, reward } of packs) expect(reward.filter(isOpen).length, name).toBeLessThanOrEqual(1);
  for (const { name, payNum, price } of triggerPackConfig) expect(price, name).toBe(payNum);
});

test.each(Object.entries(rechargeTables))(
  'a recharge round of kind %s has what its pages and its mail need',
  (_, tables) => {
    const { luckyDrawConfig, rechargeConfig, rechargeTaskConfig, rechargeTaskRewardConfig } = tables;
    expect(luckyDrawConfig.map(({ id }) => id)).toEqual(luckyCosts.map((_cost, i) => i + 1));
    for (const { rewards } of rechargeConfig) expect(rewards.map(toGoods).filter(isOpen).length).toBeLessThanOrEqual(1);
    for (const { rewards, taskCondition, taskOpen, taskType } of rechargeTaskConfig) {
      expect([rewards.length, taskCondition.length]).toEqual([taskOpen.length, taskOpen.length]);
      expect(taskType.match(/n/g)).toHaveLength(1);
    }
    const scores = rechargeTaskRewardConfig.flatMap(({ levelReward1, levelReward2 }) => [
      ...levelReward1,
      ...levelReward2,
    ]);
    expect(scores.map(toGoods).filter(isOpen)).toEqual([]);
    // The last row can be reached, where there are any.
    const points = rechargeTaskConfig.flatMap(({ rewards }) => rewards.map(([score]) => score!.rewardNum));
    const all = points.reduce((sum, each) => sum + each, 0);
    expect(all).toBeGreaterThanOrEqual(rechargeTaskRewardConfig.at(-1)?.level ?? 0);
  },
);

test('on no day do the activities give away more than half of what a plain day brings', () => {
  // Rounds of 8 and of 28 days meet again after 56, and those of 8 take turns by threes.
  const days = Array.from({ length: 168 }, (_, day) => giftsOn(day));
  expect(Math.max(...days)).toBeLessThanOrEqual(plainDay / 2);
});
