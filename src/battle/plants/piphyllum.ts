import {
  type Aim,
  named,
  type Plan,
  Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Blooms when a death skill of its row is at work: all living ghosts grow for good. */
export class piphyllum extends named(Plant, ['att', 'hp', 'times']) {
  override skillTime = [SkillTime.TeamMateDiaoLin];
  private _isAwake = false;

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.TeamMateDiaoLin || this.isDie) return null;
    // It may have been called by that very skill.
    if (this.isClone() && !this._isAwake) {
      this._isAwake = true;
      return null;
    }
    const { att, hp, times } = this.s;
    const count = Math.min(param.count, times - this._skillTimes);
    const targets = this.team(PlantCategories.Ghost);
    if (count <= 0 || targets.length === 0) return null;
    this.countForKind(count);
    return { targets, att: att * count, hp: hp * count };
  }

  override *perform({ targets, att, hp }: Aim): Steps {
    this.sound('fruit/piphyllum');
    yield this.playSkillSkeAni();
    this.onPlantCategoriesAdd({ hp, att }, this, false, targets);
    yield this.together(targets, (ghost) => ghost.gain(hp, att, 'buffData', 'piphyllumEff'));
  }

  override relife(dead: Plant): void {
    this._skillTimes = dead._skillTimes;
  }
}
