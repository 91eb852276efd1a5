import { BuffType, FoodSkillTime, FoodType, type Plant } from '#src/battle/units/kit';

/** Makes the next hits on the unit take more: `percent` for each of the `hits` so far. */
export function growVulnerable(unit: Plant, hits: number, percent: number): void {
  unit._removeBuffState(FoodType.yiShang, BuffType.Permanent);
  unit.setBuffState(BuffType.Permanent, {
    foodSkillTime: FoodSkillTime.None,
    foodState: FoodType.yiShang,
    parameter: [hits * percent, hits],
  });
}
