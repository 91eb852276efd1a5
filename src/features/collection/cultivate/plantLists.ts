import { PlantCategories } from '#src/enums/team';
import { compareLists } from '#src/framework/data/collections';
import { type DrawReward, DrawRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ownPlantsOf } from '#src/player/plants/ownPlantsOf';
import { lastingPlants, plantRows } from '#src/player/plants/plantRows';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { PlantRareType } from '#src/tables/rows/rarities';
import type { CardConfigRow } from '#src/tables/server/index';
import { topic } from './topic';

export interface CardListDataType {
  hasGet: CardConfigRow[];
  notGet: CardConfigRow[];
}

/** Plants by what the player has of them. */
export const plantLists = topic({
  /** The player's plants by id; null for plants that can't be used now. */
  get userGetPlantData(): Readonly<Record<string, PlantRecord | null>> {
    return gg.userMgr.getAllMyPlants();
  },

  getMyPlantCount(quality: PlantRareType): number {
    return ownPlantsOf(quality).length;
  },

  /** The sum of the levels of the player's plants of this rarity. */
  getMyPlantLevel(quality: PlantRareType): number {
    return ownPlantsOf(quality).reduce((sum, { level }) => sum + level, 0);
  },

  /** Credits the plants among the rewards of a draw. */
  addPlants(rewards: readonly DrawReward[]): void {
    for (const { rewardType, rewardDetailType: id, rewardNum } of rewards) {
      if (rewardType === DrawRewardType.plant && id && rewardNum) gg.userMgr.addPlantCards(id, rewardNum);
    }
  },

  getRarePlant(quality: PlantRareType): number[] {
    return lastingPlants(quality);
  },

  /**
   * The book of plants, of one tier or of all (0): new plants first, then those with a star or a reward to take, then
   * the best.
   */
  getShowPlantData(rank: number, school = PlantCategories.All): CardListDataType {
    const own = this.userGetPlantData;
    const entries = plantRows()
      .filter(({ id, rank: tier, type }) => id > 0 && (!rank || tier === rank) && (school < 0 || type === school))
      .map((row) => {
        const { id, quality, rank } = row;
        const canAct = this.isCanUpgradePlant(id) || this.proficientCanReceive(id);
        const order = [this.showNewLabel(id), canAct, quality, own[id]?.level ?? 0, rank].map(Number);
        return { row, order, isOwned: !!own[id] };
      })
      .sort((a, b) => compareLists(b.order, a.order));
    const rows = (isOwned: boolean) => entries.filter((entry) => entry.isOwned === isOwned).map(({ row }) => row);
    return { hasGet: rows(true), notGet: rows(false) };
  },
});
