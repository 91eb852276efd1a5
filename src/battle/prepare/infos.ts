import { stopTweens, tween } from '#engine';
import type { ShopPlantSlot } from '#src/battle/core/side/slots';
import { Food } from '#src/battle/foods/Food';
import { Plant } from '#src/battle/units/Plant';
import { type Facts, factsOfFood, factsOfPlant, factsOfUnit, tellFacts } from './facts';
import { topic } from './topic';

/** Tells about what the player touches. */
export const infos = topic({
  showPlantInfo(thing: Plant | ShopPlantSlot | Food): void {
    if (thing instanceof Food) this._tell(factsOfFood(thing, true));
    else if (thing instanceof Plant) this._tell(factsOfUnit(thing));
    else if (thing.plantData) this._tell(factsOfPlant(thing.plantData.action, thing.plantData.cultivateLV, false));
  },
  showGTInfo(can: Food): void {
    this._tell(factsOfFood(can, false));
  },

  _tell(facts: Facts): void {
    const box = this.getChoosePlnatInfoNode();
    tellFacts(box, facts);
    if (box.active) return;
    box.active = true;
    stopTweens(box);
    box.opacity = 0;
    tween(box).to(0.1, { opacity: 255 }).start();
  },

  hideInfos(): void {
    this.getChoosePlnatInfoNode().active = false;
  },
});
