import { noviceLevelSheet } from '#content/modes/rounds';
import { formartReward } from '#src/framework/data/rewards';
import { grantRewards } from '../accounts/rewards';
import { notNow } from './Refusal';
import type { Requests } from './Requests';

export const noviceLevel: Requests = {
  'noviceLevel/getNoviceLevelRewardV1': ({ account }, { id }) => {
    const lesson = noviceLevelSheet.find(({ ID }) => ID === id);
    const taken = account.noviceLevelRewardStateMap;
    if (!lesson || taken[id]) notNow();
    taken[id] = 1;
    const rewards = formartReward(lesson.Reward);
    grantRewards(account, rewards);
    return { noviceLevelRewardStateMap: taken, rewards };
  },
};
