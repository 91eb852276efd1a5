import type { Kinds, PlantClass } from '#src/battle/units/kinds';
import { PlainPlant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import * as fighters from './fighters';
import * as flowers from './flowers';
import * as fruits from './fruits';
import * as ghosts from './ghosts';
import * as others from './others';
import * as shells from './shells';
import * as vegetables from './vegetables';

/** Every kind that has a class of its own, by its name. */
const classes: { readonly [K in PlantName]?: PlantClass } = {
  ...fruits,
  ...flowers,
  ...shells,
  ...vegetables,
  ...ghosts,
  ...others,
  ...fighters,
};

const byId = new Map(Object.entries(classes).map(([name, kind]) => [ActionPlant[name as PlantName], kind]));

export const kinds: Kinds = { get: (unitId) => byId.get(unitId) ?? PlainPlant };
