import type { Battle } from '#src/battle/core/Battle';
import { FoodType } from '#src/enums/skill';
import type { FightItemRow } from '#src/tables/rows/index';
import * as cans from './cans';
import type { Food, FoodName, FoodRecord } from './Food';
import * as lasting from './lasting';
import * as strengthening from './strengthening';
import * as talentCans from './talentCans';

type FoodClass = new (battle: Battle, info: FightItemRow, record?: Partial<FoodRecord>) => Food;

/** Every food and can, by its name. */
const classes: { readonly [K in FoodName]?: FoodClass } = { ...strengthening, ...lasting, ...cans, ...talentCans };

/** A food that no longer exists becomes an earthworm. */
export function makeFood(battle: Battle, record: FoodRecord): Food {
  const { tables } = battle.world;
  const row = tables.food(FoodType[record.name]);
  const Kind = classes[record.name];
  if (row && Kind) return new Kind(battle, row, record);
  console.error('未知道具转换成蚯蚓', record.name);
  return new strengthening.qiuyin(battle, tables.food(FoodType.qiuyin) ?? tables.foods[0]!);
}
