import type { ServerReward } from '#src/framework/data/rewards';
import { readChoice } from '#src/tables/rows/plantChoice';
import { optionalPlantFun } from '#src/ui/popups/CommonChosePlantPopup/openChoice';

export const isOpenReward = ({ detailRewardType, rewardType }: ServerReward): boolean =>
  readChoice(rewardType, detailRewardType) !== undefined;

/** Plants that the player wants, by the row that brings them: the next press takes it. */
export class ChosenPlants {
  private readonly _plants = new Map<number, number>();

  of(row: number): number | undefined {
    return this._plants.get(row);
  }

  keep(row: number, plant: number): void {
    this._plants.set(row, plant);
  }

  /** Asks for the plant that is still missing; undefined when none is. */
  ask(row: number, rewards: readonly ServerReward[], chosen: () => void): (() => void) | undefined {
    const open = rewards.find(isOpenReward);
    if (!open || this._plants.has(row)) return undefined;
    return () =>
      optionalPlantFun(open, (plant) => {
        this.keep(row, plant);
        chosen();
      });
  }
}
