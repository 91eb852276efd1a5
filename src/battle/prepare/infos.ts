import type { Node } from '#engine';
import type { ShopPlantSlot } from '#src/battle/core/side/slots';
import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { topic } from './topic';

/** Tells about what the player touches. */
export const infos = topic({
  showPlantInfo(_thing: Plant | ShopPlantSlot | Food, _cell: Node, _isFromShop: boolean, _isLocked = false): void {},
  showGTInfo(_can: Food, _cell: Node): void {},
  hideInfos(): void {},
});
