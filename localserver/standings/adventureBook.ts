import { BOOK_DAY } from '#content/shop/meleeBook';
import { isPassExperience } from '#src/battle/run/passExperience';
import type { ServerReward } from '#src/framework/data/rewards';
import type { Account } from '../accounts/Account';
import { passOf } from './passes';

/** Returns a run's rewards, with no more experience for the pass book of adventures than the day's limit allows. */
export function limitExperience(account: Account, rewards: readonly ServerReward[]): ServerReward[] {
  const left = BOOK_DAY - passOf(account, 'adventure').today;
  return rewards
    .map((reward) => (isPassExperience(reward) ? { ...reward, rewardNum: Math.min(reward.rewardNum, left) } : reward))
    .filter(({ rewardNum }) => rewardNum > 0);
}

/** Counts experience toward the day's limit. The book itself is raised when the rewards are granted. */
export function countExperience(account: Account, rewards: readonly ServerReward[]): void {
  for (const reward of rewards) if (isPassExperience(reward)) passOf(account, 'adventure').today += reward.rewardNum;
}
