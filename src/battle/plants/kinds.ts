import type { Kinds, PlantClass } from '#src/battle/units/kinds';
import { PlainPlant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { hg } from './hg';

/** Every kind that has a skill, by its name. */
const classes: { readonly [K in PlantName]?: PlantClass } = { hg };

const byId = new Map(Object.entries(classes).map(([name, kind]) => [ActionPlant[name as PlantName], kind]));

export const kinds: Kinds = { get: (unitId) => byId.get(unitId) ?? PlainPlant };
