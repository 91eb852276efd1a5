import type { Steps } from '#src/battle/core/steps';
import type { Aim, Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { OrangeRune } from './OrangeRune';

/**
 * Each time that its wearer's skill has fired in the last fight may strengthen all flowers for the run. What stays is
 * weaker than the skill: the skill's first number is the attack, and its second one the health.
 */
export class violetRune extends OrangeRune {
  declare readonly plant: Plant & { readonly s: { readonly hits: number; readonly att: number } };
  override readonly skillTime = [SkillTime.BeginBeiZhan];

  override plan(): Plan | null {
    const { numbers, plant } = this;
    const tries = Array.from({ length: plant._skillTimes }, () => this.checkProbability(numbers[0] ?? 0));
    plant._skillTimes = 0;
    const times = tries.filter(Boolean).length;
    const { hits: att, att: hp } = plant.s;
    return times > 0 ? { targets: plant.team(PlantCategories.Flower), att: att * times, hp: hp * times } : null;
  }
  override *perform({ att, hp, targets }: Aim): Steps {
    yield this.plant.together(targets, (flower) => flower.gain(hp, att, 'buffData', 'rune_violetEff'));
  }
}
