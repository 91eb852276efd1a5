import { BuffType, FoodSkillTime, FoodType, type Plant } from '../kit';
import { Gift } from './Gift';

/** Coming back after a death, with hardly any health and its basic attack. */
export class qshs extends Gift {
  protected override readonly look = 'relifeEff';
  protected override give(unit: Plant): number {
    const [foodSkillTime, foodState] = [FoodSkillTime.PlantDie, FoodType.shiZiJia];
    unit.setBuffState(BuffType.Temp, { foodSkillTime, foodState, parameter: null, custom: true });
    return 0.3;
  }
}
