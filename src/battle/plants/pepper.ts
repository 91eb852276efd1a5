import type { Blow } from '#src/battle/units/fighting';
import { named, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** Poisonous from the beginning of each fight until it has taken `blows` blows, so it can kill several enemies. */
export class pepper extends named(Plant, ['blows']) {
  override skillTime = [SkillTime.BeginBeiZhan];
  /** Shared with the unit that comes back in its place. */
  private _blows = { count: 0 };

  /** Nobody waits until its poison has been seen. */
  override plan(): null {
    this.addZhongDuBuff(true, false);
    return null;
  }

  /** The records of a played fight say who has poison. */
  override onInitOver(): void {
    if (!this.battle.isPlayingBack()) this.addZhongDuBuff(true, false);
  }

  override *attPlant(attacker: Plant): Steps<Blow> {
    if (this.isHaveZhongDuBuff()) this._blows.count++;
    return yield* super.attPlant(attacker);
  }

  override removeZhongDuBuff(isAll: boolean, tells = true): void {
    if (!isAll && this._blows.count < this.s.blows) return;
    super.removeZhongDuBuff(isAll, tells);
    if (isAll) return;
    for (const mate of this.mates())
      if (mate instanceof pepper && mate._blows === this._blows && mate._isHaveZhongDuTemp)
        mate.removeZhongDuBuff(false, false);
  }

  override relife(dead: Plant): void {
    if (!(dead instanceof pepper)) return;
    this._blows = dead._blows;
    if (this._blows.count >= this.s.blows) super.removeZhongDuBuff(false, false);
  }

  override clearTempData(): void {
    this._blows = { count: 0 };
    super.clearTempData();
    // No preparation lies between these fights.
    if (this.battle.mode === GAMEMODE.forever) this.addZhongDuBuff(true, false);
  }
}
