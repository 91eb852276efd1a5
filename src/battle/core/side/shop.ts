import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';
import { emptySlot, type Offer, type ShopPick, type ShopPlantSlot } from './slots';
import { topic } from './topic';

/** Takes what is bought out of the shop, and what is sold out of the row. The sunshine is left to the caller. */
export const shop = topic({
  /**
   * Takes a plant out of the shop and puts it into the row, unless it joins a unit there. Null if it can do neither.
   */
  buyShopPlant(shopPlace: number, place: number): Plant | null {
    const slot = this.shopPlants[shopPlace];
    const host = this.buyedPlants[place];
    const offer = slot?.plantData;
    const isWelcome = !host || host.plantType === offer?.action || offer?.action === ActionPlant.parasiticgrass;
    const unit = offer && isWelcome ? this._unitOf(offer) : null;
    if (unit) {
      if (!host) this.buyedPlants[place] = unit;
      this.shopPlants[shopPlace] = emptySlot();
    }
    return unit;
  },

  _unitOf(offer: Offer): Plant | null {
    const { battle } = this;
    const card = battle.world.tool.getCfg(offer.action);
    if (!card) return null;
    const school = this._schoolBonus(card);
    const buffData = { hp: offer.hp + school.hp, att: offer.att + school.att };
    const name = ActionPlant[offer.action] as PlantName;
    return battle.createUnit({ name, cultivateLV: offer.cultivateLV, buffData }, true, this._basicBonus(offer));
  },

  buyShopFood(shopPlace: number): Food | null {
    const slot = this.shopFoods[shopPlace];
    const food = slot?.food ?? null;
    if (slot) slot.food = null;
    return food;
  },

  /** Takes the unit from the row; its copies can come up again. */
  sellPlant(place: number): Plant | null {
    const unit = this.delBuyedItemData(place);
    if (!unit) return null;
    this.updateCardList(unit.plantType, unit.getEatSelfNum() + 1);
    this.updateCardList(ActionPlant.parasiticgrass, unit.parasiticTimes);
    return unit;
  },

  /** Takes a unit from the row without selling it: only the copies that it has eaten can come up again. */
  delBuyedItemAndPutToCardList(place: number): Plant | null {
    const unit = this.delBuyedItemData(place);
    if (unit) this.updateCardList(unit.plantType, unit.getEatSelfNum());
    return unit;
  },

  /** Plants that a skill may take. */
  _picks(onlyUnlocked: boolean): ShopPick[] {
    return this.shopPlants.flatMap((shopPlant, index) => {
      const canTake = shopPlant.plantData && !shopPlant.muteTouch && !(onlyUnlocked && shopPlant.suo);
      return canTake ? [{ shopPlant, index } as ShopPick] : [];
    });
  },
  getRandomShopPlant(onlyUnlocked = false, except: ShopPlantSlot | null = null): ShopPick | null {
    const picks = this._picks(onlyUnlocked).filter(({ shopPlant }) => shopPlant !== except);
    return randomList(picks, this.battle.world.random) ?? null;
  },
  /** The strongest plant of the shop; of equal ones the first. */
  getShopMaxPlant(onlyUnlocked = false): ShopPick | null {
    let best: ShopPick | null = null;
    let most = -1;
    for (const pick of this._picks(onlyUnlocked)) {
      const { hp, att } = this.getShopPlantHpAttData(pick.shopPlant.plantData);
      if (hp + att <= most) continue;
      best = pick;
      most = hp + att;
    }
    return best;
  },
});
