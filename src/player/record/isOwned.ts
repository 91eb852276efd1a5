import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';

/**
 * Lists of the rewards that a player owns once and for good: a second one would bring nothing. Battle maps are missing
 * here, since they come beside other rewards.
 */
const lists = {
  [ERewardTypes.talent]: 'pvpTalentIds',
  [ERewardTypes.emote]: 'emojiSet',
  [ERewardTypes.headBox]: 'headBoxes',
  [ERewardTypes.battleProps]: 'fightItemIds',
} as const;

type Owner = { readonly [L in (typeof lists)[keyof typeof lists]]?: readonly (number | string)[] };

export const isHadOnce = ({ rewardType }: ServerReward): boolean => rewardType in lists;

export function isOwned(owner: Owner, { detailRewardType, rewardType }: ServerReward): boolean {
  const owned = owner[lists[rewardType as keyof typeof lists]] ?? [];
  return owned.map(String).includes(String(detailRewardType));
}
