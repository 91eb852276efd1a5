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
  /** 1: whoever wins here begins anew on the next floor. */
  remake: number;
  /** 1: the player's row begins. */
  firstHit: number;
  /** Percent less that pineapples throw back. */
  hit?: number;
  /** What the floor adds to the numbers of the boss, one for each, joined by "|"; the bosses by ";". */
  bossSkill?: string;
  bossSkill1?: string;
  /** To those whom it calls: the numbers of one joined by ",". */
  bossSkill2?: string;
  /** And to their attack and health, joined by "|", the units by ",". */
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
  /** Units that come, joined by "|". */
  skill2: string;
  /** A count of its own; not 0 for who splits. */
  skill3: string;
  /** The numbers of all its skills. */
  skillLv1: string;
  /** The moments at which it acts, joined by ",". */
  skillTime: string;
  /** Attack and health. */
  attackHp1: string;
}

export interface TowerRewardRow {
  id: number;
  /** So many floors are won. */
  num: number;
  /** 1: a small popup, and the climb goes on. */
  windows: number;
  firstReward: readonly ServerReward[];
  reward: readonly ServerReward[];
  /** For a video: the first time, and later. */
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
  /** 2 for the gift of the day. */
  itemType: number;
}

export interface TowerPassRow {
  id: number;
  level: number;
  /** Badges that this level needs. */
  energy: number;
  /** Free, and for the pass. */
  nAward: ServerReward | null;
  hAward: ServerReward | null;
  /** Grounds of their cells, 1 to 3. */
  nAwardBgType: number;
  hAwardBgType: number;
}

export interface TowerTaskRow {
  taskId: number;
  /** What it counts. */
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
