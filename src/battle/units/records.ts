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
  /** Granted by a battle talent, not eaten. */
  custom?: boolean;
}

/** In records the state stands as its name; older ones hold its number. */
export type SavedFoodState = Omit<FoodState, 'foodState'> & { foodState: keyof typeof FoodType | FoodType };

/** Grows its eater every few rounds. */
export interface GrowthCan extends Stats {
  /** The round of the last growth. */
  start: number;
  interval: number;
}

/** The splash of the agave can. */
export interface AgaveSplash {
  /** Of the holder's attack, for the first unit behind the target. */
  percent: number;
  attCount: number;
  reducePercent: number;
  maxAtt: number;
  isValid: boolean;
  isForever: boolean;
  /** Number of the agave rune behind it. */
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

/** What a unit is made from: a saved one, a bought one, a summon, an entry of a lineup. Whoever gives it keeps it as it is. */
export interface UnitRecord {
  name: PlantName;
  /** The kind itself where several share one look. */
  baseName?: PlantName;
  eatNum?: number;
  eatLSJNum?: number;
  eatNumTmp?: number;
  /** What the eaten copies have added to it; without it, their count says so. */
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
  /** Health, attack. */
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
  /** The kind's own. */
  other?: unknown;
}

/** An empty place is null. */
export type Lineup = readonly (UnitRecord | null)[];
