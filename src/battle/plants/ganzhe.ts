import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens all other fruits of its row before a fight. */
export class ganzhe extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    return { targets: this.mates(PlantCategories.Guo), ...this.s };
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/ganzhe');
    yield this.strengthen(aim, 'ganzheAddEff', { pose: 'skill', look: 'ganzheEff', way: 'line' });
  }
}
