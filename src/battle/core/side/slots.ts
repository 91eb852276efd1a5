import type { Food } from '#src/battle/foods/Food';
import type { Stats } from '#src/battle/units/records';
import type { ActionPlant } from '#src/enums/ActionPlant';

/** A plant that the shop offers. */
export interface Offer extends Stats {
  action: ActionPlant;
  /** Level of its card, from 1. */
  cultivateLV: number;
  // hp, att: what it has gained while it waits
}

/** A place of the shop for plants. */
export interface ShopPlantSlot {
  plantData: Offer | null;
  /** Frozen by the player: the next shop keeps it. */
  suo: boolean;
  isFree: boolean;
  /** Something is just happening to the plant, so nobody may touch it, and a refresh keeps it. */
  muteTouch: boolean;
  /** Brought by a talent of the ranked rooms. */
  isReplicator: boolean;
  isTalentGet: boolean;
}

export interface ShopFoodSlot {
  food: Food | null;
  suo: boolean;
}

export const emptySlot = (plantData: Offer | null = null): ShopPlantSlot => ({
  plantData,
  suo: false,
  isFree: false,
  muteTouch: false,
  isReplicator: false,
  isTalentGet: false,
});

/** A plant that was chosen from the shop, with its place. */
export interface ShopPick {
  shopPlant: ShopPlantSlot & { plantData: Offer };
  index: number;
}
