import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import { askerOf, type BattleEvent } from '../events';
import { MOMENTS } from '../moments';
import { topic } from './topic';

/** How a side hears events. */
export const hearing = topic(['_gamebeginpre_gamebegin_arr'], {
  /** Each unit that has something to do puts it into the queue of actions. */
  PlantEvent(event: BattleEvent): void {
    const { eventTime, param, plant = null } = event;
    if (eventTime === SkillTime.GameBeginPre || eventTime === SkillTime.GameBegin) {
      this._hearWave(event, event.param);
      return;
    }
    const hearers = MOMENTS[eventTime];
    if (!hearers) return;
    const { self, others, isReversed, isSelfGone } = hearers;
    // Copies: units may come and go while their neighbours are asked.
    const row = isReversed ? this.buyedPlants.toReversed() : [...this.buyedPlants];
    if (isSelfGone && plant && self !== null) plant.hear(self, event);
    // Who is asked for its death skill while it lives isn't mourned.
    const isAlone = eventTime === SkillTime.SelfDie && askerOf(param) !== null;
    for (const unit of row) {
      if (!unit || (isSelfGone && unit === plant)) continue;
      unit.beforeRowEvent(event);
      const moment = unit === plant ? self : isAlone ? null : others;
      if (moment !== null) unit.hear(moment, event);
    }
  },

  _hearWave(event: BattleEvent, places: readonly number[]): void {
    if (this._gamebeginpre_gamebegin_arr.length === 0) this.resetGamebeginpre_gamebegin_arr();
    for (const [place, unit] of [...this._gamebeginpre_gamebegin_arr].entries())
      if (unit && !unit.isDie && places.includes(place)) unit.hear(event.eventTime, event);
  },

  get gamebeginpre_gamebegin_arr(): readonly (Plant | null)[] {
    return this._gamebeginpre_gamebegin_arr;
  },

  resetGamebeginpre_gamebegin_arr(): void {
    this._gamebeginpre_gamebegin_arr = [...this.buyedPlants];
  },

  /** Who has fallen before the first wave keeps his place in the row, but the others don't wait behind him. */
  closeWaves(): void {
    this._gamebeginpre_gamebegin_arr = this.buyedPlants.filter((unit) => !unit?.isDie);
  },

  fixGamebeginpre_Gamebegin_arr(a: Plant, b: Plant): void {
    const row = this._gamebeginpre_gamebegin_arr;
    const [i, k] = [row.indexOf(a), row.indexOf(b)];
    if (i >= 0 && k >= 0) [row[i], row[k]] = [b, a];
  },
});
