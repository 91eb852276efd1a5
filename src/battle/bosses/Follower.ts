import { ActionPlant, ZombiePlant } from '#src/battle/units/kit';

const SHRUGGED_OFF: readonly ActionPlant[] = [ActionPlant.mushroom, ActionPlant.pepper];

/** A small unit that a boss has called: no boss itself, but not easily poisoned. */
export abstract class Follower extends ZombiePlant {
  override isImmune(unitId: ActionPlant): boolean {
    return SHRUGGED_OFF.includes(unitId);
  }
}
