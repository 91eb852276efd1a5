import type { ActionPlant, PlantName } from '#src/enums/ActionPlant';
import type { FoodSkillTime, FoodType } from '#src/enums/skill';

export interface Stats {
  hp: number;
  att: number;
}

export const noStats = (): Stats => ({ hp: 0, att: 0 });

/** What an eaten food, a talent or a boss has left on a unit. */
export interface FoodState {
  foodSkillTime: FoodSkillTime;
  foodState: FoodType;
  parameter?: readonly number[] | null;
  /** The state wasn't eaten: a match talent has granted it, or a golden bell that covers its unit anew. */
  custom?: boolean;
}

/** In records the state stands as its name; older ones hold its number. */
export type SavedFoodState = Omit<FoodState, 'foodState'> & { foodState: keyof typeof FoodType | FoodType };

/** A can that, once eaten, strengthens its unit every few rounds. */
export interface GrowthCan extends Stats {
  /** The round of the last growth. */
  start: number;
  interval: number;
}

/** The splash of the agave can. */
export interface AgaveSplash {
  /** The damage to the first unit behind the target, in percent of the holder's attack. */
  percent: number;
  attCount: number;
  reducePercent: number;
  maxAtt: number;
  isValid: boolean;
  isForever: boolean;
  /** Number of the agave's rune that may multiply its hits. */
  rune?: number | null;
  validCount: number;
  totalValidCount: number;
}

export interface WornRune {
  incrementId: number;
  id: number;
  level: number;
}

/** What the talent of a unit in its row has given it. */
export interface TalentGift extends Stats {
  from: ActionPlant;
}

/** What a unit is made from: a saved one, a bought one, a summon, an entry of a lineup. The unit never changes it. */
export interface UnitRecord {
  name: PlantName;
  /** The unit's kind, if `name` is a look that several kinds share. */
  baseName?: PlantName;
  eatNum?: number;
  eatLSJNum?: number;
  eatNumTmp?: number;
  /** What the eaten copies have added to its strength; worked out from their count if missing. */
  eatGrowth?: number;
  cultivateLV?: number;
  plantSkin?: number | null;
  baseData?: Stats | null;
  buffData?: Stats | null;
  tempData?: Stats | null;
  /** Missing for a new unit, which then gets the shop's bonus and its own talent's. */
  baseOtherData?: Stats | null;
  foodBuff?: readonly SavedFoodState[] | null;
  tempFoodBuff?: readonly SavedFoodState[] | null;
  isHaveGuoKe?: boolean;
  isHaveGuoKe_forever?: boolean;
  isHaveZhongDu?: boolean;
  zengYiGuanTouData?: GrowthCan | null;
  agaveSputtering?: AgaveSplash | null;
  isIntoxicatedForever?: boolean;
  permanentFoodIdSet?: readonly FoodType[] | null;
  parasiticStar?: number;
  parasiticTimes?: number;
  parasiticAdd?: readonly [hp: number, att: number];
  talentGifts?: readonly TalentGift[];
  runePupleCount?: number;
  runes?: readonly WornRune[];
  runeRandomNum?: number;
  protectHP_forever?: number;
  hurtSubPercent?: number;
  shield?: number;
  silenceRemainingRounds?: number;
  /** The school condition of a challenge boss. */
  challengeBoss_condition?: number;
  /** What the unit's kind stores of its own. */
  other?: unknown;
}

/** The number of units for which a row has room. */
export const ROW_SIZE = 5;

/** The units of a row, place by place; null for an empty place. */
export type Lineup = readonly (UnitRecord | null)[];
