import { expect, test } from 'vitest';
import { heroCosts, heroDraws, heroRewards, heroTasks } from '#content/rewards/activities/heroes';
import { slotsRows } from '#content/rewards/activities/slots';
import { giftPackConfig } from '#content/shop/giftPacks';
import { ERewardTypes } from '#src/enums/rewards';
import { readChoice } from '#src/tables/rows/plantChoice';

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

test('an order carries one choice, so no pack leaves more than one open', () => {
  for (const { name, reward1, reward2, reward3 } of giftPackConfig) {
    const open = [...reward1, ...reward2, ...reward3].filter(
      ({ itemId, itemType }) => itemType === ERewardTypes.runeChoose || readChoice(itemType, itemId),
    );
    expect(open.length, name).toBeLessThanOrEqual(1);
  }
});
