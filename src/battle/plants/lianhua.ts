import { type Aim, flowerPlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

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
    return { targets: Array(this.t.strikes).fill(foes).flat(), ...this.s, askedBy: this };
  }

  /** A target that is listed several times is struck again once all others have had their turn. */
  override *perform({ targets, harm }: Aim): Steps {
    for (let rest = targets; rest.some((target) => !target.isDie); ) {
      yield this.wither(0.8);
      this.sound('fruit/magic');
      yield this.together([...new Set(rest)], (target) => this.strike(target, harm, { look: 'lianhuaEff' }));
      rest = rest.filter((target, i) => rest.indexOf(target) < i);
    }
  }
}
