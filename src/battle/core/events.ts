import type { Plant } from '#src/battle/units/Plant';
import type { Stats } from '#src/battle/units/records';
import type { FoodType, SkillTime } from '#src/enums/skill';

/** What came of an exchange of blows, for one of its two units. */
export interface AttackResult {
  attedPlant: Plant;
  /** The damage that the unit's own blow dealt, and the damage it took. */
  realAtt: number;
  attedPlantRealAtt: number;
  sputteringObj: SplashResult | null;
}

export interface SplashResult {
  plantsArr: readonly Plant[];
  harmArr: readonly number[];
}

export interface SkillHurt {
  /** How many hits the event stands for: hits of one unit that wait together become one event. */
  skillAttackTimes: number;
  attNum: number;
  isPlantSkill: boolean;
}

export interface ShopCard {
  action: number;
  suo: boolean;
  shopIndex: number;
  cultivateLV: number;
}

interface Killed {
  diePlant: Plant;
  dieOtherPlant?: Plant | null;
}
/** The killer, or the unit that asks a living one for its death skill. */
type Death = Plant | { isFromConvallaria: Plant } | null;

/** The unit that asks a living one for its death skill, if the event's parameter names one. */
export const askerOf = (param: unknown): Plant | null =>
  param && typeof param === 'object' && 'isFromConvallaria' in param ? (param.isFromConvallaria as Plant | null) : null;

type Eaten = { foodType: FoodType } | null;
type Shell = { attNum: number } | null;
type Merged = { fromshop: boolean } | null;

/** What an event carries beside its unit; moments that aren't named here carry nothing. */
export interface EventParams {
  [SkillTime.SelfHeCheng]: Merged;
  [SkillTime.TeamOneHeCheng]: Merged;
  [SkillTime.SelfEatFood]: Eaten;
  [SkillTime.TeamOneEatFood]: Eaten;
  [SkillTime.SelfEatGT]: Eaten;
  [SkillTime.TeamOneEatGT]: Eaten;
  [SkillTime.RefreshShopPlant]: { shopData: readonly ShopCard[]; fruitSkillRefresh: boolean };
  [SkillTime.PlantCategoriesAdd]: { addDatas: Stats[]; addPlantArr: (readonly Plant[])[] };
  /** The places whose units act in this wave. */
  [SkillTime.GameBeginPre]: readonly number[];
  [SkillTime.GameBegin]: readonly number[];
  [SkillTime.Attack]: { attedPlant: Plant | null };
  [SkillTime.TeamOneAttack]: { attedPlant: Plant | null };
  [SkillTime.AttackOver]: AttackResult;
  [SkillTime.TeamOneAttackOver]: AttackResult;
  /** The damage taken. */
  [SkillTime.SelfHunt]: number;
  [SkillTime.TeamOneHunt]: number;
  [SkillTime.SelfLoseGuoKe]: Shell;
  [SkillTime.TeamOneLoseGuoKe]: Shell;
  [SkillTime.KilledEnemy]: Killed;
  [SkillTime.KilledByTeamMate]: Killed;
  [SkillTime.SelfDie]: Death;
  [SkillTime.TeamOneDie]: Death;
  /** The sunshine that was spent; below 0 for a gain. */
  [SkillTime.CostSunshine]: number;
  [SkillTime.SkillHurt]: SkillHurt;
  [SkillTime.TeamMateDiaoLin]: { count: number; isFromConvallaria?: Plant | null };
  [SkillTime.SellZhaoHuanTeam]: { plant: Plant };
}

export type ParamOf<T extends SkillTime> = T extends keyof EventParams ? EventParams[T] : null;

/** The places in shop and row that the event is about. Modes whose preparation a server follows report them. */
export interface EventPlaces {
  s_index?: number;
  t_index?: number;
  plantId?: number;
  fromShop?: boolean;
  sellIndex?: number;
  index_eat?: number;
  index_self?: number;
}

interface EventBase {
  /** The unit that the event is about; the killer at a kill, the dealer at skill damage. */
  plant?: Plant | null;
  /** The event goes before all waiting ones without this mark, and the units' actions go to the head of their queue. */
  isAendToTop?: boolean;
  /** The units of both sides hear it. */
  isAllMgr?: boolean;
  /** Called when this event and everything that it set off is over. */
  actionOverCb?: (() => void) | null;
}

/** Something that happens in a battle, for skills to answer. */
export type BattleEvent = {
  [T in SkillTime]: EventBase & { eventTime: T } & (null extends ParamOf<T>
      ? { param?: ParamOf<T> }
      : { param: ParamOf<T> });
}[SkillTime];

/** The moment at which a skill runs, with the data of the event behind it. */
export type SkillCall = {
  [T in SkillTime]: {
    skillTime: T;
    param: ParamOf<T>;
    /** The unit that the event is about. */
    trigger: Plant | null;
    /** How often the skill has run for this event before: 0 on the first run. */
    repeatIdx: number;
  };
}[SkillTime];
