import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, list, map, number } from '../fields';
import type { Area } from './Area';

export const task = {
  /** Stages that were taken, by task, and today's liveness with the state of its box. */
  'task/homePageV1': {
    reply: {
      dailyTaskRewardRecord: map<number>(),
      weeklyTaskRewardRecord: map<number>(),
      achievementTaskRewardRecord: map<number>(),
      dailyTaskExp: number,
      dailyTaskRewardState: number,
    },
  },
  'task/getTaskRewardV1': {
    once: true,
    body: { rewardId: number, doubleCollection: boolean },
    reply: { rewardInfoBeans: list<ServerReward>() },
  },
  'task/getDailyTaskExpRewardV1': { once: true, reply: { rewards: list<ServerReward>() } },
} satisfies Area<'task'>;
