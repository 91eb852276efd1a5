import { lookSkeleton, unitSkeleton } from '#assets/pictures/unitSkeleton';
import { plantNameOf } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';

/** The skeleton of a unit in the size of battles; the player's own plants wear their looks. Null for no unit. */
export function unitLook(id: number): string | null {
  const name = plantNameOf(id);
  const skinId = gg.userMgr.getCurrPlantSkin(id);
  return name ? (skinId ? lookSkeleton(skinId) : unitSkeleton(name)) : null;
}
