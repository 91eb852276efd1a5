import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { type GoodsReward, serverTables } from '#src/tables/server/index';

/** Ids of the items that stand for a luxury pass without a plant, the best one first. */
const gifts: readonly number[] = [44, 45, 46];

const rewardsOf = (id: number | undefined): readonly GoodsReward[] =>
  serverTables.allConfigData.shopConfig.find(({ goodsId }) => goodsId === id)?.reward ?? [];

/** The plant that comes with a gold pass. */
export function plantOf(goldId: number | undefined): ServerReward | null {
  const [first] = rewardsOf(goldId);
  return first ? toServerReward(first) : null;
}

/** What a luxury pass is bought for: its plant, or else one of the gifts; null if it brings neither. */
export function giftOf(luxuryId: number | undefined): ServerReward | null {
  const rewards = rewardsOf(luxuryId);
  const items = rewards.filter(({ itemType }) => itemType === ERewardTypes.props);
  const found =
    rewards.find(({ itemType }) => itemType === ERewardTypes.card) ??
    gifts.flatMap((id) => items.find(({ itemId }) => itemId === id) ?? [])[0];
  return found ? toServerReward(found) : null;
}
