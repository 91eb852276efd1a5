import { topic } from './topic';

/** What the player does with shop and board. True when it has been done. */
export const trading = topic({
  onRefreshShopClick(): boolean {
    return false;
  },
  /** Into an empty place, or to the one of its kind. */
  buyShopItemToSlef(_shopPlace: number, _place: number): boolean {
    return false;
  },
  changePlantPos(_a: number, _b: number): void {},
  onSellClick(): boolean {
    return false;
  },
  onSuoClick(): boolean {
    return false;
  },
  plantEatFood(_shopPlace: number, _place: number): boolean {
    return false;
  },
  plantEatGT(_canPlace: number, _place: number): boolean {
    return false;
  },
});
