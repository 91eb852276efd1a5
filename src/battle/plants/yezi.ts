import { yeziRune } from '#src/battle/runes/tellingRunes';
import {
  type Aim,
  KePlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

interface Kept {
  guard: number | null;
  runeGuard: number;
}

/**
 * Grows when its shell breaks, and gets a new one when it is hurt. Its talent hands out shells, too, and softens the first
 * blow without one.
 */
export class yezi extends named(KePlant, ['att', 'hp', 'gains', 'shells'], ['mates', 'percent']) {
  override skillTime = [SkillTime.SelfHunt, SkillTime.SelfLoseGuoKe];
  private _gains = 0;
  private _shells = 0;
  /** Percent by which its talent lowers harm now; null before the talent has worked. */
  private _guard: number | null = null;
  private _runeGuard = 0;

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { att, hp, gains, shells } = this.s;
    const { mates, percent } = this.t;
    if (skillTime === SkillTime.SelfLoseGuoKe) {
      if (this._guard === null) this._protect(percent);
      this._harden(this.ownRune(yeziRune)?.value ?? 0);
      return hp + att > 0 && this._gains++ < gains ? { targets: [this], hp, att } : null;
    }
    if (this._guard && skillTime === SkillTime.SelfHunt && param > 0) this._protect(0);
    if (this.isHaveGuoKeBuff() || this._shells >= shells) return null;
    this._shells++;
    const others = this.randomMates(
      mates,
      (unit) => unit.isCategories(PlantCategories.Ke) && unit.plantType !== this.plantType,
    );
    return { targets: [this, ...others] };
  }

  private _protect(percent: number): void {
    this.setSelfHurtSubPercent(percent - (this._guard ?? 0), true);
    this._guard = percent;
  }
  /** Sets the percentage by which its rune lowers harm for the rest of the fight. */
  private _harden(percent: number): void {
    if (percent !== this._runeGuard) this.setSelfHurtSubPercent(percent - this._runeGuard, true);
    this._runeGuard = percent;
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    if (hp + att > 0) {
      yield this.gain(hp, att, 'buffData');
      return;
    }
    this.sound('fruit/yezi');
    yield this.playSkillSkeAni();
    yield this.addGuoKeBuff({ glows: false });
    const others = targets.filter((target) => target !== this);
    yield this.shoot(others, (target) => target.addGuoKeBuff({ glows: false }), { look: 'longanEff' });
  }

  /** Both percentages are part of the stored protection from harm, and have to be taken off it after the fight. */
  override getOtherData(): Kept | null {
    const { _guard: guard, _runeGuard: runeGuard } = this;
    return guard || runeGuard ? { guard, runeGuard } : null;
  }
  override initOtherData(other: unknown): void {
    const { guard = null, runeGuard = 0 } = (other ?? {}) as Partial<Kept>;
    this._guard = guard;
    this._runeGuard = runeGuard;
  }
  override clearOther(): void {
    this._protect(0);
    this._guard = null;
    this._harden(0);
    this._gains = 0;
    this._shells = 0;
  }
}
