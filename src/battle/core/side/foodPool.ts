import { GAMEMODE } from '#src/enums/run';
import { FoodType } from '#src/enums/skill';
import { getRandomIndexByObject, pickIndex, randomList } from '#src/framework/data/random';
import { cardsOf } from './cardPool';
import { topic } from './topic';

const SOLD = 1;
const TRIES = 10;
/** How many capes may be eaten in a run, by mode, before the shop holds them back; no limit in other modes. */
const capeLimits: { readonly [M in GAMEMODE]?: number } = { [GAMEMODE.peak_qualifier]: 5 };

/** The foods that can come up. */
export const foodPool = topic(['_foodList'], {
  _initFoodList(): void {
    const { customer, tables } = this.battle.world;
    const isTraining = this.battle.mode === GAMEMODE.test;
    this._foodList = [];
    for (const { itemid, itemtype, rank, weight } of tables.foods) {
      if (itemtype !== SOLD || itemid === FoodType.kele) continue;
      if (isTraining || customer.fightItemIsUnlock(itemid)) (this._foodList[rank - 1] ??= {})[itemid] = weight;
    }
  },

  /** Draws a food for the shop; null when nothing is sold. */
  _drawFood(): FoodType | null {
    const isTraining = this.battle.mode === GAMEMODE.test;
    const { random } = this.battle.world;
    const tiers = isTraining ? this._foodList.length : this.refreshRow.cardLV;
    let tier = 0;
    for (let i = 0; i < TRIES; i++) {
      tier = pickIndex(tiers, random);
      if (cardsOf(this._foodList, tier).length > 0) break;
      tier = 0;
    }
    const foods = cardsOf(this._foodList, tier);
    if (foods.length === 0) return null;
    return isTraining ? randomList(foods, random)! : this.checkPfConfig(this._foodList[tier]!);
  },

  /** Draws a food by weight. Past the run's limit for capes, a cape is drawn anew, up to `TRIES` times. */
  checkPfConfig(weights: Readonly<Record<number, number>>): FoodType {
    const { random, run } = this.battle.world;
    const counts = run.refreshPiFengOffData;
    const isHeldBack = counts[1] >= (capeLimits[this.battle.mode] ?? Number.POSITIVE_INFINITY);
    let food = 0;
    for (let i = 0; i <= TRIES; i++) {
      food = Number(getRandomIndexByObject(weights, random));
      if (food !== FoodType.pifeng || !isHeldBack) break;
    }
    if (food === FoodType.pifeng) counts[0] = 0;
    return food;
  },
});
