import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Throws cans at other vegetables when it is bought and whenever it takes in a copy. */
export class beet extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.Buy, SkillTime.SelfLevelUp, SkillTime.SelfHeCheng];

  override plan(): Plan {
    return { targets: this.randomMates(this.M, (unit) => unit.isCategories(PlantCategories.Cai)), ...this.s };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    yield this.shoot(targets, (target) => target.eatThrownGT(hp, att), { pose: 'skill', look: 'beetEff', gap: 0 });
  }
}
