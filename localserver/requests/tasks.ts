import { grantRewards, item } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

const kinds = { 1: 'daily', 2: 'weekly', 3: 'achievements' } as const;
const FULL_DAY = 100;
/** The video before the claim doubles it. */
const DOUBLE = 2;

const notNow = (): never => {
  throw new Refusal(REFUSED, '暂时不能领取');
};

/** The client counts what the player does; here it is only seen to that nothing is taken twice. */
export const tasks: Requests = {
  'task/homePageV1': ({ account }) => {
    const { achievements, daily, isBoxTaken, liveness, weekly } = account.secrets.tasks;
    return {
      dailyTaskRewardRecord: daily,
      weeklyTaskRewardRecord: weekly,
      achievementTaskRewardRecord: achievements,
      dailyTaskExp: liveness,
      dailyTaskRewardState: Number(isBoxTaken),
    };
  },

  'task/getTaskRewardV1': ({ account, tables }, { doubleCollection, rewardId }) => {
    const row = tables.taskConfig.find(({ id }) => id === rewardId) ?? notNow();
    const taken = account.secrets.tasks[kinds[row.taskType as keyof typeof kinds]];
    const stage = row.requirementAndReward[taken[row.id] ?? 0] ?? notNow();
    taken[row.id] = (taken[row.id] ?? 0) + 1;
    account.secrets.tasks.liveness += row.exp;
    const mayDouble = doubleCollection === true && row.taskType !== 3;
    const rewardInfoBeans = [item(stage.rewardType, stage.rewardNum * (mayDouble ? DOUBLE : 1))];
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans };
  },

  'task/getDailyTaskExpRewardV1': ({ account, tables }) => {
    const { tasks: own } = account.secrets;
    if (own.liveness < FULL_DAY || own.isBoxTaken) notNow();
    own.isBoxTaken = true;
    grantRewards(account, tables.dailyTaskExpReward);
    return { rewards: tables.dailyTaskExpReward };
  },

  'sevenDayActivity/homePageV1': ({ account, tables }) => {
    const { sevenDayBoxes, sevenDays } = account.secrets.tasks;
    return {
      sevenDayRewardMap: sevenDays,
      sevenDayRewardExpMap: sevenDayBoxes,
      sevenDayActivityExp: points(tables.sevenDayRewardConfig, sevenDays),
    };
  },

  'sevenDayActivity/getRewardV1': ({ account, tables }, { id }) => {
    const { sevenDays } = account.secrets.tasks;
    const row = tables.sevenDayRewardConfig.find((task) => task.id === id) ?? notNow();
    if (sevenDays[id]) notNow();
    sevenDays[id] = 1;
    grantRewards(account, row.rewards);
    return { rewards: row.rewards, sevenDayActivityExp: points(tables.sevenDayRewardConfig, sevenDays) };
  },

  'sevenDayActivity/getExpRewardV1': ({ account, tables }, { id }) => {
    const { sevenDayBoxes, sevenDays } = account.secrets.tasks;
    const box = tables.sevenDayExpRewardConfig.find((row) => row.id === id) ?? notNow();
    if (sevenDayBoxes[id] || points(tables.sevenDayRewardConfig, sevenDays) < box.requireExp) notNow();
    sevenDayBoxes[id] = 1;
    grantRewards(account, box.rewards);
    return { rewards: box.rewards };
  },
};

const points = (rows: readonly { id: number; exp: number }[], taken: Readonly<Record<string, number>>): number =>
  rows.reduce((sum, { exp, id }) => sum + (taken[id] ? exp : 0), 0);
