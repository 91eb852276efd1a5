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

  override plan({ skillTime }: SkillCall): Plan | null {
    const foes = this.foes();
    if (skillTime === SkillTime.SelfDie) return { targets: foes, ...this.s };
    if (this.isDie) return null;
    return { targets: Array(this.t.strikes).fill(foes).flat(), ...this.s, isTalent: true };
  }

  /** A target that is listed several times is struck again once all others have had their turn. */
  override *perform({ targets, harm, isTalent }: Aim): Steps {
    for (let rest = targets; rest.some((target) => !target.isDie); ) {
      yield this.battle.clock.all([this._wither(isTalent), this._rain([...new Set(rest)], harm)]);
      rest = rest.filter((target, i) => rest.indexOf(target) < i);
    }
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
