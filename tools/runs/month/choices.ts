import { runeConfig } from '#content/battle/runes';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import { serverTables } from '#src/tables/server/index';

/** The plant or rune that he takes where a reward leaves it open: one that he hasn't, or else his best. 0 where it doesn't. */
export function plantOf({ detailRewardType, rewardType }: Omit<ServerReward, 'rewardNum'>): number {
  if (rewardType === ERewardTypes.runeChoose)
    return runeConfig.find(({ quality }) => quality === detailRewardType)?.id ?? 0;
  const choice = readChoice(rewardType, detailRewardType);
  if (!choice) return 0;
  const ids = plantsOfChoice(serverTables.allConfigData.cardConfig, choice).map(({ id }) => id);
  const levelOf = (id: number): number => gg.userMgr.getMyPlant(id)?.level ?? 0;
  const isNew = (id: number): boolean => !choice.isOwnOnly && !levelOf(id);
  return ids.find(isNew) ?? ids.toSorted((a, b) => levelOf(b) - levelOf(a))[0] ?? 0;
}
