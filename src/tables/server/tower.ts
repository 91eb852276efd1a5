import type { ServerReward } from '#src/framework/data/rewards';

/**
 * A floor of the tower and who stands on it. On a boss floor `team`, `power` and the columns of skills have one entry for
 * each boss that may come.
 */
export interface TowerFloorRow {
  id: number;
  /** From 1. */
  towerNum: number;
  /** The big level, from 1; ten floors each. */
  towerNum1: number;
  /** 1 where the boss waits. */
  boss: number;
  /** Unit and copies joined by ",", the units by "|"; on a boss floor the bosses joined by ",". */
  team: string;
  /** More attack and health, written in the same way. */
  power: string;
  stars?: string;
  num?: number;
  name: string;
  icon?: number;
  /** Foods that the units have eaten: one group a unit, joined by "|", 0 for none. */
  fightItem?: string;
  /** 1: after a victory here the next floor begins a new climb. */
  remake: number;
  /** 1: the player's row acts first in the fight. */
  firstHit: number;
  /** Percentage by which the damage that pineapples throw back is reduced. */
  hit?: number;
  /**
   * What the floor adds to the numbers of the boss's skills: one entry for each number, joined by "|"; the bosses by
   * ";".
   */
  bossSkill?: string;
  bossSkill1?: string;
  /**
   * What the floor adds to the skills of units that the boss calls: the numbers of one unit joined by ",", the units by
   * "|".
   */
  bossSkill2?: string;
  /** What it adds to their attack and health, which are joined by "|", the units by ",". */
  bossSkill3?: string;
}

/** A boss or monster of the tower. */
export interface TowerBossRow {
  bossId: number;
  /** Its skills joined by "|", and the key of their row. */
  bossSkillId: string;
  cardName: string;
  /** The helper that is good against it. */
  star: number;
}

export interface TowerBossSkillRow {
  skillId: string;
  /** A short line for each skill, joined by "|". */
  skill0: string;
  /** "n" marks a number, "#" the words to colour. */
  skill1: string;
  /** Ids of the units into which the boss splits, joined by "|". */
  skill2: string;
  /** Not 0 for a boss that splits. */
  skill3: string;
  /** The numbers of all its skills. */
  skillLv1: string;
  /** The moments at which it acts, joined by ",". */
  skillTime: string;
  /** Attack and health of the boss, joined by "|". */
  attackHp1: string;
}

export interface TowerRewardRow {
  id: number;
  /** Floors won that bring the reward. */
  num: number;
  /** 1: a small popup, and the climb goes on. */
  windows: number;
  firstReward: readonly ServerReward[];
  reward: readonly ServerReward[];
  /** Rewards for a video: the first time, and later. */
  reward1: readonly ServerReward[];
  reward2: readonly ServerReward[];
}

/** Goods of the rune shop. */
export interface TowerShopRow {
  id: number;
  runeId: number;
  num: number;
  /** Its page: 1 blue, 2 purple, 3 orange. */
  runeType: number;
  /** The shards that it costs. */
  costType: number;
  costNum: number;
  /** `DAY_GIFT` for the gift of the day. */
  itemType: number;
}

export interface TowerPassRow {
  id: number;
  level: number;
  /** Badges that this level needs. */
  energy: number;
  /** The free reward, and that of the bought pass. */
  nAward: ServerReward | null;
  hAward: ServerReward | null;
  /** Backgrounds of their cells, 1 to 3. */
  nAwardBgType: number;
  hAwardBgType: number;
}

export interface TowerTaskRow {
  taskId: number;
  /** What the task counts. */
  onlyType: number;
  taskCondition: number;
  /** "n" stands for the goal. */
  taskType: string;
  reward: readonly ServerReward[];
}

export interface TowerRankRow {
  /** One place, or the first and last joined by "|". */
  rank: string;
  freward: readonly ServerReward[];
}

export interface TowerGiftRow {
  id: number;
  buyNum: number;
}

/** The tables that come when the tower is first asked for them. */
export interface TowerTables {
  towerRewardConfig: readonly TowerRewardRow[];
  towerRobotConfig: readonly TowerFloorRow[];
  runeShopConfig: readonly TowerShopRow[];
  towerPassConfig: readonly TowerPassRow[];
  towerPassTaskConfig: readonly TowerTaskRow[];
  towerRankRewardConfig: readonly TowerRankRow[];
  towerBuyConfig: readonly TowerGiftRow[];
  towerBossConfig: readonly TowerBossRow[];
  towerBossSkillConfig: readonly TowerBossSkillRow[];
}
