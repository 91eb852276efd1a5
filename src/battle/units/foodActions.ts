import type { Steps } from '#src/battle/core/steps';
import type { FoodState } from './records';
import { topic } from './topic';

/** What eaten foods do in a fight. */
export const foodActions = topic({
  *launchingFoodSkill(_food: FoodState, _param: unknown): Steps {},
});
