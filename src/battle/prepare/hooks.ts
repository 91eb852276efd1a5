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
  /** A defeat costs the same, however many units the winner has left. */
  isLossFixed(): boolean {
    return true;
  },
  /** Where the player's talent is shown, in modes that have one. */
  getTalentNode(): Node | null {
    return null;
  },

  /** The result of a round has been shown: is the run over, or does it go on in the shop? */
  showReusltPanel(_result: RoundEnd): void {},
  /** Fetches the next opponent and shows him; `isPaid` after a video or an item. */
  getModeRightPreData(_isPaid: boolean): void {},

  // What the player has done. All of it is booked and shown already.

  clickRefresh(): void {},
  /** He has paid for an offer of help: with what he was short of, or, without a `type`, to keep his sunshine. */
  onHelped(_type: EnoughType | null, _by: PaidBy): void {},
  /** A newcomer starts the fight with sunshine left. `goesOn` is the answer if the game asks about it. */
  onSunshineLeft(_goesOn?: boolean): void {},
  /** `mergedInto` is who has taken the new unit in. */
  onBuyPlant(_unit: Plant, _mergedInto?: Plant): void {},
  /** The skills that a purchase has set off are over. */
  onBuyActionOver(): void {},
  onHeChengOver(_unit: Plant): void {},
  onMoveHecheng(): void {},
  onSellPlant(_cardId: number): void {},
  onEatFoodOver(_shopPlace: number, _place: number, _isFree: boolean, _type: FoodType, _food: Food): void {},
  onParasiticgrassPossession(_host: Plant): void {},

  // Back from a fight

  /** The first step, before any window. */
  onPlayBuyNext(next: () => void): void {
    next();
  },
  onCheckWindowOver(): void {},
});
