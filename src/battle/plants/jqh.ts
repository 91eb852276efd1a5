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
  type Posture,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';

/**
 * Begins a fight in a stance in which each of the next `hits` hits takes at most `most` from it. Poison goes through,
 * whatever brings it.
 */
export class jqh extends named(Plant, ['hits', 'most']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.AttackOver];
  override plantSound = 'fruit/machineLJ';
  /** True until the last hit that it holds off is over. */
  private _isBracing = false;
  private _hitsLeft = 0;
  /** Health that it gets back for the hits that it has held off. */
  private _healing = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime !== SkillTime.AttackOver) return { targets: [this], subType: this.s.hits };
    this.sound('fruit/jqh');
    return null;
  }

  override *perform({ subType }: Aim): Steps {
    this.sound('fruit/jqh');
    this.effect('jqhEff');
    yield this.playSkillSkeAni();
    this._isBracing = true;
    this._hitsLeft = subType;
    this.refreshUI();
  }

  override get posture(): Posture | null {
    return this._isBracing ? 'braced' : null;
  }
  /** In its stance it doesn't glow. */
  override playFaGuangAni(): number {
    return this._isBracing ? 0 : super.playFaGuangAni();
  }
  private get _resists(): boolean {
    return this._hitsLeft > 0 && !this.isHaveSilence();
  }

  /** In its stance the hit itself counts, without all that would make it worse. */
  override calculateHarmTimes(
    ...[value, attacker, kind, consume = true]: Parameters<Plant['calculateHarmTimes']>
  ): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    const isPoisoned = !!attacker?.isHaveZhongDuBuff();
    if (this.isHaveGuoKeBuff()) return harm;
    const resists = this._resists;
    // A silenced unit holds nothing off, but the hit counts all the same.
    if (consume && !isPoisoned && this._hitsLeft > 0) this._hitsLeft--;
    if (!(isPoisoned || resists)) return harm;
    const hit = Math.abs(value);
    const taken = isPoisoned ? this.getHp() : Math.min(hit, this.s.most);
    if (consume && !isPoisoned) {
      const percent = this.ownRune(jqhRune)?.value ?? 0;
      this._healing += calculateDecimal(((hit - taken) * percent) / 100);
    }
    return { ...harm, hurtNum: value < 0 ? 0 - taken : taken, collateral: 0 };
  }
  override skillAttPlantTemp(...facts: Parameters<Plant['skillAttPlantTemp']>): Hit {
    const hadShell = this.isHaveGuoKeBuff();
    const hit = super.skillAttPlantTemp(...facts);
    // Unlike a blow, a skill that breaks its shell counts as one of the hits.
    if (hadShell && !this.isHaveGuoKeBuff() && this._hitsLeft > 0) this._hitsLeft--;
    this._heal();
    if (this._hitsLeft === 0) this._isBracing = false;
    return hit;
  }
  override *backPos(blocked: number, hasLunged = true): Steps {
    yield* super.backPos(blocked, hasLunged);
    yield this._heal();
    if (!this._isBracing || this._hitsLeft > 0) return;
    yield this.playSkillSkeAni();
    this._isBracing = false;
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
    if (this._hitsLeft > 0 && !this.isHaveGuoKeBuff() && !attacker?.isHaveZhongDuBuff()) this._hitsLeft--;
  }

  override clearOther(): void {
    this._isBracing = false;
    this._hitsLeft = 0;
    this._healing = 0;
  }
  override ownMark(): UnitMark | null {
    return this._hitsLeft > 0 ? { picture: 'buff_dun', count: this._hitsLeft } : null;
  }
}
