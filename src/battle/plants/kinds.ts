import * as firstBosses from '#src/battle/bosses/first';
import * as laterBosses from '#src/battle/bosses/later';
import { towerKind } from '#src/battle/tower/kinds';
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
  ...firstBosses,
  ...laterBosses,
};

/** The difficulties of a boss share a class. */
const kindOf = (name: string): PlantClass | undefined =>
  classes[name as PlantName] ?? classes[name.replace(/_(hard|lunatic)$/, '') as PlantName] ?? towerKind(name);

const byId = new Map(Object.entries(ActionPlant).map(([name, id]) => [id, kindOf(name)]));

export const kinds: Kinds = { get: (unitId) => byId.get(unitId) ?? PlainPlant };
