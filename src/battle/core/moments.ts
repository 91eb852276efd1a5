import { FoodSkillTime, SkillTime as T } from '#src/enums/skill';

interface Hearers {
  /** The moment at which skills of the event's own unit act; null for none. */
  self: T | null;
  /** The moment at which skills of the row's other units act; null for none. */
  others: T | null;
  /** The units are asked from the last place to the first. */
  isReversed?: boolean;
  /** The event's unit hears it although it has left the row. */
  isSelfGone?: boolean;
}

const pair = (self: T, others: T, more?: Partial<Hearers>): Hearers => ({ self, others, ...more });
const all = (moment: T): Hearers => pair(moment, moment);

const sell = pair(T.Sell, T.SellTeamMate, { isSelfGone: true });
const born = pair(T.SelfBorn, T.TeamOneBorn);
const die = pair(T.SelfDie, T.TeamOneDie);
const super_ = pair(T.SelfLevelUp, T.TeamOneLevelUp);
const attack = pair(T.Attack, T.TeamOneAttack, { isReversed: true });
const attackOver = pair(T.AttackOver, T.TeamOneAttackOver);
const shell = pair(T.SelfGetGuoKe, T.TeamOneGetGuoKe);
const noShell = pair(T.SelfLoseGuoKe, T.TeamOneLoseGuoKe);
const poison = pair(T.SelfGetZhongDu, T.TeamOneGetZhongDu);
const noPoison = pair(T.SelfLoseZhongDu, T.TeamOneLoseZhongDu);
const merged = pair(T.SelfHeCheng, T.TeamOneHeCheng);
const can = pair(T.SelfEatGT, T.TeamOneEatGT);
const food = pair(T.SelfEatFood, T.TeamOneEatFood);
const hurt = pair(T.SelfHunt, T.TeamOneHunt);
const moved = pair(T.PlantSelfChangePos, T.PlantTeamOneChangePos);

/**
 * Which units hear an event, and as which moment. The waves at the beginning of a fight choose units by place instead;
 * other events that aren't listed reach no unit.
 */
export const MOMENTS: Partial<Record<T, Hearers>> = {
  [T.Buy]: pair(T.Buy, T.TeamOneBuy),
  [T.Sell]: sell,
  [T.SellTeamMate]: sell,
  [T.SelfBorn]: born,
  [T.TeamOneBorn]: born,
  [T.SelfDie]: die,
  [T.TeamOneDie]: die,
  [T.SelfLevelUp]: super_,
  [T.TeamOneLevelUp]: super_,
  [T.BeginBeiZhan]: all(T.BeginBeiZhan),
  [T.EndBeiZhan]: all(T.EndBeiZhan),
  [T.Attack]: attack,
  [T.TeamOneAttack]: attack,
  [T.AttackOver]: attackOver,
  [T.TeamOneAttackOver]: attackOver,
  [T.SelfGetGuoKe]: shell,
  [T.TeamOneGetGuoKe]: shell,
  [T.SelfLoseGuoKe]: noShell,
  [T.TeamOneLoseGuoKe]: noShell,
  [T.SelfGetZhongDu]: poison,
  [T.TeamOneGetZhongDu]: poison,
  [T.SelfLoseZhongDu]: noPoison,
  [T.TeamOneLoseZhongDu]: noPoison,
  [T.SelfHeCheng]: merged,
  [T.TeamOneHeCheng]: merged,
  [T.SelfHeChengToDisappear]: { self: T.SelfHeChengToDisappear, others: null, isSelfGone: true },
  [T.SelfEatGT]: can,
  [T.TeamOneEatGT]: can,
  [T.SelfEatFood]: food,
  [T.TeamOneEatFood]: food,
  [T.SelfHunt]: hurt,
  [T.TeamOneHunt]: hurt,
  [T.PlantCategoriesAdd]: all(T.PlantCategoriesAdd),
  [T.KilledEnemy]: all(T.KilledEnemy),
  [T.KilledByTeamMate]: all(T.KilledByTeamMate),
  [T.CostSunshine]: all(T.CostSunshine),
  [T.SkillHurt]: all(T.SkillHurt),
  [T.TeamMateDiaoLin]: all(T.TeamMateDiaoLin),
  [T.RefreshShopPlant]: all(T.RefreshShopPlant),
  [T.PlantSelfChangePos]: moved,
  [T.PlantTeamOneChangePos]: moved,
  // No skill answers this, but an imitator has to know that its model is gone.
  [T.PlantTalentDel]: { self: null, others: null },
};

/** The moments at which the foods that a unit has eaten act, besides its own skill. */
export const FOOD_MOMENTS: Partial<Record<T, FoodSkillTime>> = {
  [T.SelfDie]: FoodSkillTime.PlantDie,
  [T.EndBeiZhan]: FoodSkillTime.EndBeiZhan,
  [T.GameBeginPre]: FoodSkillTime.GameBeginPre,
  [T.Attack]: FoodSkillTime.PlantAtt,
  [T.AttackOver]: FoodSkillTime.PlantAttOver,
};
