import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';

/** What a luxury pass is bought for: its plant, or else its first item. */
export function giftOf(luxuryId: number | undefined): ServerReward | null {
  const rewards = gg.gameMgr.allConfigData.shopConfig.find(({ goodsId }) => goodsId === luxuryId)?.reward ?? [];
  const found =
    rewards.find(({ itemType }) => itemType === ERewardTypes.card) ??
    rewards.find(({ itemType }) => itemType === ERewardTypes.props);
  return found ? toServerReward(found) : null;
}
