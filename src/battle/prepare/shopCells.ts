import type { Node } from '#engine';
import type { ShopPlantSlot } from '#src/battle/core/side/slots';
import { topic } from './topic';

/** The cells of the shop as they look. What they show is the battle's affair. */
export const shopCells = topic({
  /** Draws the cell of a place, which may have become empty: then its card fades out. */
  onShopUIRefresh(_place: number, _fade = 0): void {},
  _refreshShopOneNode(_slot: ShopPlantSlot, _cell: Node, _fade = 0): void {},
  /** From which round on the fourth and fifth plant and the second food are sold, counted from 1. */
  refreshUnlockNode(_fourth: number, _fifth: number, _food: number): void {},
});
