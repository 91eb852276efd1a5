import { eventPlants } from '#src/enums/recharge';
import { ERewardTypes } from '#src/enums/rewards';
import type { CardConfigRow, OptionalRow } from '../server/rows';
import { PlantRareType } from './rarities';

const SEASON = 10;

/** True for a plant that only a season of the ranked rooms or an event brings; it can't be drawn or chosen. */
export const isLimited = ({ wayArray }: CardConfigRow): boolean => wayArray.includes(SEASON);

export interface PlantChoice {
  rarity: PlantRareType;
  school?: number;
  /** Only plants that the player has. */
  isOwnOnly?: boolean;
  /** The plants to choose from, in place of all lasting plants of the rarity. */
  plants?: readonly number[];
}

type Read = (id: number, lists: readonly OptionalRow[]) => PlantChoice | undefined;
/**
 * Rewards that leave the plant to the player. The reward's id is the rarity, or the school where the kind of reward
 * says the rarity.
 */
const choices: Readonly<Partial<Record<ERewardTypes, Read>>> = {
  [ERewardTypes.optionalCard]: (rarity) => ({ rarity }),
  [ERewardTypes.optionalHaveCard]: (rarity) => ({ rarity, isOwnOnly: true }),
  [ERewardTypes.optionalLimitedCard]: () => ({ rarity: PlantRareType.superRare, plants: eventPlants }),
  [ERewardTypes.optionalRareCard]: (school) => ({ rarity: PlantRareType.rare, school }),
  [ERewardTypes.optionalSuperRareCard]: (school) => ({ rarity: PlantRareType.superRare, school }),
  [ERewardTypes.chooseOptionalTablePlant](id, lists) {
    const row = lists.find((list) => list.id === id);
    return row && { rarity: row.backGround, plants: row.optionalRange };
  },
};

/** Whether the player chooses the plant or the rune of the reward. */
export const leavesChoice = ({ rewardType }: { rewardType: ERewardTypes }): boolean =>
  rewardType === ERewardTypes.runeChoose || rewardType in choices;

/**
 * Undefined for a reward that leaves no choice of plants. Only some goods may name one of the `lists`; the others go
 * without.
 */
export const readChoice = (
  itemType: ERewardTypes,
  itemId: number,
  lists: readonly OptionalRow[] = [],
): PlantChoice | undefined => choices[itemType]?.(itemId, lists);

export const plantsOfChoice = (
  cards: readonly CardConfigRow[],
  { plants, rarity, school }: PlantChoice,
): CardConfigRow[] =>
  cards.filter((row) =>
    plants
      ? plants.includes(row.id)
      : row.id > 0 && row.quality === rarity && !isLimited(row) && (school === undefined || row.type === school),
  );
