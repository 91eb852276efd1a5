import { ERewardTypes } from '#src/enums/rewards';
import { type PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { isLimited, plantRows } from '#src/player/plants/plantRows';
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

const schoolKinds: Readonly<Partial<Record<ERewardTypes, PlantRareType>>> = {
  [ERewardTypes.optionalRareCard]: PlantRareType.rare,
  [ERewardTypes.optionalSuperRareCard]: PlantRareType.superRare,
};

function readChoice({ itemType, itemId }: ChoiceReward): { rarity: PlantRareType; school?: PlantCategories } {
  const rarity = schoolKinds[itemType];
  return rarity ? { rarity, school: itemId } : { rarity: itemId };
}

export const isOwned = (cardId: number): boolean => gg.userMgr.getMyPlant(cardId) !== null;

/** The player's own plants come first. */
export function plantsToChoose(reward: ChoiceReward): CardConfigRow[] {
  const { rarity, school } = readChoice(reward);
  const plants = plantRows().filter(
    (row) => row.id > 0 && row.quality === rarity && !isLimited(row) && (school === undefined || row.type === school),
  );
  return [...plants.filter(({ id }) => isOwned(id)), ...plants.filter(({ id }) => !isOwned(id))];
}

export function choiceTitle(reward: ChoiceReward): string {
  const { rarity, school } = readChoice(reward);
  const which = reward.itemType === ERewardTypes.optionalHaveCard ? '已有' : '';
  const ofSchool = school === undefined ? '' : (PlantCategoriesName[school] ?? '');
  return `自选${which}${ofSchool}${rarityWords[rarity] ?? ''}精灵`;
}
