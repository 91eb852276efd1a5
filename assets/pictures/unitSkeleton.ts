import { plantSkeNameMap } from '#src/battle/units/plantSkeNameMap';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';

/** Where the skeleton of a unit lies, in its usual look. Its layers are the pictures of the same path. */
export function unitSkeleton(name: PlantName): string {
  const id = ActionPlant[name];
  const asset = plantSkeNameMap[name] ?? `unit_${id}_ske`;
  if (id <= ActionPlant.boss_Nien) return `resWorldBoss/skeletons/${asset}`;
  if (id <= ActionPlant.towerBossBale && id >= ActionPlant.towerBossJqh) return `resTowerGame/skeletons/${asset}`;
  if (id > ActionPlant.yangcongboss || name.startsWith('tower_help')) return `resPlantSkin/skin1/${asset}`;
  return `resChanllenge/skeletons/${asset}`;
}

/** Path of a skeleton in another look, in the size of battles. */
export const lookSkeleton = (skinId: number): string => `resPlantSkin/skin2/look_${skinId}_ske`;
