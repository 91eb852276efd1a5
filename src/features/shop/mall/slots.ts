import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { type GoodsReward, serverTables } from '#src/tables/server/index';

/** What lies on a place of the random shop. */
export enum SlotKind {
  gold = 0,
  plant = 1,
  item = 2,
  skin = 3,
}

const rewardTypes: Readonly<Record<number, ERewardTypes>> = {
  [SlotKind.plant]: ERewardTypes.card,
  [SlotKind.skin]: ERewardTypes.skin,
};

export const rewardOf = ({ detailRewardType, rewardNum, rewardType }: RandomShopSlot): GoodsReward => ({
  itemType: rewardTypes[rewardType] ?? ERewardTypes.props,
  itemId: rewardType === SlotKind.gold ? EAwardType.GOLD : detailRewardType,
  itemNum: rewardNum,
});

export function toastOf({ detailRewardType: id, rewardNum, rewardType }: RandomShopSlot): string {
  const { cardConfig, itemConfig, skinConfig } = serverTables.allConfigData;
  if (rewardType === SlotKind.gold) return `成功购买金币x${rewardNum}`;
  if (rewardType === SlotKind.plant) return `成功购买${cardConfig.find((card) => card.id === id)?.name ?? ''}`;
  if (rewardType === SlotKind.skin) return `成功购买${skinConfig.find((skin) => skin.id === id)?.name ?? ''}皮肤`;
  return `成功购买${itemConfig.find(({ itemId }) => itemId === id)?.itemName ?? ''}x${rewardNum}`;
}
