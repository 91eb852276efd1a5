import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Lets petals rain on all enemies when it dies, and with its talent also after each of its attacks. */
export class lianhua extends named(flowerPlant, ['harm'], ['strikes']) {
  override skillTime = [SkillTime.SelfDie, SkillTime.AttackOver];

  override isDiaoLinPlant(): boolean {
    return true;
  }

  /** Each strike after an attack is a skill of its own, aimed at whoever is there by then. */
  override *launchingSkills(call: SkillCall): Steps {
    const strikes = call.skillTime === SkillTime.AttackOver ? this.t.strikes : 1;
    for (let i = 0; i < strikes; i++) yield* super.launchingSkills(call);
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie && skillTime !== SkillTime.SelfDie) return null;
    return { targets: this.foes(), ...this.s, isTalent: skillTime !== SkillTime.SelfDie };
  }

  override *perform({ targets, harm, isTalent }: Aim): Steps {
    yield this.battle.clock.all([this._wither(isTalent), this._rain(targets, harm)]);
  }

  /** After an attack it only withers for a moment, and stands up again. */
  private *_wither(standsUp: boolean): Steps {
    yield* this.playDiaoLinAni(false);
    if (standsUp && !this.isDie) this.battle.stage.skeleton(this, 'idle', 0);
  }

  private *_rain(targets: readonly Plant[], harm: number): Steps {
    yield 0.8;
    this.sound('fruit/magic');
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'lianhuaEff' }));
  }
}
