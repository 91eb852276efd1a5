import { ActionPlant, type Aim, flowerPlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** Cuts the healthiest enemy down towards its own health. With its talent it counts as less healthy than it is. */
export class redMG extends named(flowerPlant, ['percent', 'most'], ['limit', 'health']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan | null {
    const [healthiest] = this.foes().sort((a, b) => b.getHp() - a.getHp());
    const { percent, most } = this.s;
    const { limit, health } = this.t;
    const own = this.getHp();
    const gap = (healthiest?.getHp() ?? 0) - (limit + health > 0 && own > limit ? health : own);
    if (this.isDie || !healthiest || gap <= 0) return null;
    return { targets: [healthiest], harm: Math.min(most, Math.floor((Math.floor(gap) * percent) / 100)) };
  }

  override *perform({ targets, harm }: Aim): Steps {
    yield this.playFaGuangAni();
    yield this.playSkillSkeAni();
    this.sound('fruit/redMgSkill');
    for (const target of targets) target.effect('red_knifeEff');
    yield 0.2;
    yield this.together(targets, (target) =>
      this.strike(target, harm, { look: 'redHbEff', immunity: ActionPlant.redMG }),
    );
  }
}
