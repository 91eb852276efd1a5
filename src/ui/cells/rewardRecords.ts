import { ERewardTypes } from '#src/enums/rewards';
import { PlantCategories } from '#src/enums/team';
import type { ServerReward } from '#src/framework/data/rewards';
import { plantRow } from '#src/player/plants/plantRows';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { getPropsQuality, PlantRareType } from '#src/tables/rows/rarities';
import { serverTables } from '#src/tables/server/index';

/** Shows what the server has granted, and credits it. `closed` runs in any case, at once when there is nothing to show. */
export function getRewardTip(rewards: readonly ServerReward[], source: string, closed?: () => void): void {
  ViewMgr.Inst.getRewardWin(rewards, source, null, closed);
}

const itemRow = (id: number) => serverTables.allConfigData?.itemConfig.find(({ itemId }) => itemId === id);
const fixed = (quality: PlantRareType) => () => quality;
const told = (id: number): number => id;

const qualities: Readonly<Partial<Record<ERewardTypes, (id: number) => number>>> = {
  [ERewardTypes.props]: (id) => itemRow(id)?.background ?? PlantRareType.None,
  [ERewardTypes.card]: (id) => plantRow(id)?.quality ?? PlantRareType.None,
  [ERewardTypes.optionalCard]: (id) => getPropsQuality(id) || id,
  [ERewardTypes.optionalHaveCard]: told,
  [ERewardTypes.rune]: (id) => RuneMgr.INST.getRuneConfig(id)?.quality ?? PlantRareType.None,
  [ERewardTypes.runeChoose]: told,
  [ERewardTypes.randomDrawCard]: (id) => {
    const pool = serverTables.allConfigData?.drawCardConfig.find((row) => row.id === id);
    return pool ? getPropsQuality(pool.cost[0]) : PlantRareType.None;
  },
  [ERewardTypes.headBox]: fixed(PlantRareType.superRare),
  [ERewardTypes.battleProps]: fixed(PlantRareType.superRare),
  [ERewardTypes.optionalLimitedCard]: fixed(PlantRareType.superRare),
  [ERewardTypes.optionalSuperRareCard]: fixed(PlantRareType.superRare),
  [ERewardTypes.optionalRareCard]: fixed(PlantRareType.rare),
  [ERewardTypes.randomCardNumOrdinary]: fixed(PlantRareType.ordinary),
  [ERewardTypes.randomCardNumRare]: fixed(PlantRareType.ordinary),
  [ERewardTypes.randomCardNumSuperRare]: fixed(PlantRareType.ordinary),
};

/** How good a reward is, for lists that begin with the best. */
export function getRewardQuality({ rewardType, detailRewardType }: ServerReward): number {
  const quality = qualities[rewardType];
  if (!quality) console.error('New Item RewardType:', rewardType);
  return quality?.(detailRewardType) ?? PlantRareType.None;
}

/** Index of a school's picture. */
export function getSeriesIndex(school: PlantCategories): number {
  if (school === PlantCategories.Almighty) return 6;
  return school > PlantCategories.Ghost ? school + 1 : school;
}
