import type { Battle } from '#src/battle/core/Battle';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { Plant } from './Plant';

export type PlantClass = new (battle: Battle, uuid: number) => Plant;

/** The class of each kind of unit. One that isn't there is a plain unit with its strength and no skill. */
export interface Kinds {
  get(unitId: ActionPlant): PlantClass;
}
