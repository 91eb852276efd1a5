import type { Steps } from '#src/battle/core/steps';
import type { FoodName } from '#src/battle/foods/Food';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { PlantName } from '#src/enums/ActionPlant';
import { BuffType, FoodType } from '#src/enums/skill';
import type { TalentPlan } from '../MatchTalent';
import { CanTalent } from './CanTalent';

/** Whoever has eaten its can becomes somebody else, and stronger. */
abstract class Transform extends CanTalent {
  static override readonly deed = 'shape_shift';
  protected abstract readonly into: PlantName;

  override plan(): TalentPlan | null {
    const state = FoodType[this.can];
    const unit = this.battle.getAlivePlants(this.isLeft).find((one) => one.getFoodDataIsHaveType(state, BuffType.Temp));
    if (!unit) return null;
    const [att = 0, hp = 0] = unit.getFoodData(state)?.parameter ?? [];
    const baseData = { hp: unit.getHp() + hp, att: unit.getAtt() + att };
    return {
      unit,
      targets: [unit],
      index: unit.place,
      summons: [{ name: this.into, cultivateLV: unit.star, baseData }],
    };
  }
  override *perform(unit: Plant, { index, summons }: Aim): Steps {
    yield* this.takeAway(unit);
    yield* unit.ZhaoHuan(index, summons, { staysWhole: true });
  }
}

export class hdcy extends Transform {
  protected override readonly can: FoodName = 'guantou_pirate';
  protected override readonly into = 'papaya';
}
export class lyhm extends Transform {
  protected override readonly can: FoodName = 'guantou_rose';
  protected override readonly into = 'redMG';
}
export class wjlz extends Transform {
  protected override readonly can: FoodName = 'guantou_lianzi';
  protected override readonly into = 'lianpeng';
}
export class hljs extends Transform {
  protected override readonly can: FoodName = 'guantou_dragon';
  protected override readonly into = 'pitaya';
}
export class zsgj extends Transform {
  protected override readonly can: FoodName = 'guantou_spider';
  protected override readonly into = 'spider';
}
