import { noviceLevelSheet } from '#content/modes/rounds';
import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

export const lessons: Requests = {
  'noviceLevel/getNoviceLevelRewardV1': ({ account }, { id }) => {
    const lesson = noviceLevelSheet.find(({ ID }) => ID === id);
    const taken = account.noviceLevelRewardStateMap;
    if (!lesson || taken[id]) throw new Refusal(REFUSED, '暂时不能领取');
    taken[id] = 1;
    const [rewardType, detailRewardType, rewardNum] = lesson.Reward.split('|').map(Number) as [number, number, number];
    const rewards = [{ rewardType, detailRewardType, rewardNum }];
    grantRewards(account, rewards);
    return { noviceLevelRewardStateMap: taken, rewards };
  },
};
