import type { HitNumbers } from '#src/battle/core/record/HitBook';
import { jqhRune } from '#src/battle/runes/tellingRunes';
import type { Harm } from '#src/battle/units/damage';
import type { Hit } from '#src/battle/units/hits';
import {
  type Aim,
  calculateDecimal,
  named,
  type Plan,
  Plant,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';

/** Begins a fight in a stance in which the next few hits take only so much from it. Poison goes through. */
export class jqh extends named(Plant, ['hits', 'most']) {
  override skillTime = [SkillTime.GameBegin];
  override plantSound = 'fruit/machineLJ';
  private _hitsLeft = 0;
  /** What it gets back of the hits that it has held off. */
  private _healing = 0;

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
    const taken = Math.min(Math.abs(harm.hurtNum), this.s.most);
    if (consume) {
      this._hitsLeft--;
      const percent = this.ownRune(jqhRune)?.value ?? 0;
      this._healing += calculateDecimal(((Math.abs(harm.hurtNum) - taken) * percent) / 100);
    }
    return { ...harm, hurtNum: value < 0 ? 0 - taken : taken };
  }
  override skillAttPlantTemp(...facts: Parameters<Plant['skillAttPlantTemp']>): Hit {
    const hit = super.skillAttPlantTemp(...facts);
    this._heal();
    return hit;
  }
  override *backPos(blocked: number): Steps {
    yield* super.backPos(blocked);
    yield this._heal();
  }
  private _heal(): number {
    const hp = this._healing;
    this._healing = 0;
    return hp > 0 && !this.isDie ? this.gainOnTop(hp, 0) : 0;
  }
  override limitBlight(harm: number): number {
    return this._resists ? Math.min(harm, this.s.most) : harm;
  }
  override notePlayedHit(_hit: HitNumbers, attacker: Plant | null): void {
    if (this._resists && !this.isHaveGuoKeBuff() && !attacker?.isHaveZhongDuBuff()) this._hitsLeft--;
  }

  override clearOther(): void {
    this._hitsLeft = 0;
    this._healing = 0;
  }
  override ownMark(): UnitMark | null {
    return this._hitsLeft > 0 ? { picture: 'buff_dun', count: this._hitsLeft } : null;
  }
}
