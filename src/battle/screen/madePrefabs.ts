import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { type NodeSpec, Skeleton, use } from '#engine';
import { PLACE_WIDTH } from '#src/battle/core/lengths';
import { EFFECTS, type EffectName } from '#src/battle/units/effects';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { group, icon } from '#src/ui/kit/basic';
import { effectNode } from './EffectView';

/** Some units of the tower share a prefab; it has the part of their names that they share. */
const unitOf = (prefab: string): PlantName | undefined =>
  prefab in ActionPlant
    ? (prefab as PlantName)
    : (Object.keys(ActionPlant).find((name) => name.startsWith(`${prefab}_`)) as PlantName | undefined);

/** A unit that just stands there, for panels. Battles show their units themselves. */
async function spirit(prefab: string): Promise<NodeSpec | null> {
  const name = unitOf(prefab);
  if (!name) return null;
  const data = await loadBundleConfig(unitSkeleton(name), 'skeleton');
  return group(prefab, { size: [PLACE_WIDTH, 150], anchor: [0.5, 0] }, [
    { name: 'ske', components: [use(Skeleton, { data, autoPlay: 'idle' })] },
    { name: 'shotNode', at: [0, 62] },
  ]);
}

const food = (name: string): NodeSpec | null =>
  name in FoodType
    ? group(name, { size: [96, 96] }, [
        icon('ske', getFoodPicPath(FoodType[name as keyof typeof FoodType]), { size: [96, 96] }),
      ])
    : null;

const effect = (name: string): NodeSpec | null => (name in EFFECTS ? effectNode(name as EffectName) : null);

const makers: readonly (readonly [path: RegExp, make: (name: string) => NodeSpec | null | Promise<NodeSpec | null>])[] =
  [
    [/\/prefabs\/plants\/(\w+)$/, spirit],
    [/\/prefabs\/food\/(\w+)$/, food],
    [/\/(?:prefabs\/eff|talentAni|fwtypz)\/(?:.+\/)?(\w+)$/, effect],
  ];

/** Prefabs that have no file, since each is one row: units, foods and effects. Null for any other path. */
export async function madePrefab(path: string): Promise<NodeSpec | null> {
  for (const [pattern, make] of makers) {
    const name = pattern.exec(path)?.[1];
    if (name) return make(name);
  }
  return null;
}
