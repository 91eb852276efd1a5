import type { RechargeTask } from '#src/enums/activityTasks';
import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune } from '#src/tables/rows/runes';
import { boolean, list, map, number, object, optional, orEmpty } from '../fields';
import type { Area } from './Area';

/** A prize of the lucky board. The smallest id stands first. */
export interface LuckyDrawRow {
  id: number;
  item: ServerReward;
  /** From 1; prizes above 1 shine. */
  quality: number;
}

/** Rewards for paying this much money in one round of the activity. */
export interface RechargeRow {
  gearId: number;
  /** In yuan. */
  money: number;
  rewards: readonly ServerReward[];
  /** 1 shows its plants large. */
  specialShow: number;
}

/** A task of several stages; each list has an entry for each of them. */
export interface RechargeTaskRow {
  taskId: number;
  type: RechargeTask;
  /** The task day from which on the stage can be done; the first is 0. */
  taskOpen: readonly number[];
  taskCondition: readonly number[];
  rewards: readonly (readonly ServerReward[])[];
  /** The task's text; its first "n" stands for the condition. */
  taskType: string;
  sort: number;
}

/** Rewards for reaching a score: free ones, and those of the paid track. */
export interface RechargeScoreRow {
  rewardId: number;
  level: number;
  levelReward1: readonly ServerReward[];
  levelReward2: readonly ServerReward[];
}

export interface RechargeTaskRecord {
  id: number;
  /** Progress, counted through all stages. */
  num: number;
  /** How many stages were claimed. */
  status: number;
}

// Ids and counts are texts here.

export interface LotteryData {
  /** Ids of the prizes that were already won on this board. */
  getIds: readonly string[];
  /** The plant or rune that the player has chosen for a prize, by the prize's id. */
  selectPlantMap: Readonly<Record<string, number>>;
}

export interface RechargeData {
  /** Yuan paid in this round. */
  rechargeNum: number;
  getIds: readonly string[];
}

export interface DiscountData {
  dailyGiftGetNum: number;
  weekGiftBuyNumMap: Readonly<Record<string, string>>;
  seasonGiftBuyNumMap: Readonly<Record<string, string>>;
}

export interface RechargeTaskData {
  task: readonly RechargeTaskRecord[];
  score: number;
  getFreeScoreId?: readonly string[];
  getBuyScoreId?: readonly string[];
  isBuy: boolean;
}

const rewards = list<ServerReward>();
const runeList = optional(list<OwnedRune>());

/** The recharge activity, whichever panel shows it. */
export const activity = {
  'activity/getConfigV1': {
    reply: {
      luckyDrawConfig: orEmpty(list<LuckyDrawRow>()),
      rechargeConfig: orEmpty(list<RechargeRow>()),
      rechargeTaskConfig: orEmpty(list<RechargeTaskRow>()),
      rechargeTaskRewardConfig: orEmpty(list<RechargeScoreRow>()),
    },
  },
  'activity/homePageV1': {
    reply: {
      luckyDraw: object<LotteryData>(),
      recharge: object<RechargeData>(),
      giftShop: optional(object<DiscountData>()),
      luckyDrawEndTime: orEmpty(number),
      rechargeEndTime: orEmpty(number),
      task: object<RechargeTaskData>(),
      periods: orEmpty(number),
      /** Whether there are tasks. */
      openTask: orEmpty(boolean),
      openTime: orEmpty(number),
      /** The task day, from 0. */
      openDay: orEmpty(number),
    },
  },
  'activity/getRechargeRewardV1': {
    once: true,
    /**
     * Set if the row leaves the choice to the player: `plantId` is the chosen plant, `selectIdMap` has the chosen runes
     * by quality.
     */
    body: { id: number, plantId: optional(number), selectIdMap: optional(map<number>()) },
    reply: { rewards, runeList },
  },
  'activity/getDailyGiftV1': { once: true, reply: { rewards, runeList } },
  /** Chooses the plant or rune of a prize that leaves it to the player. */
  'activity/selectLuckyDrawPlantV1': { once: true, body: { id: number, plantId: number } },
  'activity/luckyDrawV1': {
    once: true,
    /** `drawCount` 0 draws all prizes that are left. `ticket` is the item that pays. */
    body: { drawCount: number, ticket: number },
    reply: { rewards, rewardIds: list<number>(), runeList },
  },
  'activity/getTaskScoreRewardV1': {
    once: true,
    body: { id: number, isBuy: boolean, selectId: optional(number) },
    reply: { rewards, runeList },
  },
  'activity/getTaskRewardV1': { once: true, body: { id: number }, reply: { rewards, runeList } },
  /** `id` is the kind of task. */
  'activity/addTaskProgressV1': { once: true, body: { id: number, num: number } },
} satisfies Area<'activity'>;
