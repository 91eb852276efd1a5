import { BuffType, FoodSkillTime, FoodType, type Plant } from '../kit';
import { Gift } from './Gift';

/** Gives some units a golden bell. */
export class jzht extends Gift {
  protected override readonly look = 'goldenbellcoverEff';
  protected override give(unit: Plant): number {
    const [foodSkillTime, foodState] = [FoodSkillTime.None, FoodType.goldenbellcover];
    unit.setBuffState(BuffType.Temp, { foodSkillTime, foodState, custom: true });
    return 0.3;
  }
}
