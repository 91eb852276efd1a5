import { EAwardType } from '#src/enums/EAwardType';
import type { ServerReward } from '#src/framework/data/rewards';
import { isHadOnce, isOwned } from '#src/player/record/isOwned';
import type { Account } from './Account';
import { item } from './rewards';

/** Arena coins that come in place of a reward. */
export const CONSOLATION = 300;

/** Replaces rewards that the player owns for good already, or would get twice, with arena coins. */
export const withoutDoubles = (account: Account, rewards: readonly ServerReward[]): ServerReward[] =>
  rewards.map((reward, i) => {
    const { detailRewardType: id, rewardType } = reward;
    const comesTwice = rewards.slice(0, i).some((one) => one.rewardType === rewardType && one.detailRewardType === id);
    const isDouble = isOwned(account, reward) || (isHadOnce(reward) && comesTwice);
    return isDouble ? item(EAwardType.pvpGold, CONSOLATION) : reward;
  });
