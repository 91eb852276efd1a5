import type { Order } from '#src/features/shop/buying/goodsSale';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { OpenChoice } from '#src/ui/cells/fillRewards';
import { optionalPlantFun } from '#src/ui/popups/CommonChosePlantPopup/openChoice';

export const isOpenReward = ({ rewardType }: ServerReward): boolean => gg.userMgr.typeIsChoose(rewardType);

export type Choosing = Pick<Order, 'choose' | 'configId'>;

/** Plants and runes that the player wants, by the row that brings them: the next press takes it. */
export class ChosenPlants {
  private readonly _plants = new Map<number, number>();

  of(row: number): number | undefined {
    return this._plants.get(row);
  }

  keep(row: number, plant: number): void {
    this._plants.set(row, plant);
  }

  /** For the cells of the row. */
  choiceOf(row: number): OpenChoice {
    return { chosen: this.of(row), keep: (id) => this.keep(row, id) };
  }

  /** What an order tells: his choice, or the way to it; `fixed` where nothing is left to him. */
  order(row: number, rewards: readonly ServerReward[], chosen: () => void, fixed?: number): Choosing {
    const configId = rewards.some(isOpenReward) ? this.of(row) : fixed;
    return { configId, choose: this.ask(row, rewards, chosen) };
  }

  /** Asks for the one that is still missing; undefined when none is. */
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
