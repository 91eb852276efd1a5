type RankWeights = { [R in 1 | 2 | 3 | 4 | 5 | 6 as `rank${R}`]: number };

/** What a round of a run offers and costs. */
export interface RoundRow extends RankWeights {
  /** From 1; past the last row the last one counts. */
  round: number;
  sunNum: number;
  /** How many plants, and how many items, the shop offers. */
  shopNum: number;
  foodNum: number;
  /** The highest tier in the shop. */
  cardLV: number;
  /** Lives lost with a defeat and with a draw. */
  faildLose: number;
  deadLose: number;
  WinSun: number;
  /** Seconds for the preparation. */
  WaitTime: number;
}

/** A food or can of the run's shop. */
export interface FightItemRow {
  itemid: number;
  itemname: string;
  /** "n" and "m" mark numbers. */
  iteminfo: string;
  /** 1 food, 2 can, 3 only handed out. */
  itemtype: number;
  rank: number;
  weight: number;
  /** Numbers joined by "|", or one id. */
  parameter: string;
}

/** A blessing card of the adventure. */
export interface BuffRow {
  buffid: number;
  buffname: string;
  icon: string;
  skillinfo: string;
  /** Numbers joined by "|". */
  skill: string;
  /** Uses that a pick gives; -1 for the whole run. */
  times: number;
  /** Trophies that unlock it. */
  level: number;
  /** Gold to unlock it; 0 for none. */
  cost: number;
  weight: number;
  /** 1 for the rare frame. */
  rare: number;
}

/** A talent of the ranked rooms. */
export interface TalentRow {
  id: number;
  name: string;
  /** 1 when the player triggers it. */
  isactive: number;
  talentinfo: string;
  /** Values by round, joined by "|". */
  para_n: string;
  para_m: string;
  para_x: string;
  para_y: string;
  para_z: string;
  /** Ways to get it, joined by "|". */
  source: string;
}

type TalentLevels = { [L in 1 | 2 | 3 as `lv${L}` | `unlock${L}` | `lv${L}unlock`]: string };

/** A talent of the 1v1 arena. */
export interface Battle1v1TalentRow extends TalentLevels {
  id: number;
  name: string;
  isactive: number;
  talentinfo: string;
}

/** An opponent of the training ground. */
export interface TrainingRow {
  /** Difficulty, from 1. */
  id: number;
  name: string;
  icon: string;
  /** Unit id and eaten copies joined by ",", entries by "|". */
  team: string;
  /** Attack and health joined by ",", entries by "|". */
  power: string;
}

type PresetCells = { [C in 1 | 2 | 3 | 4 | 5 as `Team${C}`]: string };

/** A teaching level. */
export interface NoviceLevelRow extends PresetCells {
  /** 101 for the first level. */
  ID: number;
  /** "#" marks the words to colour. */
  Tips: string;
  Description: string;
  UpGoal: number;
  SunNum: number;
  /** What the shop offers: a unit id, "|" and more, entries joined by ";". */
  Sell: string;
  Reward: string;
}
