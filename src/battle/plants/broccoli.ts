import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens other vegetables with every can that its row eats. */
export class broccoli extends named(Plant, ['att', 'hp', 'uses']) {
  override skillTime = [SkillTime.TeamOneEatGT, SkillTime.SelfEatGT];

  override plan(): Plan | null {
    const targets = this.randomMates(this.M, (unit) => unit.isCategories(PlantCategories.Cai));
    return targets.length > 0 && this.takeUse() ? { targets, hp: this.s.hp, att: this.s.att } : null;
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    this.sound('fruit/broccoli');
    this.effect('broccoliEff');
    yield this.playSkillSkeAni('skill', 2);
    yield this.together(targets, (target) => target.gain(hp, att, 'buffData', 'broccoliEff1'));
  }
}
