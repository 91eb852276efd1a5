import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import type { I_UserServerData } from './ServerRecord';

/** Talents and emotes are had once: another one would bring nothing. */
export function isOwned(
  { emojiSet, pvpTalentIds }: Partial<Pick<I_UserServerData, 'emojiSet' | 'pvpTalentIds'>>,
  { detailRewardType, rewardType }: ServerReward,
): boolean {
  const owned = rewardType === ERewardTypes.talent ? pvpTalentIds : rewardType === ERewardTypes.emote ? emojiSet : [];
  return (owned ?? []).map(String).includes(String(detailRewardType));
}
