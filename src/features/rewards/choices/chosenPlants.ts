import type { Order } from '#src/features/shop/buying/goodsSale';
import type { ServerReward } from '#src/framework/data/rewards';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { OpenChoice } from '#src/ui/cells/fillRewards';
import { optionalPlantFun } from '#src/ui/popups/CommonChosePlantPopup/openChoice';

export type Choosing = Pick<Order, 'choose' | 'configId'>;

/**
 * Plants and runes that the player has chosen, by the row that brings them: the next press on the row's button takes
 * them.
 */
export class ChosenPlants {
  private readonly _plants = new Map<number, number>();

  of(row: number): number | undefined {
    return this._plants.get(row);
  }

  keep(row: number, plant: number): void {
    this._plants.set(row, plant);
  }

  clear(): void {
    this._plants.clear();
  }

  /** What the cells of a row need: the player's choice, and a way to change it. */
  choiceOf(row: number): OpenChoice {
    return { chosen: this.of(row), keep: (id) => this.keep(row, id) };
  }

  /** What an order needs: the player's choice, or the way to ask for it; `fixed` if the row leaves no choice. */
  order(row: number, rewards: readonly ServerReward[], chosen: () => void, fixed?: number): Choosing {
    const configId = rewards.some(leavesChoice) ? this.of(row) : fixed;
    return { configId, choose: this.ask(row, rewards, chosen) };
  }

  /** Asks for the choice that is still missing; undefined when none is. */
  ask(row: number, rewards: readonly ServerReward[], chosen: () => void): (() => void) | undefined {
    const open = rewards.find(leavesChoice);
    if (!open || this._plants.has(row)) return undefined;
    return () =>
      optionalPlantFun(open, (plant) => {
        this.keep(row, plant);
        chosen();
      });
  }
}
