import type { ERewardTypes } from '#src/enums/rewards';
import { type PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { plantRows } from '#src/player/plants/plantRows';
import { type PlantChoice, plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CardConfigRow } from '#src/tables/server/index';

export interface ChoiceReward {
  itemType: ERewardTypes;
  /** The school, where the kind tells the rarity; else the rarity. */
  itemId: number;
  /** How many cards the player gets. */
  itemNum: number;
}

const rarityWords: Readonly<Partial<Record<PlantRareType, string>>> = {
  [PlantRareType.ordinary]: '普通',
  [PlantRareType.rare]: '稀有',
  [PlantRareType.superRare]: '超稀有',
};

export const isOwned = (cardId: number): boolean => gg.userMgr.getMyPlant(cardId) !== null;

/** The player's own plants come first. */
export function plantsToChoose({ itemType, itemId }: ChoiceReward): CardConfigRow[] {
  const plants = plantsOfChoice(plantRows(), readChoice(itemType, itemId) ?? { rarity: itemId });
  return [...plants.filter(({ id }) => isOwned(id)), ...plants.filter(({ id }) => !isOwned(id))];
}

export function choiceTitle({ itemType, itemId }: ChoiceReward): string {
  const { rarity, school, isOwnOnly, plants } = readChoice(itemType, itemId) ?? ({ rarity: itemId } as PlantChoice);
  if (plants) return '自选限定精灵';
  const ofSchool = school === undefined ? '' : (PlantCategoriesName[school as PlantCategories] ?? '');
  return `自选${isOwnOnly ? '已有' : ''}${ofSchool}${rarityWords[rarity] ?? ''}精灵`;
}
