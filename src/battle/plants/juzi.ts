import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens its neighbours before a fight. */
export class juzi extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    return { targets: [this.behind, this.ahead].filter((unit) => unit !== null), ...this.s };
  }

  override *perform(aim: Aim): Steps {
    yield this.strengthen(aim, 'juziEff', { isHurried: true });
  }
}
