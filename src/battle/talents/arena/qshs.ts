import { BuffType, FoodSkillTime, FoodType, type Plant } from '../kit';
import { Gift } from './Gift';

/** Lets some units come back after their death, with hardly any health and their basic attack. */
export class qshs extends Gift {
  protected override readonly look = 'relifeEff';
  protected override give(unit: Plant): number {
    const [foodSkillTime, foodState] = [FoodSkillTime.PlantDie, FoodType.shiZiJia];
    unit.setBuffState(BuffType.Temp, { foodSkillTime, foodState, parameter: null, custom: true });
    return 0.3;
  }
}
