import type { Battle } from '#src/battle/core/Battle';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { Plant } from './Plant';

export interface PlantClass {
  new (battle: Battle, uuid: number): Plant;
  /** It puts a row with a gap to death as the fight begins. */
  readonly needsFullRow?: boolean;
}

/** The class of each kind of unit. One that isn't there is a plain unit with its strength and no skill. */
export interface Kinds {
  get(unitId: ActionPlant): PlantClass;
}
