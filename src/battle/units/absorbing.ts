import { emptySlot, type ShopPick } from '#src/battle/core/side/slots';
import type { Steps } from '#src/battle/core/steps';
import type { Plant } from './Plant';
import { topic } from './topic';

export interface Absorbing {
  /** The unit whose skill takes the plant. */
  source: Plant;
  sound?: string | null;
  speed?: number;
  /** Shows how the plant at this place of the shop comes to the unit, in place of the usual way. Returns the seconds. */
  reach?: (place: number) => number;
}

/** How plants of the shop become the strength of others. */
export const absorbing = topic({
  /** Takes a plant out of the shop, and a part of its strength for the run. Nobody else gets at it meanwhile. */
  *getShopPlantAttribute(pick: ShopPick | null, part: number, options: Absorbing): Steps {
    if (!pick) return;
    const { left, stage, world } = this.battle;
    const { index, shopPlant } = pick;
    const { source, sound = 'fruit/xishou', speed = this.battle.isAniTimeScale ? 3 : 1, reach } = options;
    shopPlant.isFree = false;
    shopPlant.muteTouch = true;
    stage.prices();
    if (sound) stage.sound(sound);
    yield reach?.(index) ?? stage.inhale(index, this, { speed });
    shopPlant.muteTouch = false;
    if (!this.isValid) {
      stage.shop(index);
      return;
    }

    const { action, cultivateLV } = shopPlant.plantData;
    const { hp, att } = left.getShopPlantHpAttData(shopPlant.plantData);
    const talent = world.tool.getPlantTalentSelfAdd(world.tool.getCfg(action)!, att, hp, cultivateLV);
    const taken = left.getShopPlantHpAttData(shopPlant.plantData, part);
    taken.hp += Math.floor(talent.hp * part);
    taken.att += Math.floor(talent.att * part);
    left.shopPlants[index] = emptySlot();
    left.updateCardList(action, 1);
    // A custom way has shown already how the card goes.
    stage.shop(index, reach ? 'still' : 'usedUp');
    stage.sound('fruit/gain');
    stage.skeleton(this, 'faguang', 1, speed);
    const seconds = this.gain(taken.hp, taken.att, 'buffData');
    this.onPlantCategoriesAdd(taken, source, true, [this]);
    yield seconds;
  },
});
