import type { ServerReward } from './rewards';

const sameAs =
  (a: ServerReward) =>
  (b: ServerReward): boolean =>
    a.rewardType === b.rewardType && a.detailRewardType === b.detailRewardType;

/** Adds rewards up, so that each kind has one entry. */
export function summed(rewards: readonly ServerReward[]): ServerReward[] {
  const sums: ServerReward[] = [];
  for (const reward of rewards) {
    const known = sums.find(sameAs(reward));
    if (known) known.rewardNum += reward.rewardNum;
    else if (reward.rewardNum > 0) sums.push({ ...reward });
  }
  return sums;
}
