import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { BuffType, FoodType } from '#src/enums/skill';
import type { TalentPlan } from '../MatchTalent';
import { CanTalent } from './CanTalent';

/** Whoever has eaten its can throws a shield at some of the others. */
export class jcyj extends CanTalent {
  static override readonly deed = 'counter_injury';
  protected override readonly can = 'guantou_jcyj';

  override plan(): TalentPlan | null {
    const unit = this.battle
      .getAlivePlants(this.isLeft)
      .find((one) => one.getFoodDataIsHaveType(FoodType.guantou_jcyj, BuffType.Temp));
    if (!unit) return null;
    const [count = 1, harm = 1] = unit.getFoodData(FoodType.guantou_jcyj)?.parameter ?? [];
    return { unit, targets: unit.randomFoes(count), harm };
  }
  override *perform(unit: Plant, { harm, targets }: Aim): Steps {
    unit._removeBuffState(FoodType.guantou_jcyj, BuffType.Temp);
    unit.refreshUI();
    for (const target of targets) yield* unit.strike(target, harm, { isPlantSkill: false });
  }
}
