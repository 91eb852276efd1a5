import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { isOwned } from '#src/player/record/isOwned';
import type { Account } from './Account';
import { item } from './rewards';

const CONSOLATION = 300;
const hadOnce: readonly ERewardTypes[] = [ERewardTypes.talent, ERewardTypes.emote];

/** In place of a talent or emoji that the player has already, or gets twice, come coins. */
export const withoutDoubles = (account: Account, rewards: readonly ServerReward[]): ServerReward[] =>
  rewards.map((reward, i) => {
    const { detailRewardType: id, rewardType } = reward;
    const comesTwice = rewards.slice(0, i).some((one) => one.rewardType === rewardType && one.detailRewardType === id);
    const isDouble = isOwned(account, reward) || (hadOnce.includes(rewardType) && comesTwice);
    return isDouble ? item(EAwardType.pvpGold, CONSOLATION) : reward;
  });
