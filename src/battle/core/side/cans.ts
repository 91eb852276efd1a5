import type { Food, FoodRecord } from '#src/battle/foods/Food';
import { topic } from './topic';

const PLACES = 5;

/** The cans beside the board. */
export const cans = topic({
  /** Answers its place; -1 when all are taken. */
  putGT(record: FoodRecord): number {
    let place = 0;
    while (this.guanTouFoods[place]) place++;
    if (place >= PLACES) return -1;
    this.guanTouFoods[place] = this.battle.createFood(record);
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
