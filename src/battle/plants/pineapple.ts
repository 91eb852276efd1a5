import { type Aim, KePlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Throws back a part of what its shell has caught. */
export class pineapple extends named(KePlant, ['percent', 'most']) {
  override skillTime = [SkillTime.SelfLoseGuoKe];
  override materName = 'InnerGlowBlue';

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SelfLoseGuoKe || !param || this.isDie || !this.battle.getIsOnFight()) return null;
    const { percent, most } = this.s;
    const { towerHit = 0 } = this.battle.options;
    const thrown = Math.max(1, Math.floor((param.attNum * percent) / 100));
    const left = Math.max(1, thrown - Math.ceil((thrown * towerHit) / 100));
    return { targets: this.randomFoes(this.M), harm: Math.min(most, left) };
  }

  override *perform({ targets, harm }: Aim): Steps {
    const { clock, stage } = this.battle;
    this.sound('fruit/pineapple');
    yield this.playSkillSkeAni();
    clock.after(0.21, () => stage.shake(2));
    const hit = { look: 'pineappleEff', immunity: this.plantType } as const;
    yield this.together(targets, (target, i) => this.strike(target, harm, { ...hit, delay: 0.1 * i }));
  }
}
