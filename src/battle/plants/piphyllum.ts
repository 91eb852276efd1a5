import { piphyllumRune } from '#src/battle/runes/luckyRunes';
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
    const { att, hp, times: most } = this.s;
    const count = Math.min(param.count, most - this._skillTimes);
    const targets = this.team(PlantCategories.Ghost);
    if (count <= 0 || targets.length === 0) return null;
    this.countForKind(count);
    const times = Array.from({ length: count }, () => this.ownRune(piphyllumRune)?.times() ?? 1);
    const all = times.reduce((sum, one) => sum + one);
    return { targets, att: att * all, hp: hp * all, subType: Math.max(...times) };
  }

  override *perform({ targets, att, hp, subType }: Aim): Steps {
    this.sound('fruit/piphyllum');
    yield this.playSkillSkeAni();
    this.onPlantCategoriesAdd({ hp, att }, this, false, targets);
    yield this.together(targets, (ghost) => {
      ghost.showTimes(subType);
      return ghost.gain(hp, att, 'buffData', 'piphyllumEff');
    });
  }

  override relife(dead: Plant): void {
    this._skillTimes = dead._skillTimes;
  }
}
