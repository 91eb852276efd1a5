import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { FoodType, SkillTime } from '#src/enums/skill';
import type { EventPlaces, ShopCard } from '../events';
import type { ShopChange } from './refreshing';
import { topic } from './topic';

/** Why nothing was done: the item is gone or in use, there isn't enough sunshine, or it can't go to that place. */
export type Refusal = 'gone' | 'sunshine' | 'place';

export interface Bought {
  unit: Plant;
  /** The unit that takes in the new one; null when the new one has got the place itself. */
  host: Plant | null;
  place: number;
  cost: number;
}

export interface Fed {
  food: Food;
  eater: Plant;
  cost: number;
}

export interface Refreshed {
  change: ShopChange;
  cost: number;
}

type Over = () => void;

export const PLANT_PRICE = 3;
const FOOD_PRICE = 3;
const REFRESH_PRICE = 1;

/**
 * What the player does in a preparation. Sunshine, shop and row change inside the call, so that nothing is paid for
 * twice. Skills answer afterwards; `over` is called when they are done.
 */
export const trading = topic({
  /**
   * Where a plant of the shop goes when it is put here: to its own kind, wherever that stands. Only a parasitic grass
   * joins whoever stands here. -1 for nowhere.
   */
  placeFor(shopPlace: number, place: number): number {
    const offer = this.shopPlants[shopPlace]?.plantData;
    if (!offer) return -1;
    const there = this.buyedPlants[place];
    if (there && offer.action === ActionPlant.parasiticgrass) return there.nextHost?.place ?? place;
    const own = this.battle.getTeamActionIndex(offer.action);
    if (own >= 0) return own;
    return place in this.buyedPlants && !this.buyedPlants[place] ? place : -1;
  },

  /** The sunshine that a plant and a refresh cost if they aren't free. */
  get plantCost(): number {
    return PLANT_PRICE + (this.talent?.surcharge().plant ?? 0);
  },
  get refreshCost(): number {
    return REFRESH_PRICE + (this.talent?.surcharge().refresh ?? 0);
  },

  buyPlant(shopPlace: number, wish: number, price?: number, over?: Over): Bought | Refusal {
    const { clock, world } = this.battle;
    const slot = this.shopPlants[shopPlace];
    if (!slot?.plantData || slot.muteTouch) return 'gone';
    const place = this.placeFor(shopPlace, wish);
    if (place < 0) return 'place';
    const cost = slot.isFree ? 0 : (price ?? this.plantCost);
    if (world.run.getJBNum() < cost) return 'sunshine';
    const host = this.buyedPlants[place] ?? null;
    const unit = this.buyShopPlant(shopPlace, place);
    if (!unit) return 'gone';
    world.run.begin();
    if (cost > 0) {
      const formChannel = SUNCHANGE_CHANNEL.buyPlant;
      world.run.subJBNum({ subNum: cost, changeNum: -cost, plant: unit, formChannel });
    }
    const gift = this.talent?.bought(host ?? unit.nextHost ?? unit);
    if (gift) this._give(gift);
    const places = { s_index: shopPlace, t_index: place, plantId: unit.plantType };
    if (!host) this._arrive(unit, places, over);
    else if (host.plantType === unit.plantType) {
      world.run.mergeCount++;
      clock.run(host.eatSelfToLevelUp(unit, true, { ...places, fromShop: true }), over);
    } else {
      const joining = { skillTime: SkillTime.SelfBorn, param: null, trigger: host, repeatIdx: 0 } as const;
      clock.run(unit.launchingSkills(joining), () => {
        unit.destroy();
        over?.();
      });
    }
    return { unit, host, place, cost };
  },

  _arrive(plant: Plant, places: EventPlaces, actionOverCb?: Over): void {
    this.battle.PlantEvent({ eventTime: SkillTime.Buy, plant, actionOverCb }, true, places);
    this.battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant });
  },

  /** Gives the player a plant, as if it had been bought, at the first free place. Null when no place is free. */
  givePlant(action: ActionPlant, cultivateLV: number): Plant | null {
    const place = this.buyedPlants.indexOf(null);
    const unit = place < 0 ? null : this._unitOf({ action, cultivateLV, hp: 0, att: 0 });
    if (!unit) return null;
    this.buyedPlants[place] = unit;
    this._arrive(unit, { s_index: 0, t_index: place, plantId: unit.plantType });
    return unit;
  },

  /** Merges the unit with one of its own kind, unless one of them is super. Otherwise the two places are swapped. */
  moveUnit(from: number, to: number, over?: Over): 'merged' | 'moved' | null {
    const unit = this.getBuyedItemData(from);
    const host = this.getBuyedItemData(to);
    if (!unit || from === to || !(to in this.buyedPlants)) return null;
    if (host?.plantType !== unit.plantType || host.isSuperPlant() || unit.isSuperPlant()) {
      this.changePlantPos(from, to);
      return 'moved';
    }
    this.battle.world.run.mergeCount++;
    this.battle.clock.run(host.eatSelfToLevelUp(unit, false), over);
    return 'merged';
  },

  /** The sunshine that the player gets for selling a unit. */
  worthOf(unit: Plant): number {
    return unit.isSuperPlant() ? 2 : 1;
  },

  /** Sells the unit at this place; null when there is none. */
  sellUnit(place: number, over?: Over): { unit: Plant; sunshine: number } | null {
    const { battle } = this;
    const unit = this.sellPlant(place);
    if (!unit) return null;
    const sunshine = this.worthOf(unit);
    const formChannel = SUNCHANGE_CHANNEL.sellPlant;
    battle.world.run.subJBNum({ subNum: -sunshine, changeNum: sunshine, formChannel });
    const actionOverCb = (): void => {
      unit.destroy();
      over?.();
    };
    battle.PlantEvent({ eventTime: SkillTime.Sell, plant: unit, actionOverCb }, true, { sellIndex: place });
    return { unit, sunshine };
  },

  get foodPrice(): number {
    const { buffCards, world } = this.battle;
    return buffCards.getBuff(BuffCardType.ZiZhuCan) || world.run.skillFreeNum > 0 ? 0 : FOOD_PRICE;
  },

  feed(shopPlace: number, place: number): Fed | Refusal {
    const { buffCards, world } = this.battle;
    const food = this.shopFoods[shopPlace]?.food;
    const eater = this.getBuyedItemData(place);
    if (!food) return 'gone';
    if (!eater || (food.getFoodType() === FoodType.pifeng && eater.isSuperPlant())) return 'place';
    const cost = this.foodPrice;
    if (world.run.getJBNum() < cost) return 'sunshine';
    world.run.begin();
    this.buyShopFood(shopPlace);
    this.shopFoods[shopPlace]!.suo = false;
    if (cost > 0) world.run.subJBNum({ subNum: cost, changeNum: -cost, formChannel: SUNCHANGE_CHANNEL.buyShopFood });
    else if (!buffCards.useBuff(BuffCardType.ZiZhuCan)) world.run.skillFreeNum--;
    eater.eatShopFood(food);
    return { food, eater, cost };
  },

  /** Feeds a can to the unit at `place`. If the can may not be eaten now, `tip` says why. */
  feedCan(canPlace: number, place: number): Fed | Refusal | { tip: string } {
    const can = this.getGT(canPlace);
    const eater = this.getBuyedItemData(place);
    if (!can) return 'gone';
    if (!eater) return 'place';
    const { canEat, tip } = can.eatData();
    if (!canEat) return { tip };
    this.delGT(canPlace);
    eater.eatShopFood(can);
    this.battle.buffCards.useWaiting();
    return { food: can, eater, cost: 0 };
  },

  /** Freezes a plant of the shop, which refreshes then keep, or releases it. False if that isn't possible. */
  lockPlant(place: number, isLocked: boolean): boolean {
    const slot = this.shopPlants[place];
    if (!slot?.plantData || (isLocked && slot.isReplicator)) return false;
    slot.suo = isLocked;
    this.battle.world.run.keepRun();
    return true;
  },
  lockFood(place: number, isLocked: boolean): boolean {
    const slot = this.shopFoods[place];
    if (!slot?.food) return false;
    slot.suo = isLocked;
    this.battle.world.run.keepRun();
    return true;
  },

  /** The sunshine that the next refresh costs: `price`, or else the usual one, unless it is free. */
  refreshPrice(price?: number): number {
    const { buffCards, world } = this.battle;
    const isBlessed = buffCards.getBuff(BuffCardType.MianFeiShuaXin)?.isValid();
    return isBlessed || world.run.freeRefreshShopCount > 0 ? 0 : (price ?? this.refreshCost);
  },

  /** Refreshes the shop for the player, who pays for it. Does nothing when all of it is frozen. */
  buyRefresh(price?: number): Refreshed | Refusal {
    const { buffCards, world } = this.battle;
    const { customer, run } = world;
    if (!this._canChange()) return 'gone';
    const cost = this.refreshPrice(price);
    if (run.getJBNum() < cost) return 'sunshine';
    run.begin();
    const fruitSkillRefresh = run.freeRefreshShopCount > 0;
    if (cost > 0) run.subJBNum({ subNum: cost, changeNum: -cost, formChannel: SUNCHANGE_CHANNEL.refreshShop });
    else if (!buffCards.useBuff(BuffCardType.MianFeiShuaXin)) run.freeRefreshShopCount--;
    customer.refreshShop_count++;
    run.refreshPiFengOffData[0]++;
    return { cost, change: this.renewShop(fruitSkillRefresh) };
  },

  /** Refreshes the shop without taking any sunshine. */
  renewShop(fruitSkillRefresh: boolean): ShopChange {
    const { buffCards, world } = this.battle;
    if (buffCards.getBuff(BuffCardType.ShangShangQian)) world.customer.refreshShopCountForBigRound_shangshagnqian++;
    const change = this.refreshShop(true);
    const param = { shopData: this.shopCards, fruitSkillRefresh };
    this.battle.PlantEvent({ eventTime: SkillTime.RefreshShopPlant, param });
    return change;
  },

  get shopCards(): ShopCard[] {
    return this.shopPlants.flatMap(({ plantData, suo }, shopIndex) =>
      plantData ? [{ action: plantData.action, cultivateLV: plantData.cultivateLV, suo, shopIndex }] : [],
    );
  },

  _canChange(): boolean {
    return (
      this.shopPlants.some(({ plantData, suo }) => !plantData || !suo) ||
      this.shopFoods.some(({ food, suo }) => !food || !suo) ||
      this.shopPlants.length === 0
    );
  },
});
