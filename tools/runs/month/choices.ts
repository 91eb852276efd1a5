import { runeConfig } from '#content/battle/runes';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import { serverTables } from '#src/tables/server/index';

/**
 * Returns the id of the plant or rune that the player takes where a reward offers a choice: a new one, or else the
 * best. 0 if there is no choice.
 */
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
