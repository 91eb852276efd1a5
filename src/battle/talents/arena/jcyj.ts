import { type Aim, BuffType, FoodType, type Plant, type Steps, type TalentPlan } from '../kit';
import { CanTalent } from './CanTalent';

/** The unit that has eaten its can throws a shield, which flies on from enemy to enemy. */
export class jcyj extends CanTalent {
  static override readonly deed = 'counter_injury';
  protected override readonly can = 'guantou_jcyj';
  protected override readonly glows = false;

  override plan(): TalentPlan | null {
    const state = FoodType[this.can];
    const unit = this.battle.getAlivePlants(this.isLeft).find((one) => one.getFoodDataIsHaveType(state, BuffType.Temp));
    const [count = 0, harm = 0] = this.numbers;
    return unit ? { unit, targets: unit.randomFoes(count), harm } : null;
  }
  override *perform(unit: Plant, { harm, targets }: Aim): Steps {
    unit._removeBuffState(FoodType[this.can], BuffType.Temp);
    this.battle.stage.refresh(unit);
    if (targets.length === 0) return;
    this.playSound();
    const look = 'talentShieldEff';
    yield unit.strikeAlong(targets, harm, look, unit.effect(look));
  }
}
