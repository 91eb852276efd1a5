import { type Aim, KePlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Roars at all enemies when the fight begins. With its talent it grows with every hit. */
export class boatfruited extends named(KePlant, ['harm'], ['hp', 'att']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.SkillHurt];
  /** The harm of its strike in this fight, for the rune that repeats a part of it. */
  firstHarm = 0;

  override plan({ skillTime, trigger, param }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SkillHurt) {
      this.firstHarm = this.s.harm;
      return { targets: this.foes(), ...this.s };
    }
    const { att, hp } = this.t;
    if (trigger !== this || this.isDie || att + hp === 0) return null;
    const count = param.skillAttackTimes;
    return { targets: [this], att: att * count, hp: hp * count, isTalent: true };
  }

  override *perform(aim: Aim): Steps {
    if (aim.isTalent) yield this.gain(aim.hp, aim.att, 'buffData');
    else {
      this.sound('fruit/boatfruited');
      yield* this.strikeAll(aim);
    }
  }
  *strikeAll({ targets, harm }: Aim): Steps {
    this.playSkillSkeAni();
    yield this.effect('boatfruitedEff1');
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'boatfruitedEff' }));
  }

  override clearOther(): void {
    this.firstHarm = 0;
  }
}
