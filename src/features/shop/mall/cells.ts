import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import { readChoice } from '#src/tables/rows/plantChoice';
import { type GoodsReward, serverTables } from '#src/tables/server/index';
import { optionalPlantFun } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import type { GoodsCell } from './GoodsCard';

const isOpen = ({ itemId, itemType }: GoodsReward): boolean => readChoice(itemType, itemId) !== undefined;

export const qualityOf = (id: number): number =>
  serverTables.allConfigData.itemConfig.find(({ itemId }) => itemId === id)?.background ?? 0;

const hasRarity = ({ itemType }: GoodsReward): boolean => itemType === ERewardTypes.props;

/** Sorts items by their rarity, the highest first. Other rewards keep their places. */
export const byRarity = (a: GoodsReward, b: GoodsReward): number =>
  hasRarity(a) && hasRarity(b) ? qualityOf(b.itemId) - qualityOf(a.itemId) : 0;

/** What goods bring. The plant that the player has chosen takes the place of the choice. */
export const cellsOf = (rewards: readonly GoodsReward[], plant?: number): GoodsCell[] =>
  rewards.map((reward) => {
    if (!isOpen(reward)) return { reward };
    const chosen = plant && { itemType: ERewardTypes.card, itemId: plant, itemNum: reward.itemNum };
    return { reward: chosen || reward, isOpen: true };
  });

/** Lets the player choose the reward that goods leave open. */
export function choosePlant(rewards: readonly GoodsReward[], chosen: (plant: number) => void): void {
  const open = rewards.find(isOpen);
  if (open) optionalPlantFun(toServerReward(open), chosen);
}
