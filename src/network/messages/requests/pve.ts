import type { Exchange } from './Exchange';

/** As the server counts it. */
export enum BattleResult {
  win = 1,
  draw = 2,
  loss = 3,
}

export interface EndlessRobot {
  roundsIndex: number;
}

export interface AdventureHome {
  pveEndlessState: number;
  /** 0 until the reward of the endless run is taken. */
  pveRewardState: number;
  skipResult?: { roundsIndex: number } | null;
  pveEndLessRoundNum: number;
  pveEndlessRobotList: readonly EndlessRobot[];
  /** Endless runs of today and the most allowed. */
  pveEndlessDailyNum?: number;
  challengeNum?: number;
}

export interface EndlessEntry {
  pveEndLessRoundNum: number;
  pveEndlessRobotList: readonly EndlessRobot[];
  multipleRewardTimes: number;
}

export interface RoundSettlement {
  /** The opponent; "" for none. */
  robotId: string;
  endless: boolean;
  battleResult: BattleResult;
  /** For each plant of the player's row, the JSON text of its id, skin and level. */
  plantIds: readonly string[];
}

export enum SettlementType {
  finished = 0,
  abandoned = 1,
}

export interface RunSettlement {
  /** Trophies won, or lost below 0. */
  cupNum: number;
  baseTrophy?: number;
  winningStreak?: number;
  maxStreak?: number;
}

export interface RunRewards {
  endlessRewardInfoBeans: readonly unknown[];
  multipleEndlessRewardInfoBeans: readonly unknown[];
  rewardInfoBeans?: readonly unknown[];
  endlessLayers?: number;
  multipleRewardTimes?: number;
}

export interface PveRequests {
  'pve/homePageV1': Exchange<object, AdventureHome>;
  'pve/startBattleV1': Exchange;
  /** Refused with 11 when no try is left, with 12 when the item is missing. */
  'pve/entryEndlessV1': Exchange<{ multipleReward: boolean }, EndlessEntry>;
  'pve/syncEndlessRoundV2': Exchange<{ roundNum: number }>;
  'cup/roundSettlementV1': Exchange<RoundSettlement>;
  'cup/settlementV1': Exchange<{ type: SettlementType }, RunSettlement>;
  'pve/getPveRewardV1': Exchange<{ isVideo: boolean }, RunRewards>;
}
