import type { Food, FoodRecord } from '#src/battle/foods/Food';
import { makeFood } from '#src/battle/foods/kinds';
import type { Plant } from '#src/battle/units/Plant';
import type { Lineup, Stats, UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { Phase } from './BattleState';
import { topic } from './topic';

/** How units come into the battle and leave it. */
export const making = topic(['isValid', 'phase', 'unitCount'], {
  /** Makes a unit that isn't in a row yet; null for a kind without a card. `add` is the shop's bonus for new units. */
  createUnit(record: UnitRecord, isLeft: boolean, add?: Stats): Plant | null {
    const id = ActionPlant[record.baseName ?? record.name];
    const Kind = this.world.kinds.get(id);
    const unit = new Kind(this, ++this.unitCount);
    return unit.initData(id, record, isLeft, add) ? unit : null;
  },

  /** Makes a food from its record. One that no longer exists becomes an earthworm. */
  createFood(record: FoodRecord): Food {
    return makeFood(this, record);
  },

  /** Puts a lineup into a row, each unit at its place. */
  setRow(lineup: Lineup, isLeft: boolean): (Plant | null)[] {
    const side = this.side(isLeft);
    side.clearAllPlant();
    side.buyedPlants = lineup.map((record) => record && this.createUnit(record, isLeft));
    for (const unit of side.buyedPlants) unit?.onRowReady();
    return side.buyedPlants;
  },

  /** Ends the battle for good. Nothing of it goes on, and nobody who waits for it is called back. */
  destroy(): void {
    if (!this.isValid) return;
    this.isValid = false;
    this.phase = Phase.none;
    this.stopActionList();
    this.clock.end();
    this.left.clearAllPlant();
    this.right.clearAllPlant();
    this.stage.attach(null);
  },
});
