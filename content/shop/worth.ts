import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { readChoice } from '#src/tables/rows/plantChoice';
import { getPropsQuality, PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward } from '#src/tables/server/index';
import { plants } from '../battle/plants';
import type { Pack } from './pack';

/**
 * What an item is worth in yuan, as the recharge and the diamond shop price it. Every discount follows from this table.
 */
const items: Readonly<Partial<Record<number, number>>> = {
  [EAwardType.JEWEL]: 0.1,
  [EAwardType.GOLD]: 0.002,
  [EAwardType.VIT]: 0.17,
  [EAwardType.GOLDSEE]: 1,
  [EAwardType.SUNCARD]: 3,
  [EAwardType.PERFECTSTART]: 3,
  [EAwardType.perfectAdCard]: 2,
  [EAwardType.lookRightCard]: 2,
  [EAwardType.PACKET]: 8,
  [EAwardType.ADFREE]: 2,
  [EAwardType.newYear]: 0.5,
  [EAwardType.DiamondOneDrawTicket]: 10,
  [EAwardType.DiamondTenDrawTicket]: 90,
};

const copies: Readonly<Record<PlantRareType, number>> = {
  [PlantRareType.None]: 0,
  [PlantRareType.ordinary]: 1,
  [PlantRareType.rare]: 8,
  [PlantRareType.superRare]: 70,
};

function worthOfOne({ itemType, itemId }: GoodsReward): number {
  if (itemType === ERewardTypes.props) return items[itemId] ?? copies[getPropsQuality(itemId)];
  if (itemType === ERewardTypes.card) return copies[plants.find(({ id }) => id === itemId)?.quality ?? 0];
  if (itemType === ERewardTypes.activityOptional) return copies[PlantRareType.superRare];
  // A rune is worth as much as a plant of its colour.
  if (itemType === ERewardTypes.runeChoose) return copies[itemId as PlantRareType];
  return copies[readChoice(itemType, itemId)?.rarity ?? 0];
}

/** What a reward is worth in gold or diamonds. */
export const worthIn = (currency: EAwardType, reward: GoodsReward): number =>
  (worthOfOne(reward) * reward.itemNum) / items[currency]!;

const worthOf = ({ contents, daily = [] }: Pack): number =>
  [...contents, ...daily.flat()].reduce((sum, reward) => sum + worthOfOne(reward) * reward.itemNum, 0);

/** The lowest value for which there is a badge. */
const LEAST = 3;

/** The price in tenths of what the contents are worth. */
export const tenthsOf = (pack: Pack): number => Math.max(LEAST, Math.ceil((pack.price / worthOf(pack)) * 10));

/** How many times the price the contents are worth. */
export const timesWorth = (pack: Pack): number => Math.max(LEAST, Math.floor(worthOf(pack) / pack.price));
