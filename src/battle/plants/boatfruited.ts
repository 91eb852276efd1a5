import { type Aim, KePlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Roars at all enemies when the fight begins. With its talent it grows with every hit. */
export class boatfruited extends named(KePlant, ['harm'], ['hp', 'att']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.SkillHurt];

  override plan({ skillTime, trigger, param }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SkillHurt) return { targets: this.foes(), ...this.s };
    const { att, hp } = this.t;
    if (trigger !== this || this.isDie || att + hp === 0) return null;
    const count = param.skillAttackTimes;
    return { targets: [this], att: att * count, hp: hp * count, isTalent: true };
  }

  override *perform({ targets, harm, hp, att, isTalent }: Aim): Steps {
    if (isTalent) {
      yield this.gain(hp, att, 'buffData');
      return;
    }
    this.sound('fruit/boatfruited');
    yield this.playSkillSkeAni();
    yield this.effect('boatfruitedEff1');
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'boatfruitedEff' }));
  }
}
