import { BuffType, FoodType } from '#src/enums/skill';
import type { FoodState } from './records';
import { topic } from './topic';

/** What the unit has eaten, and what talents and bosses left on it: one list for the run, one for the fight. */
export const foodStates = topic({
  _foodList(list: BuffType): FoodState[] {
    return list === BuffType.Permanent ? this.eatFoodData : this._tmpBuffData;
  },

  /** Finds a state of the unit. Without `list`, the one for the run is searched first. */
  getFoodData(state: FoodType, list?: BuffType): FoodState | null {
    const isHeld = (food: FoodState): boolean => food.foodState === state;
    if (list !== undefined) return this._foodList(list).find(isHeld) ?? null;
    return this.eatFoodData.find(isHeld) ?? this._tmpBuffData.find(isHeld) ?? null;
  },
  getFoodDatas(state: FoodType): FoodState[] {
    return [...this.eatFoodData, ...this._tmpBuffData].filter(({ foodState }) => foodState === state);
  },
  /** Whether the unit has the state. During a fight, only a golden bell for that fight counts. */
  getFoodDataIsHaveType(state: FoodType, list?: BuffType): boolean {
    const isBell = state === FoodType.goldenbellcover && this.battle.getIsOnFight();
    return this.getFoodData(state, isBell ? BuffType.Temp : list) !== null;
  },

  /** Adds a state, unless the list has it already. Only a critical hit takes the place of a weaker one. */
  setBuffState(list: BuffType, food: FoodState): void {
    if (food.foodState === FoodType.xiguazi && this.isHaveZhongDuBuff()) return;
    const held = this.getFoodData(food.foodState, list);
    const isStronger = (held?.parameter?.[0] ?? 0) < (food.parameter?.[0] ?? 0);
    if (held && food.foodState === FoodType.criticalHit && isStronger) this._removeBuffState(food.foodState, list);
    if (!this.getFoodData(food.foodState, list)) this._foodList(list).push(food);
    this.battle.stage.refresh(this);
  },
  _removeBuffState(state: FoodType, list: BuffType): void {
    const left = this._foodList(list).filter(({ foodState }) => foodState !== state);
    if (list === BuffType.Permanent) this.eatFoodData = left;
    else this._tmpBuffData = left;
  },
  clearAllFoodData(): void {
    this.eatFoodData = [];
    this._tmpBuffData = [];
  },
});
