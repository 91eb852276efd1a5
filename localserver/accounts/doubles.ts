import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import type { Account } from './Account';
import { item } from './rewards';

const CONSOLATION = 300;

/** Nobody has a talent or an emoji twice: in place of one that the player has already come coins. */
export function withoutDoubles({ emojiSet, pvpTalentIds }: Account, rewards: readonly ServerReward[]): ServerReward[] {
  const owned: Partial<Record<ERewardTypes, Set<string>>> = {
    [ERewardTypes.talent]: new Set(pvpTalentIds.map(String)),
    [ERewardTypes.emote]: new Set(emojiSet.map(String)),
  };
  return rewards.map((reward) => {
    const kind = owned[reward.rewardType as ERewardTypes];
    const id = String(reward.detailRewardType);
    if (kind?.has(id)) return item(EAwardType.pvpGold, CONSOLATION);
    kind?.add(id);
    return reward;
  });
}
