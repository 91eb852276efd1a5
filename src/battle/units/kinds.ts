import type { Battle } from '#src/battle/core/Battle';
import type { ActionPlant } from '#src/enums/ActionPlant';
import type { Plant } from './Plant';

export type PlantClass = new (battle: Battle, uuid: number) => Plant;

/** The class of each kind of unit. Kinds that have none are plain units, with strength but without a skill. */
export interface Kinds {
  get(unitId: ActionPlant): PlantClass;
}
