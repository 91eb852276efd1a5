import type { HitNumbers } from '#src/battle/core/record/HitBook';
import { blackRoseRune } from '#src/battle/runes/growingRunes';
import type { BlowValue, Harm } from '#src/battle/units/damage';
import { named, Plant, type Steps, type UnitMark } from '#src/battle/units/kit';

/** Lets the death skills of its row run again. With its talent it shrugs off a few blows that would kill it. */
export class blockMG extends named(Plant, ['mates'], ['charges']) {
  private _blocked = 0;

  override *grantRepeat(repeatIdx: number): Steps<boolean> {
    const { M } = this;
    if (repeatIdx >= M || this._skillTimes >= this.s.mates * M) return false;
    this._skillTimes++;
    this.sound('fruit/blackrose');
    yield this.playSkillSkeAni();
    yield* this.ownRune(blackRoseRune)?.grow() ?? [];
    return true;
  }

  /** The number of blows that it can still shrug off. A unit that joins in the middle of a fight has none. */
  private get _charges(): number {
    return this.isClone() ? 0 : Math.max(0, this.t.charges - this._blocked);
  }

  override getSelfCurrntAttNum(attacker: Plant, consume: boolean): BlowValue {
    const blow = super.getSelfCurrntAttNum(attacker, consume);
    // Without a shell, a blow that does nothing has cost a charge already.
    const hasPaid = blow.attNum === 0 && !this.isHaveGuoKeBuff();
    if (hasPaid || !attacker.isHaveZhongDuBuff() || this._charges === 0) return blow;
    if (consume) this._blocked++;
    return { ...blow, attNum: 0, isCritica: false };
  }
  override calculateHarmTimes(
    ...[value, attacker, kind, consume = true]: Parameters<Plant['calculateHarmTimes']>
  ): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    const isDeadly = Math.abs(harm.hurtNum) > this.getHp();
    if (!isDeadly || this._charges === 0 || this.isHaveSilence()) return harm;
    if (consume) this._blocked++;
    return { ...harm, hurtNum: 0 };
  }

  override notePlayedHit({ hp, shield, isAbsorbed }: HitNumbers, attacker: Plant | null, isBlow: boolean): void {
    // A unit without any attack left strikes, too, but there is nothing to shrug off.
    const isHarmful = isBlow ? !!attacker?.getAtt() : !!isAbsorbed;
    const isSpared = hp === 0 && shield === this.getProtectHP() && isHarmful;
    // Of the blows on its shell, only poisonous ones cost a charge.
    const isFree = isBlow && this.isHaveGuoKeBuff() && !attacker?.isHaveZhongDuBuff();
    if (isSpared && !isFree && this._charges > 0) this._blocked++;
  }

  override clearOther(): void {
    this._blocked = 0;
  }
  override ownMark(): UnitMark | null {
    // They are given anew as a preparation ends.
    return this._charges > 0 && !this.battle.getIsOnBeiZhan()
      ? { picture: 'buff_blackMGTalent', count: this._charges }
      : null;
  }
}
