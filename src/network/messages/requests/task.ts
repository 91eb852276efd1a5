import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, list, map, number, optional, orEmpty } from '../fields';
import type { Area } from './Area';

export const task = {
  /** Stages that were taken, by task, and today's liveness with the state of its box. */
  'task/homePageV1': {
    reply: {
      dailyTaskRewardRecord: orEmpty(map<number>()),
      weeklyTaskRewardRecord: orEmpty(map<number>()),
      achievementTaskRewardRecord: orEmpty(map<number>()),
      /** The most that the player can have done, by achievement. Only the client knows the missing ones. */
      achievementMostDone: optional(map<number>()),
      dailyTaskExp: orEmpty(number),
      dailyTaskRewardState: orEmpty(number),
    },
  },
  'task/getTaskRewardV1': {
    once: true,
    body: { rewardId: number, doubleCollection: boolean },
    reply: { rewardInfoBeans: list<ServerReward>() },
  },
  /**
   * `rewardId` is the kind of reward. With 0, `taskId` names a task of the newcomers; with 1 (for a video) and 2, a
   * stage.
   */
  'task/getNewPlayerTaskRewardV2': {
    once: true,
    body: { taskId: number, rewardId: number, cardId: optional(number) },
    reply: {
      rewardInfoBeans: list<ServerReward>(),
      // What has changed
      newPlayerTaskBaseRewardMap: optional(map<number>()),
      newPlayerTaskVideoRewardMap: optional(map<string>()),
      newPlayerTaskFinallyRewardMap: optional(map<number>()),
    },
  },
  'task/getDailyTaskExpRewardV1': { once: true, reply: { rewards: list<ServerReward>() } },
} satisfies Area<'task'>;
