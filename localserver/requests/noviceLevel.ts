import { noviceLevelSheet } from '#content/modes/rounds';
import { grantRewards } from '../accounts/rewards';
import { notNow } from './Refusal';
import type { Requests } from './Requests';

export const noviceLevel: Requests = {
  'noviceLevel/getNoviceLevelRewardV1': ({ account }, { id }) => {
    const lesson = noviceLevelSheet.find(({ ID }) => ID === id);
    const taken = account.noviceLevelRewardStateMap;
    if (!lesson || taken[id]) notNow();
    taken[id] = 1;
    const [rewardType, detailRewardType, rewardNum] = lesson.Reward.split('|').map(Number) as [number, number, number];
    const rewards = [{ rewardType, detailRewardType, rewardNum }];
    grantRewards(account, rewards);
    return { noviceLevelRewardStateMap: taken, rewards };
  },
};
