import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import type { BattleEvent } from '../events';
import { MOMENTS } from '../moments';
import { topic } from './topic';

/** How a side hears events. */
export const hearing = topic({
  /** True when a unit has something to do. */
  PlantEvent(event: BattleEvent): boolean {
    const { eventTime, plant = null } = event;
    if (eventTime === SkillTime.GameBeginPre || eventTime === SkillTime.GameBegin)
      return this._hearWave(event, event.param as readonly number[]);
    const hearers = MOMENTS[eventTime];
    if (!hearers) return false;
    const { self, others, isReversed, isSelfGone } = hearers;
    // Copies: units may come and go while their neighbours are asked.
    const row = isReversed ? this.buyedPlants.toReversed() : [...this.buyedPlants];
    let hasQueued = false;
    if (isSelfGone && plant && self !== null) hasQueued = plant.hear(self, event);
    const isAloneToHear = !!event.param && typeof event.param === 'object' && 'isFromConvallaria' in event.param;
    for (const unit of row) {
      if (!unit || (isSelfGone && unit === plant)) continue;
      unit.beforeRowEvent(event);
      const moment = unit === plant ? self : isAloneToHear && eventTime === SkillTime.SelfDie ? null : others;
      if (moment !== null && unit.hear(moment, event)) hasQueued = true;
    }
    return hasQueued;
  },

  _hearWave(event: BattleEvent, places: readonly number[]): boolean {
    if (this._gamebeginpre_gamebegin_arr.length === 0) this.resetGamebeginpre_gamebegin_arr();
    let hasQueued = false;
    for (const [place, unit] of [...this._gamebeginpre_gamebegin_arr].entries())
      if (unit && !unit.isDie && places.includes(place) && unit.hear(event.eventTime, event)) hasQueued = true;
    return hasQueued;
  },

  get gamebeginpre_gamebegin_arr(): readonly (Plant | null)[] {
    return this._gamebeginpre_gamebegin_arr;
  },

  resetGamebeginpre_gamebegin_arr(): void {
    this._gamebeginpre_gamebegin_arr = [...this.buyedPlants];
  },

  fixGamebeginpre_Gamebegin_arr(a: Plant, b: Plant): void {
    const row = this._gamebeginpre_gamebegin_arr;
    const [i, k] = [row.indexOf(a), row.indexOf(b)];
    if (i >= 0 && k >= 0) [row[i], row[k]] = [b, a];
  },
});
