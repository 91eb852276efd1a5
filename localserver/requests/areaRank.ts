import { contestRewards, weekPacks, weekRewards } from '#content/rewards/ranks';
import { isContestOn } from '../accounts/contest';
import { grantRewards } from '../accounts/rewards';
import { partOf } from '../accounts/season';
import type { Call } from './Call';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

/** When the player's phase of the contest ends; outside the contest, when the ranked week ends. */
const endOf = ({ account }: Call): number => {
  const { contest, weekEnd } = account.secrets;
  return isContestOn(contest) ? contest.end : weekEnd;
};

/** The newcomers' contest, and the ranked weeks after it. */
export const areaRank: Requests = {
  'areaRank/homePageV1': reads((call) => {
    const { boughtThisWeek, contest, hasDayPack } = call.account.secrets;
    return {
      // Nothing can be bought for the coins of the ranked weeks, so nobody gets any.
      score: 0,
      resetTime: endOf(call),
      getTaskIds: [],
      taskProgressMap: {},
      buyGiftCountMap: boughtThisWeek,
      getDayReward: hasDayPack,
      loopPhase: contest.phase,
    };
  }),

  'areaRank/getStatusV1': reads((call) => {
    const { phase, results } = call.account.secrets.contest;
    // It stays open after the contest: the ranked weeks open with it, too.
    return { isOpen: phase > 0, loopPhase: phase, resetTime: endOf(call), rewardList: results };
  }),

  'areaRank/getConfigV1': reads(({ account }) => {
    const { contest } = account.secrets;
    const ldRankConfig = isContestOn(contest) ? contestRewards(contest.phase) : weekRewards(partOf(account.userCupNum));
    return { ldRankConfig, ldBuyConfig: weekPacks };
  }),

  'areaRank/getRewardV1': ({ account }, { loopPhase }) => {
    const { contest } = account.secrets;
    const result = contest.results.find((phase) => phase.loopPhase === loopPhase) ?? notNow();
    contest.results = contest.results.filter((phase) => phase !== result);
    grantRewards(account, result.reward);
    return { rewards: result.reward };
  },

  'areaRank/getDayRewardV1': ({ account }) => {
    if (account.secrets.hasDayPack) notNow();
    account.secrets.hasDayPack = true;
    const rewards = weekPacks.find(({ giftId }) => giftId === 0)!.seasonRank;
    grantRewards(account, rewards);
    return { rewards };
  },
};
