import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import { askerOf, type BattleEvent } from '../events';
import { MOMENTS } from '../moments';
import { topic } from './topic';

/** How events reach the units of a side. */
export const hearing = topic(['_gamebeginpre_gamebegin_arr'], {
  /** Tells the units of an event. Each one that has something to do puts it into the queue of actions. */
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
    // A living unit that is only asked for its death skill hasn't died, so the others don't hear of it.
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

  /** Units that have fallen before the first wave keep their place in the row, but in the waves the others move up. */
  closeWaves(): void {
    this._gamebeginpre_gamebegin_arr = this.buyedPlants.filter((unit) => !unit?.isDie);
  },

  /** Two units change turns at the beginning of the fight. */
  fixGamebeginpre_Gamebegin_arr(a: Plant, b: Plant): void {
    const row = this._gamebeginpre_gamebegin_arr;
    const [i, k] = [row.indexOf(a), row.indexOf(b)];
    if (i >= 0 && k >= 0) [row[i], row[k]] = [b, a];
  },
});
