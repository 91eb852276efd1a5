import type { Node } from '#engine';
import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import type { EnoughType, PaidBy } from '#src/enums/GameConfigs';
import type { FoodType } from '#src/enums/skill';
import type { RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { topic } from './topic';

/** What the panels of the modes replace. */
export const hooks = topic({
  /** The prefab of the mode's fight. */
  getGameFightUrl(): string {
    return `${BundleConfigs.resGameView}/prefabs/game`;
  },
  getRefreshPlantCost(): number {
    return gg.gameMgr.battle.left.refreshCost;
  },
  getBuyPlantCost(): number {
    return gg.gameMgr.battle.left.plantCost;
  },
  /** True if a defeat costs the same, however many units the winner has left. */
  isLossFixed(): boolean {
    return true;
  },
  /** True while the free places of the row are lit: the player has chosen a plant for one of them. */
  areFreePlacesLit(): boolean {
    return this._chosen?.kind === 'plant';
  },
  /** Where the player's talent is shown, in modes that have one. */
  getTalentNode(): Node | null {
    return null;
  },

  /** Called when the result of a round has been shown. Ends the run, or returns to the shop. */
  showReusltPanel(_result: RoundEnd): void {},
  /** Fetches and shows the next opponent; `isPaid` after a video or an item. */
  getModeRightPreData(_isPaid: boolean): void {},

  // Called after the player has done something. It is booked by then, but not always shown yet.

  clickRefresh(): void {},
  /** The player has paid for help. `type` is what they couldn't afford; null if they paid to keep their sunshine. */
  onHelped(_type: EnoughType | null, _by: PaidBy): void {},
  /**
   * Called when a newcomer starts the fight with sunshine left. `goesOn` is the player's answer if the game has asked
   * about it.
   */
  onSunshineLeft(_goesOn?: boolean): void {},
  /** `mergedInto` is the unit that has taken the new one in. */
  onBuyPlant(_unit: Plant, _mergedInto?: Plant): void {},
  /** Called when the skills that a purchase has set off are over. */
  onBuyActionOver(): void {},
  onHeChengOver(_unit: Plant): void {},
  onMoveHecheng(): void {},
  onSellPlant(_cardId: number): void {},
  onEatFoodOver(_shopPlace: number, _place: number, _isFree: boolean, _type: FoodType, _food: Food): void {},
  onParasiticgrassPossession(_host: Plant): void {},

  // Back from a fight

  /** Called first after a fight, before any window opens. */
  onPlayBuyNext(next: () => void): void {
    next();
  },
  onCheckWindowOver(): void {},
});
