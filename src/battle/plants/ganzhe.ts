import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';
import { shootAt } from '#src/battle/units/reaching';

/** Strengthens all other fruits of its row before a fight. */
export class ganzhe extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    return { targets: this.mates(PlantCategories.Guo), ...this.s };
  }

  override *perform({ att, hp, targets }: Aim): Steps {
    this.playSkillSkeAni('skill', 2);
    this.onPlantCategoriesAdd({ hp, att }, this, false, targets);
    yield shootAt(this, targets, (fruit) => void fruit.gain(hp, att, 'buffData', 'ganzheAddEff'), {
      look: 'ganzheEff',
      delay: 0.36,
      gap: 0,
      sound: 'fruit/ganzhe',
    });
  }
}
