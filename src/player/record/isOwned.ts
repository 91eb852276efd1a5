import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';

/** Where records keep what is had once, for good: another one would bring nothing. Grounds come beside other rewards. */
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
