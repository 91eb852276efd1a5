import { BuffType, FoodSkillTime, FoodType, type Plant } from '#src/battle/units/kit';

/** After so many hits, each of the next ones takes so many percent more. */
export function growVulnerable(unit: Plant, hits: number, percent: number): void {
  unit._removeBuffState(FoodType.yiShang, BuffType.Permanent);
  unit.setBuffState(BuffType.Permanent, {
    foodSkillTime: FoodSkillTime.None,
    foodState: FoodType.yiShang,
    parameter: [hits * percent, hits],
  });
}
