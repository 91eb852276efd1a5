import { BuffType, FoodSkillTime, FoodType, type Plant } from '../kit';
import { Gift } from './Gift';

/** Coming back after a death. */
export class qshs extends Gift {
  protected override readonly look = 'relifeEff';
  protected override give(unit: Plant): number {
    const [foodSkillTime, foodState] = [FoodSkillTime.PlantDie, FoodType.shiZiJia];
    const [, att = 0] = this.numbers;
    unit.setBuffState(BuffType.Temp, { foodSkillTime, foodState, parameter: [1, att], custom: true });
    return 0.3;
  }
}
