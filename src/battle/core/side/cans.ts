import type { Food, FoodRecord } from '#src/battle/foods/Food';
import { topic } from './topic';

const PLACES = 5;

/** The cans beside the board. */
export const cans = topic(['guanTouFoods'], {
  get freeCanPlace(): number {
    let place = 0;
    while (this.guanTouFoods[place]) place++;
    return place < PLACES ? place : -1;
  },

  /** Adds a can and returns its place; -1 when all places are taken. */
  putGT(record: FoodRecord): number {
    const place = this.freeCanPlace;
    if (place >= 0) this.guanTouFoods[place] = this.battle.createFood(record);
    return place;
  },

  getGT(place: number): Food | null {
    return this.guanTouFoods[place] ?? null;
  },
  delGT(place: number): Food | null {
    const can = this.getGT(place);
    if (can) this.guanTouFoods[place] = null;
    return can;
  },
  clearGT(): void {
    this.guanTouFoods = [];
  },
});
