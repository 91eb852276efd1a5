import { ERewardTypes } from '#src/enums/rewards';
import { type PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { plantRows } from '#src/player/plants/plantRows';
import { type PlantChoice, plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { type CardConfigRow, serverTables } from '#src/tables/server/index';

export interface ChoiceReward {
  itemType: ERewardTypes;
  /**
   * By `itemType`: the plants' rarity, their school if the type already fixes the rarity, or the id of a list of
   * plants.
   */
  itemId: number;
  /** How many cards the player gets. */
  itemNum: number;
}

export const rarityWords: Readonly<Partial<Record<PlantRareType, string>>> = {
  [PlantRareType.ordinary]: '普通',
  [PlantRareType.rare]: '稀有',
  [PlantRareType.superRare]: '超稀有',
};

export const isOwned = (cardId: number): boolean => gg.userMgr.getOwnPlant(cardId) !== null;

export const choiceOf = ({ itemType, itemId }: Pick<ChoiceReward, 'itemType' | 'itemId'>): PlantChoice =>
  readChoice(itemType, itemId, serverTables.allConfigData.optionalConfig) ?? { rarity: itemId };

/** Returns the plants to choose from, the player's own ones first. */
export function plantsToChoose(reward: ChoiceReward): CardConfigRow[] {
  const plants = plantsOfChoice(plantRows(), choiceOf(reward));
  return [...plants.filter(({ id }) => isOwned(id)), ...plants.filter(({ id }) => !isOwned(id))];
}

export function choiceTitle(reward: ChoiceReward): string {
  const { rarity, school, isOwnOnly } = choiceOf(reward);
  if (reward.itemType === ERewardTypes.optionalLimitedCard) return '赛季精灵';
  const ofSchool = school === undefined ? '' : (PlantCategoriesName[school as PlantCategories] ?? '');
  return `自选${isOwnOnly ? '已有' : ''}${ofSchool}${rarityWords[rarity] ?? ''}精灵`;
}
