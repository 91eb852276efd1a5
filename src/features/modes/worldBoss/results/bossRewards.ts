import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';

/** Returns the rewards for everybody who has struck a boss that has fallen. */
export function sharedRewards(): ServerReward[] {
  const shared = gg.gameMgr.getGlobalConfg(GlobalSetting.worldBossReward)?.globalLock?.split('|') ?? [];
  return shared.filter(Boolean).map((pair) => {
    const [detailRewardType = 0, rewardNum = 0] = pair.split(';').map(Number);
    return { rewardType: ERewardTypes.props, detailRewardType, rewardNum };
  });
}

export const placesOf = ({ maxRank, minRank }: { maxRank: number; minRank: number }): string =>
  `第${minRank === maxRank ? minRank : `${minRank}-${maxRank}`}名`;
