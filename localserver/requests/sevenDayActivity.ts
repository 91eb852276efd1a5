import { randomInt } from 'node:crypto';
import { sevenDayExpRewardConfig, sevenDayRewardConfig } from '#content/rewards/sevenDays';
import { watchVideoSevenDayActivityConfig, watchVideoTotalActivityConfig } from '#content/rewards/videoGifts';
import { EVideoScene } from '#src/enums/run';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { grantRewards, item as itemReward } from '../accounts/rewards';
import { endOf, recordOf } from '../activities/index';
import { isBoxDue, isTaskDue, pointsOf, progressOf, reportTask, type Week } from '../activities/week';
import type { Call } from './Call';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

export const sevenDayActivity: Requests = {
  'sevenDayActivity/homePageV1': reads((call) => {
    const { tasks, boxes } = takenBy(call);
    return {
      sevenDayRewardMap: tasks,
      sevenDayRewardExpMap: boxes,
      sevenDayActivityExp: pointsOf(tasks),
      ...weekHome(call),
    };
  }),

  'sevenDayActivity/getRewardV1': (call, { id }) => {
    const { account } = call;
    const { tasks } = takenBy(call);
    const row = sevenDayRewardConfig.find((task) => task.id === id) ?? notNow();
    // Older accounts have the seven-day adventure, whose progress only the client counts.
    const isDue = account.sevenDayActivityNewPlayerState
      ? isTaskDue(account, recordOf(account, 'week'), row)
      : !tasks[id];
    if (!isDue) notNow();
    tasks[id] = 1;
    grantRewards(account, row.rewards);
    return { rewards: row.rewards, sevenDayActivityExp: pointsOf(tasks) };
  },

  'sevenDayActivity/getExpRewardV1': (call, { id }) => {
    const taken = takenBy(call);
    const box = sevenDayExpRewardConfig.find((row) => row.id === id) ?? notNow();
    if (!isBoxDue(taken, box)) notNow();
    taken.boxes[id] = 1;
    grantRewards(call.account, box.rewards);
    return { rewards: box.rewards };
  },

  'sevenDayActivity/addProgressV1': (call, { addNum, typeId }) => {
    const record = call.account.secrets.activities.week?.record;
    if (record) reportTask(record, typeId, addNum);
    const { sevenDayActivityProgressMap } = weekHome(call);
    return { sevenDayActivityProgressMap };
  },

  'sevenDayActivity/getWatchVideoActivityHomePageV1': reads(({ account }) => ({
    userDailyVideoNum: account.userDailyVideoNum,
  })),

  'sevenDayActivity/getWatchVideoActivityRewardV1': ({ account, now }, { id }) => {
    const { secrets, userDailyVideoNum, watchVideoSevenDayRewardMap: taken } = account;
    const box = watchVideoSevenDayActivityConfig.find((row) => !taken[row.id]);
    if (box?.id !== id || userDailyVideoNum < box.requireVideoNums) notNow();
    if (TimeUtils.IsSameDay(secrets.videoGiftTime, now)) notNow();
    secrets.videoGiftTime = now;
    taken[id] = 1;
    const rewards = box.showTips.split(';').map((content) => {
      const [item = 0, least = 0, most = 0] = content.split(',').map(Number);
      return itemReward(item, randomInt(least, most + 1));
    });
    grantRewards(account, rewards);
    return { rewards, watchVideoSevenDayRewardMap: taken };
  },

  'sevenDayActivity/getWatchVideoTotalActivityRewardV1': ({ account }, { id }) => {
    const taken = account.watchVideoTotalActivityRewardMap;
    const step = watchVideoTotalActivityConfig.find((row) => row.id === id) ?? notNow();
    if (taken[id] || Number(account.videoNumMap[EVideoScene.WatchMovie] ?? 0) < step.requireVideoNums) notNow();
    taken[id] = 1;
    grantRewards(account, [step.rewardInfoBean]);
    return { rewards: step.rewardInfoBean, watchVideoTotalActivityRewardMap: taken };
  },
};

/** Rewards taken in the week of gifts, or in the seven-day adventure that older accounts have in its place. */
function takenBy({ account: { secrets, sevenDayActivityNewPlayerState } }: Call): Pick<Week, 'boxes' | 'tasks'> {
  const { sevenDayBoxes: boxes, sevenDays: tasks } = secrets.tasks;
  if (!sevenDayActivityNewPlayerState) return { tasks, boxes };
  return secrets.activities.week?.record ?? { tasks: {}, boxes: {} };
}

/** The state of the newcomer's week of gifts; empty for older accounts, which don't have it. */
function weekHome(call: Call) {
  const { account } = call;
  if (!account.sevenDayActivityNewPlayerState) return {};
  const record = account.secrets.activities.week?.record;
  return {
    sevenDayActivityProgressMap: record ? progressOf(account, record) : {},
    sevenDayActivityOpenDay: record?.day ?? 0,
    sevenDayActivityEndTime: endOf(call, 'week'),
  };
}
