import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens units of its row that eat a food or a can. */
export class strawberry extends named(Plant, ['att', 'hp', 'uses']) {
  override skillTime = [SkillTime.SelfEatFood, SkillTime.TeamOneEatFood, SkillTime.SelfEatGT, SkillTime.TeamOneEatGT];

  override plan({ trigger }: SkillCall): Plan | null {
    return this.takeUse() ? { targets: [trigger ?? this], ...this.s } : null;
  }

  override *perform(aim: Aim): Steps {
    yield this.strengthen(aim, 'heartEff');
  }
}
