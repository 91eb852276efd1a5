import type { Harm } from '#src/battle/units/damage';
import { type Aim, named, type Plan, Plant, SkillTime, type Steps, type UnitMark } from '#src/battle/units/kit';

/** Begins a fight in a stance in which the next few hits take only so much from it. Poison goes through. */
export class jqh extends named(Plant, ['hits', 'most']) {
  override skillTime = [SkillTime.GameBegin];
  override plantSound = 'fruit/machineLJ';
  private _hitsLeft = 0;

  override plan(): Plan | null {
    return this.isDie ? null : { targets: [this], subType: this.s.hits };
  }

  override *perform({ subType }: Aim): Steps {
    this.sound('fruit/jqh');
    this.effect('jqhEff');
    yield this.playSkillSkeAni();
    this._hitsLeft = subType;
    this.refreshUI();
  }

  private get _resists(): boolean {
    return this._hitsLeft > 0 && !this.isHaveSilence();
  }

  override calculateHarmTimes(
    ...[value, attacker, kind, consume = true]: Parameters<Plant['calculateHarmTimes']>
  ): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    if (!this._resists || value === 0 || this.isHaveGuoKeBuff() || attacker?.isHaveZhongDuBuff()) return harm;
    if (consume) this._hitsLeft--;
    const taken = Math.min(Math.abs(harm.hurtNum), this.s.most);
    return { ...harm, hurtNum: value < 0 ? 0 - taken : taken };
  }
  override limitBlight(harm: number): number {
    return this._resists ? Math.min(harm, this.s.most) : harm;
  }
  /** A played fight knows hits only by what they take. */
  override addTempData(hp: number, att: number): boolean {
    if (hp < 0 && this._hitsLeft > 0 && this.battle.isPlayingBack()) this._hitsLeft--;
    return super.addTempData(hp, att);
  }

  override clearOther(): void {
    this._hitsLeft = 0;
  }
  override ownMark(): UnitMark | null {
    return this._hitsLeft > 0 ? { picture: 'buff_dun', count: this._hitsLeft } : null;
  }
}
