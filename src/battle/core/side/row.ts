import type { Plant } from '#src/battle/units/Plant';
import type { UnitRecord } from '#src/battle/units/records';
import { SkillTime } from '#src/enums/skill';
import { topic } from './topic';

/** The units of a side, and their places. */
export const row = topic(['buyedPlants', '_gamebeginpre_gamebegin_arr', '_rowBefore'], {
  /** The row itself, not a copy. */
  getAllPlants(): (Plant | null)[] {
    return this.buyedPlants;
  },

  getBuyedItemData(place: number): Plant | null {
    return this.buyedPlants[place] ?? null;
  },

  delBuyedItemData(place: number): Plant | null {
    const unit = this.buyedPlants[place] ?? null;
    if (unit) this.buyedPlants[place] = null;
    return unit;
  },

  /** Puts a unit into the row. Units that stood at its place or behind move one place back. */
  addTempBuyedItemData(place: number, unit: Plant): void {
    this.buyedPlants.splice(place, 0, unit);
  },

  changePlantPos(a: number, b: number): void {
    const row = this.buyedPlants;
    [row[a], row[b]] = [row[b] ?? null, row[a] ?? null];
    for (const plant of [row[a], row[b]])
      if (plant) this.battle.PlantEvent({ eventTime: SkillTime.PlantSelfChangePos, plant }, this.isLeft);
  },

  /** A unit changes places with whoever stands at `place` until the fight is over, but keeps its turn at the beginning. */
  swapInFight(unit: Plant, place: number): void {
    this._rowBefore ??= [...this.buyedPlants];
    this.changePlantPos(unit.place, place);
  },

  /** Puts each unit at its place in `places`, until the fight is over. */
  moveInFight(units: readonly Plant[], places: readonly number[]): void {
    const row = this.buyedPlants;
    this._rowBefore ??= [...row];
    for (const [i, unit] of units.entries()) row[places[i]!] = unit;
  },

  /** The row after the fight: summoned units are gone, and units that were moved are back at their places. */
  _rowAfterFight(): (Plant | null)[] {
    const row = this.buyedPlants.filter((unit) => !unit?.isClone());
    const before = this._rowBefore?.filter((unit) => !unit?.isClone()) ?? [];
    for (const [place, unit] of before.entries()) {
      const now = unit ? row.indexOf(unit) : -1;
      if (now >= 0 && now !== place) [row[place], row[now]] = [unit, row[place] ?? null];
    }
    return row;
  },

  /** Records of the units that will stand in the next preparation, with all that the fight has done to them. */
  getFoughtRow(): (UnitRecord | null)[] {
    const row = this.buyedPlants;
    // Imitators store the place of their model, so the row has to stand as it will after the fight.
    this.buyedPlants = this._rowAfterFight();
    const records = this.buyedPlants.map((unit) => unit?.getSaveData() ?? null);
    this.buyedPlants = row;
    return records;
  },

  isHavePlant(unitId: number): Plant | null {
    return this.buyedPlants.find((unit) => unit && !unit.isDie && unit.plantType === unitId) ?? null;
  },

  getFristLifePlant(): Plant | null {
    for (const unit of this.buyedPlants) if (unit && !unit.isDie) return unit;
    return null;
  },

  /** Called after a fight: removes summoned units, and from the others all that was meant for the fight alone. */
  clearTempPlant(): void {
    this.trammelsMgr.gameBeginFlag = true;
    this._gamebeginpre_gamebegin_arr = [];
    const row = this.buyedPlants;
    const home = this._rowAfterFight();
    this._rowBefore = null;
    for (const unit of row) if (unit?.isClone()) unit.destroy();
    row.splice(0, row.length, ...home);
    for (const unit of row) unit?.clearTempData();
    if (this.isLeft) this.battle.helper?.clearTempData();
  },

  clearAllPlant(): void {
    for (const unit of this.buyedPlants) unit?.destroy();
    this.buyedPlants = [];
    this._rowBefore = null;
  },
});
