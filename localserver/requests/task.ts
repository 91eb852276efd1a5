import { dailyTaskExpReward, taskSheet } from '#content/rewards/tasks';
import { TaskKind } from '#src/enums/TaskType';
import { FULL_DAY, livenessOf } from '#src/features/rewards/tasks/liveness';
import { guestOf } from '#src/framework/data/guests';
import { mostDone } from '../accounts/feats';
import { newcomerReward } from '../accounts/newcomers';
import { grantRewards, item } from '../accounts/rewards';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

/** Where the account keeps what was taken. */
const records = {
  [TaskKind.daily]: 'daily',
  [TaskKind.weekly]: 'weekly',
  [TaskKind.achievement]: 'achievements',
} as const;
/** Factor for a reward that is claimed after a video. */
const DOUBLE = 2;

/** The client counts what the player does. The server checks that it is possible, and that nothing is taken twice. */
export const task: Requests = {
  'task/homePageV1': reads((call) => {
    const { achievements, daily, isBoxTaken, liveness, weekly } = call.account.secrets.tasks;
    const most = taskSheet
      .filter(({ taskType }) => taskType === TaskKind.achievement)
      .map(({ id, task }) => [id, mostDone(call, task)] as const);
    return {
      dailyTaskRewardRecord: daily,
      weeklyTaskRewardRecord: weekly,
      achievementTaskRewardRecord: achievements,
      achievementMostDone: Object.fromEntries(most.filter(([, amount]) => Number.isFinite(amount))),
      dailyTaskExp: liveness,
      dailyTaskRewardState: Number(isBoxTaken),
    };
  }),

  'task/getTaskRewardV1': (call, { doubleCollection, rewardId }) => {
    const { account } = call;
    const row = taskSheet.find(({ id }) => id === rewardId) ?? notNow();
    const taken = account.secrets.tasks[records[row.taskType]];
    const stage = row.requirementAndReward[taken[row.id] ?? 0] ?? notNow();
    // Daily tasks are small, and may be done before the server has been told of it.
    if (row.taskType !== TaskKind.daily && stage.taskRequirement > mostDone(call, row.task)) notNow();
    taken[row.id] = (taken[row.id] ?? 0) + 1;
    account.secrets.tasks.liveness += livenessOf(row);
    const mayDouble = doubleCollection === true && row.taskType !== TaskKind.achievement;
    const rewardInfoBeans = [item(stage.rewardType, stage.rewardNum * (mayDouble ? DOUBLE : 1))];
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans };
  },

  'task/getNewPlayerTaskRewardV2': ({ account }, { taskId, rewardId, cardId }) => {
    const rewardInfoBeans = newcomerReward(account, { id: taskId, kind: rewardId, plant: cardId }) ?? notNow();
    grantRewards(
      account,
      rewardInfoBeans.filter((reward) => !guestOf(reward)),
    );
    const { newPlayerTaskBaseRewardMap, newPlayerTaskFinallyRewardMap, newPlayerTaskVideoRewardMap } = account;
    return {
      rewardInfoBeans,
      newPlayerTaskBaseRewardMap,
      newPlayerTaskFinallyRewardMap,
      newPlayerTaskVideoRewardMap,
    };
  },

  'task/getDailyTaskExpRewardV1': ({ account }) => {
    const { tasks: own } = account.secrets;
    if (own.liveness < FULL_DAY || own.isBoxTaken) notNow();
    own.isBoxTaken = true;
    grantRewards(account, dailyTaskExpReward);
    return { rewards: dailyTaskExpReward };
  },
};
