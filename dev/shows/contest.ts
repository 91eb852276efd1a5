import { contestRewards, weekPacks, weekRewards } from '#content/rewards/ranks';
import type { Node } from '#engine';
import { ERisingStarType } from '#src/features/rewards/contest/RisingStarActivity';
import { EMeleeRankActivityType } from '#src/features/rewards/rankedWeek/MeleeRankActivity';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { bookReplies } from '../bookReplies';
import { boardOfCups } from '../climbers';
import { opened } from '../opened';
import { buildWorld } from '../world';

/** Shows a panel in a phase of the newcomers' contest, or in a ranked week (phase 4). */
const inPhase =
  <D>(loopPhase: number, panel: PanelRecord<D>, data?: NoInfer<D>) =>
  (stage: Node): void => {
    buildWorld(stage);
    gg.userMgr.addAllRoundNum(12);
    gg.userMgr.addCup(400);
    MeleeRankActivityMgr.INST.risingStarData = {
      isOpen: true,
      loopPhase,
      resetTime: vq_common.servertime.now + 1.4 * DAY,
    };
    opened(panel, data, {
      ...bookReplies,
      'cup/getCupNumRankV1': boardOfCups(120),
      'areaRank/getConfigV1': {
        ldRankConfig: loopPhase < 4 ? contestRewards(loopPhase) : weekRewards(2),
        ldBuyConfig: weekPacks,
      },
      'areaRank/homePageV1': {
        score: 0,
        resetTime: 0,
        getTaskIds: [],
        taskProgressMap: {},
        loopPhase,
        buyGiftCountMap: { 1161: 1, 1164: 1 },
        getDayReward: false,
      },
    })(stage);
  };

export const contest = inPhase(1, PanelConfigs.RisingStarActivity);
export const contestRanks = inPhase(2, PanelConfigs.RisingStarActivity, { showPage: ERisingStarType.Rank });
export const contestPass = inPhase(2, PanelConfigs.RisingStarActivity, { showPage: ERisingStarType.Pass });
export const contestGifts = inPhase(3, PanelConfigs.RisingStarActivity, { showPage: ERisingStarType.Gift });
export const contestBegins = inPhase(1, PanelConfigs.RisingStarStart);
export const contestEnds = inPhase(2, PanelConfigs.RisingStarEnd, {
  loopPhase: 1,
  ranking: 12,
  score: 168,
  reward: contestRewards(1)[2]!.reward,
});
export const contestWon = inPhase(4, PanelConfigs.RisingStarEnd, {
  loopPhase: 3,
  ranking: 1,
  score: 312,
  reward: contestRewards(3)[0]!.reward,
});

export const rankedWeek = inPhase(4, PanelConfigs.meleeRankActivity);
export const rankedWeekGifts = inPhase(4, PanelConfigs.meleeRankActivity, {
  showType: EMeleeRankActivityType.rankGift,
});
export const rankedWeekBegins = inPhase(4, PanelConfigs.RisingWeekStart);
export const rankedWeekRewards = inPhase(4, PanelConfigs.MeleeRankRewardTip);
